namespace Mythloom.Game.Config;

public sealed class ConfigAchievementQuest : KeyedTable<AchievementQuestRecord>
{
    public override string KeyCompare => nameof(AchievementQuestRecord.id);
}
