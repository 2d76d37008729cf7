namespace Mythloom.Game.Config;

/// <summary>The slots of a day's quests.</summary>
public sealed class ConfigDailyQuestPool : KeyedTable<DailyQuestPoolRecord>
{
    public override string KeyCompare => nameof(DailyQuestPoolRecord.id);
}
