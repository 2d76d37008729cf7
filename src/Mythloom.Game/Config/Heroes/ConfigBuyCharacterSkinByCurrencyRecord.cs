namespace Mythloom.Game.Config;

/// <summary>The price of a skin.</summary>
public sealed class ConfigBuyCharacterSkinByCurrencyRecord
{
    [Refers(typeof(ConfigCharacterSkin))] public int id;
    public Item cost;
}
