namespace Mythloom.Game.Config;

/// <summary>The loadouts of a new save.</summary>
public sealed class ConfigDefaultLoadout : KeyedTable<ConfigDefaultLoadoutRecord>
{
    public override string KeyCompare => nameof(ConfigDefaultLoadoutRecord.presetName);
}
