namespace Mythloom.Game.Config;

/// <summary>The price of a look.</summary>
public sealed class ConfigBuyCharacterSkinByCurrencyRecord
{
    public int id;
    public Item cost;
}
