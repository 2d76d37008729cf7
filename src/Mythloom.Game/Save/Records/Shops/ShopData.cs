namespace Mythloom.Game.Save;

/// <summary>The stock of the mysterious merchant. Each array has an entry for each slot.</summary>
public sealed class MysteriousMerchantData : SaveRecord<MysteriousMerchantData>
{
    public Item[] items = [];

    /// <summary>Prices after the discount.</summary>
    public Item[] cost = [];

    /// <summary>From 0 to 1.</summary>
    public float[] discount = [];

    public bool[] isBoughts = [];
    public int freeFreshTimeUsed;
    public int refreshTimeUsed;
    public DateTime lastRefreshTime;
}

/// <summary>How often limited offers of the mileage shop were bought, under "K_" + offer id.</summary>
public sealed class MileageStackData : SaveRecord<MileageStackData>
{
    public Dictionary<string, int> stacks = [];
}

/// <summary>The card packs of the week.</summary>
public sealed class CardPackShopData : SaveRecord<CardPackShopData>
{
    /// <summary>The remaining number under "K_" + offer id; -1 for no limit.</summary>
    public Dictionary<string, int> weeklyCardPackBoughtCount = [];

    public DateTime packShopLastLastRefresh;

    public CardPackShopData() { }

    public CardPackShopData(Dictionary<string, int> boughtData, DateTime lastRefresh)
    {
        weeklyCardPackBoughtCount = boughtData;
        packShopLastLastRefresh = lastRefresh;
    }
}

/// <summary>When the daily reward of each dungeon pack is available again.</summary>
public sealed class DungeonPackCountdownData : SaveRecord<DungeonPackCountdownData>
{
    const int Packs = 3;

    public DateTime[] timeReceived = [];

    /// <summary>A new record, in which all rewards are available.</summary>
    public static DungeonPackCountdownData CreateNewPackCountdownData() => new() { timeReceived = new DateTime[Packs] };
}
