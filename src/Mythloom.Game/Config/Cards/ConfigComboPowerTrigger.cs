namespace Mythloom.Game.Config;

/// <summary>The marks of souls.</summary>
public sealed class ConfigComboPowerTrigger : KeyedTable<ConfigComboPowerTriggerRecord>
{
    public override string KeyCompare => nameof(ConfigComboPowerTriggerRecord.id);
}
