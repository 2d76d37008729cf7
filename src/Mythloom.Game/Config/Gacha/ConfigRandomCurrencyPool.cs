namespace Mythloom.Game.Config;

/// <summary>What summon items hold: shards of heroes, shards of classes, or coins of classes.</summary>
public sealed class ConfigRandomCurrencyPool : KeyedTable<ConfigRandomCurrencyPoolRecord>
{
    public override string KeyCompare => nameof(ConfigRandomCurrencyPoolRecord.id);
}
