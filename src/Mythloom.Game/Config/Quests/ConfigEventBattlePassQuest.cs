namespace Mythloom.Game.Config;

/// <summary>The quests of an event's pass.</summary>
public sealed class ConfigEventBattlePassQuest : KeyedTable<ConfigEventBattlePassQuestRecord>
{
    public override string KeyCompare => nameof(ConfigEventBattlePassQuestRecord.id);
}
