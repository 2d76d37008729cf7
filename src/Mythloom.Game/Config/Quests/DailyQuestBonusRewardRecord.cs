namespace Mythloom.Game.Config;

/// <summary>A chest that is unlocked by the quest points of a day.</summary>
public sealed class DailyQuestBonusRewardRecord
{
    public int id;
    public List<Item> rewardItems = [];
    public int pointRequest;
}
