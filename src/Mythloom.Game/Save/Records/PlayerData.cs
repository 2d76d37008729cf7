using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>
/// The whole save. Each field is a root: the first step of the paths into it, and a unit that is saved, committed and rolled back as a whole, under the field's
/// name. A root that is null has not been created yet.
/// </summary>
[DataVersion(DataAPIController.CURRENT_DATA_VERSION)]
public sealed partial class PlayerData : BaseData, IDatabase
{
    public int dataVersion = DataAPIController.CURRENT_DATA_VERSION;
    public PlayerInfo playerInfo = new();
    public PlayerInventoryData playerInventory = new();

    /// <summary>Created on the first visit, so that its presence shows that the mode was reached.</summary>
    public EndlessModeData? endlessData;

    public CampaignModeData campaignData = new();
    public PlayerGachaInfomation playerGachaInfomation = new();

    /// <summary>Permanent counters under "K_" + key, for quests and other purposes.</summary>
    public Dictionary<string, int>? dataCollection;

    public DataDailyQuest? dataDailyQuest;
    public DataAchievementQuest? dataAchivement;
    public DataTutorials? tutorials;
    public ChallengeModeData? challengeModeData;
    public MirageModeData? mirageModeData;
    public DungeonModeData? dungeonModeData;
    public DungeonPassData dungeonPassData = new();
    public DungeonDailyTierClearingData dungeonDailyTierClearingData = new();

    /// <summary>Flags for various purposes, each used only by the code that writes it.</summary>
    public Dictionary<string, bool> cacheBoolFlag = [];

    /// <summary>Numbers for various purposes, each used only by the code that writes it.</summary>
    public Dictionary<string, int> cacheIntFlag = [];

    public MileageStackData mileageStackData = new();

    /// <summary>Under "K_" + index.</summary>
    [EntriesSharedByCopies]
    public Dictionary<string, InventoryPresetData>? inventoryPresetDatas;

    /// <summary>Reports that are sent once, under "K_" + name.</summary>
    public Dictionary<string, string> analyticsEventTracking = [];

    public EndlessPassReward endlessPassReward = new();
    public EndlessPassReward endlessPassReward2 = new();
    public FirstWeekPassReward firstWeekPassReward = new();
    public MysteriousMerchantData mysteriousMerchantData = new();
    public EndlessInfoData? endlessInfoData;
    public AutoModeData? autoModeData;
    public NorseEventData? quarryEventData;
    public CelestialQuarryData celestialQuarryData = new();
    public ChainDealData? quarryChainDealData;
    public NorseEventData? egyptEventData;
    public NorseEventData? nuwaEventData;
    public EventDailyLoginData? eventDailyLoginData;
    public GrowthFundPassData? growthFundPassData3;
    public GrowthFundPassData? growthFundPassData4;
    public GrowthFundPassData? growthFundPassData5;
    public EventGodQuestStackData? mainQuestData;
    public DateTime timeCreated;

    /// <summary>The time from which energy regrows.</summary>
    public DateTime lastTimeWithdrawStamina;

    public DateTime freeStaminaFinishTime;
    public DateTime tempEnhanceFinishTime;
    public WeeklyPassData? weeklyPassData;
    public DateTime buffResetClassTime;
    public int adsWatchedCount;
    public CardPackShopData? cardPackShopData;

    /// <summary>Remaining exchanges of energy stones this week; int.MinValue until the week's number is set.</summary>
    public int timeConvertStaminaStoneRemain = int.MinValue;

    /// <summary>The form of <see cref="classRewardClaimed"/> in older saves: the classes whose reward was not claimed.</summary>
    public List<int>? notUnlockedClass;

    public List<int>? classRewardClaimed;
    public ChainDealData? chainDealData;

    /// <summary>The current dungeon run. Its copy in <see cref="dungeonModeData"/> is the one in an exported save.</summary>
    [JsonIgnore]
    public AdventureData? adventureData;

    public string? UUID;

    /// <summary>A fixed number of entries, null where there is no deck.</summary>
    public CustomDeckData?[]? customDeckDatas;

    public List<int> listUnlockedSkin = [];
    public bool[] beginnerBannerReward = new bool[3];

    [SharedByCopies]
    public AdditionalPassiveData? additionalPassivesDatas;

    public DungeonPackCountdownData dungeonPackCountdownData = DungeonPackCountdownData.CreateNewPackCountdownData();

    /// <summary>Packs bought today, by product.</summary>
    public Dictionary<string, int> dailyIAPPackCount = [];

    /// <summary>Packs bought this week, by product.</summary>
    public Dictionary<string, int> weeklyIAPPackCount = [];

    /// <summary>Packs ever bought, by product.</summary>
    public Dictionary<string, int> productBoughtCount = [];

    /// <summary>Identifies the version when a whole save is read from one text.</summary>
    [UnusedByGame]
    public int DataVersionFix => DataAPIController.CURRENT_DATA_VERSION;

    public BaseData? DeserializeData(string text) => SaveJson.ReadTree<PlayerData>(text);
}
