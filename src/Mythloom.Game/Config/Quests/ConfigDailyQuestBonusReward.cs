namespace Mythloom.Game.Config;

/// <summary>The chests of a day.</summary>
public sealed class ConfigDailyQuestBonusReward : KeyedTable<DailyQuestBonusRewardRecord>
{
    public override string KeyCompare => nameof(DailyQuestBonusRewardRecord.id);
}
