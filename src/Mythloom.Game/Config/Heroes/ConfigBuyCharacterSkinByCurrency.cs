namespace Mythloom.Game.Config;

/// <summary>The skins that can be bought.</summary>
public sealed class ConfigBuyCharacterSkinByCurrency : KeyedTable<ConfigBuyCharacterSkinByCurrencyRecord>
{
    public override string KeyCompare => nameof(ConfigBuyCharacterSkinByCurrencyRecord.id);
}
