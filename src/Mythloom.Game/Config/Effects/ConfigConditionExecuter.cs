namespace Mythloom.Game.Config;

/// <summary>The conditions of effects.</summary>
public sealed class ConfigConditionExecuter : KeyedTable<ConfigConditionExecuterRecord>
{
    public override string KeyCompare => nameof(ConfigConditionExecuterRecord.id);
}
