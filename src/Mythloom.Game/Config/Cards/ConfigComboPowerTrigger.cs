namespace Mythloom.Game.Config;

/// <summary>The thresholds of souls.</summary>
public sealed class ConfigComboPowerTrigger : KeyedTable<ConfigComboPowerTriggerRecord>
{
    public override string KeyCompare => nameof(ConfigComboPowerTriggerRecord.id);
}
