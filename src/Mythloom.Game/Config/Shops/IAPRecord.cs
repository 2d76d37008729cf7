namespace Mythloom.Game.Config;

/// <summary>A pack on offer.</summary>
public sealed class IAPRecord
{
    public int id;
    public string productID = "";
    [TextKey("General")] public string productTitle = "";
    [TextKey("General")] public string productDes = "";

    /// <summary>How often it can be bought while <see cref="iapLimitType"/> lasts.</summary>
    public int maxStack;
    public IAPLimitType iapLimitType;
    public List<Item> rewardItems = [];
    public Item ingameItemPrice;

    /// <summary>The last day, as "dd-MM-yyyy"; empty for ever.</summary>
    public string limitedTime = "";
}
