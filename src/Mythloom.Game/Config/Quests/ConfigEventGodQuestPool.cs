namespace Mythloom.Game.Config;

/// <summary>The quest stacks of an event.</summary>
public sealed class ConfigEventGodQuestPool : KeyedTable<ConfigEventGodQuestPoolRecord>
{
    public override string KeyCompare => nameof(ConfigEventGodQuestPoolRecord.id);
}
