namespace Mythloom.Game.Config;

/// <summary>A reward for collected achievement points.</summary>
public sealed class AchievementBonusRewardRecord
{
    public int id;
    public List<Item> rewardItems = [];
    public int pointRequest;
}
