namespace Mythloom.Game.Config;

public sealed class ConfigAchievementBonusReward : KeyedTable<AchievementBonusRewardRecord>
{
    public override string KeyCompare => nameof(AchievementBonusRewardRecord.id);
}
