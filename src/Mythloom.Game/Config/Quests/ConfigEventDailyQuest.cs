namespace Mythloom.Game.Config;

/// <summary>The main quests, or quests of a limited event.</summary>
public sealed class ConfigEventDailyQuest : KeyedTable<ConfigEventDailyQuestRecord>
{
    public override string KeyCompare => nameof(ConfigEventDailyQuestRecord.id);
}
