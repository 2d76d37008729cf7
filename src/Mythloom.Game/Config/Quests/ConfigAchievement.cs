namespace Mythloom.Game.Config;

public sealed class ConfigAchievement : KeyedTable<AchievementRecord>
{
    public override string KeyCompare => nameof(AchievementRecord.id);
}
