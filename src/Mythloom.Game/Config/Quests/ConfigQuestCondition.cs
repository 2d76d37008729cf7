namespace Mythloom.Game.Config;

/// <summary>The conditions of daily quests.</summary>
public sealed class ConfigQuestCondition : KeyedTable<QuestConditionRecord>
{
    public override string KeyCompare => nameof(QuestConditionRecord.id);
}
