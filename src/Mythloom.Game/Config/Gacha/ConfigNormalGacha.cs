namespace Mythloom.Game.Config;

/// <summary>The summoning circles.</summary>
public sealed class ConfigNormalGacha : KeyedTable<ConfigNormalGachaRecord>
{
    public override string KeyCompare => nameof(ConfigNormalGachaRecord.id);
}
