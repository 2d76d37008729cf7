namespace Mythloom.Game.Config;

/// <summary>The smallest keyed table, to copy for a new one; the game loads no such table.</summary>
public sealed class ConfigSample : KeyedTable<ConfigSampleRecord>
{
    public override string KeyCompare => nameof(ConfigSampleRecord.id);
}
