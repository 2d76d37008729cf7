using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>The smallest keyed table, to copy for a new one; the game loads no such table.</summary>
public sealed class ConfigSample : KeyedTable<ConfigSampleRecord>
{
    public override string KeyCompare => nameof(ConfigSampleRecord.id);
}
