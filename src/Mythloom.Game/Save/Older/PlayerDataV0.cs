/*
 * Gives the version 0 save a shape to be read into, so that the PlayerData constructor taking a
 * BaseData can convert it. That constructor casts to PlayerDataV0, takes over the player info
 * (with fresh achievement data), gacha, currencies and shards, and rebuilds heroes and maps from
 * their dictionaries. It does not read the remaining fields.
 */
namespace Mythloom.Game.Save;

/// <summary>The save of the first version. It is only read, to be converted to <see cref="PlayerData"/>.</summary>
[DataVersion(0)]
public sealed class PlayerDataV0 : BaseData, IDatabase
{
    readonly int dataVersion = 0;
    public PlayerInfo playerInfo = new();
    public Dictionary<string, CharacterAttribute> characterStats = [];
    public PlayerInventoryDataV0 playerInventory = new();
    public EndlessModeData? endlessData;
    public CampaignModeDataV0 campaignData = new();
    public PlayerGachaInfomation playerGachaInfomation = new();

    [UnusedByGame]
    public int DataVersion => dataVersion;

    public int DataVersionFix => 0;

    public BaseData? DeserializeData(string text) => SaveJson.ReadTree<PlayerDataV0>(text);
}

public sealed class PlayerInventoryDataV0 : SaveRecord<PlayerInventoryDataV0>
{
    public PlayerCurrencyData currencyData = new();
    public Dictionary<string, int> currentEquipedClass = [];

    /// <summary>Levels under "K_" + hero id.</summary>
    public Dictionary<string, int> heroDatas = [];

    public Dictionary<string, int> heroShardDatas = [];
    public Dictionary<string, int> cardCollectionData = [];
}

/// <summary>
/// On conversion a map key of seven letters followed by 12 becomes id 12. Keys of seven characters
/// or fewer, or without a number after the prefix, are skipped. Of each old map record only
/// isUnlocked is carried over.
/// </summary>
public sealed class CampaignModeDataV0 : SaveRecord<CampaignModeDataV0>
{
    public CurrentCampaignDataV0? currentData;

    /// <summary>Under a prefix of seven letters + map id.</summary>
    public Dictionary<string, CampaignMapData> campaignMapDatas = [];
}

public sealed class CurrentCampaignDataV0 : SaveRecord<CurrentCampaignDataV0>
{
    public string currentMapID = "";
    public AdventureData? adventureData;
    public Dictionary<string, QuestData> questData = [];
}
