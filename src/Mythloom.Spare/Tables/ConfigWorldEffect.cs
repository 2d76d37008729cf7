using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>Effects of a run by number; the game loads no such table.</summary>
public sealed class ConfigWorldEffect : KeyedTable<ConfigWorldEffectRecord>
{
    public override string KeyCompare => nameof(ConfigWorldEffectRecord.id);
}
