namespace Mythloom.Game.Config;

/// <summary>The daily quests.</summary>
public sealed class ConfigDailyQuest : KeyedTable<DailyQuestRecord>
{
    public override string KeyCompare => nameof(DailyQuestRecord.id);
}
