using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>Everything the account owns. Dictionaries hold it under "K_" + id.</summary>
public sealed class PlayerInventoryData : SaveRecord<PlayerInventoryData>
{
    public PlayerCurrencyData currencyData = new();
    public Dictionary<string, int> classShardDatas = [];
    public Dictionary<string, int> heroShardDatas = [];

    [JsonProperty(ItemConverterType = typeof(ConsumableItemConverter))]
    public Dictionary<string, Item> consumableItemDatas = [];

    [JsonProperty(ItemConverterType = typeof(AutoModeItemConverter))]
    public Dictionary<string, Item> autoModeItemDatas = [];

    public List<MysteriousClassShopData> mysteriousClassShopDatas = [];
    public Dictionary<string, PlayerHeroData> heroDatas = [];

    /// <summary>Version of this record.</summary>
    public int inventoryVersion;

    /// <summary>Reserved, always 0.</summary>
    public int test;

    /// <summary>The numbers of all cards ever played.</summary>
    public List<int> cardActivatedList = [];

    /// <summary>Owned cards under "card_gem", gem 0 for none.</summary>
    public Dictionary<string, int> cardCollectionData = [];

    public Dictionary<string, int> dungeonKeys = [];

    /// <summary>When the next key of each kind regrows.</summary>
    public Dictionary<string, DateTime> generateDungeonKeys = [];
}

/// <summary>Currencies under "K_" + name, those of classes and card packs under "K_" + id.</summary>
public sealed class PlayerCurrencyData : SaveRecord<PlayerCurrencyData>
{
    public Dictionary<string, int> classShardCurrencyDatas = [];
    public Dictionary<string, int> currency = [];
    public Dictionary<string, int> cardPackCurrencyDatas = [];
}

/// <summary>One offer of the class shop.</summary>
public sealed class MysteriousClassShopData : SaveRecord<MysteriousClassShopData>
{
    public int idClass;
    public bool isBought;

    /// <summary>Costs feathers instead of the currency of its class.</summary>
    public bool isFeatherNeeded;

    public int stack = 1;
}

/// <summary>A named set of things to take into a run.</summary>
public sealed class InventoryPresetData : SaveRecord<InventoryPresetData>
{
    public string presetName = "";

    [JsonProperty(ItemConverterType = typeof(ConsumableItemConverter))]
    public List<Item> items = [];

    public InventoryPresetData() { }

    public InventoryPresetData(string presetName, List<Item> items)
    {
        this.presetName = presetName;
        this.items = items;
    }

    /// <summary>Shares the list with the other preset.</summary>
    [UnusedByGame]
    public InventoryPresetData(InventoryPresetData other) : this(other.presetName, other.items) { }
}
