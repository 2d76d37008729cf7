namespace Mythloom.Game.Config;

/// <summary>A chest that the points of a day open.</summary>
public sealed class DailyQuestBonusRewardRecord
{
    public int id;
    public List<Item> rewardItems = [];
    public int pointRequest;
}
