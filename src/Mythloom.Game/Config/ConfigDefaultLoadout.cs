namespace Mythloom.Game.Config;

/// <summary>The sets of things that a new save starts with.</summary>
public sealed class ConfigDefaultLoadout : KeyedTable<ConfigDefaultLoadoutRecord>
{
    public override string KeyCompare => nameof(ConfigDefaultLoadoutRecord.presetName);
}
