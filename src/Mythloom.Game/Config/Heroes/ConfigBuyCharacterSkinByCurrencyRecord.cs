namespace Mythloom.Game.Config;

/// <summary>The price of a look.</summary>
public sealed class ConfigBuyCharacterSkinByCurrencyRecord
{
    [Refers(typeof(ConfigCharacterSkin))] public int id;
    public Item cost;
}
