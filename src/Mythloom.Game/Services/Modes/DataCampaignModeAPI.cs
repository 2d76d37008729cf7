using System.Globalization;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The maps of the campaign, which are unlocked one after another, and the run on one of them.</summary>
public static class DataCampaignModeAPI
{
    public const int HARD_RESET_VERSION = 2;
    public const int CURRENT_MODE_VERSION = 4;

    /// <summary>Stored as the mode's version after the load check has removed a run, until the player was informed.</summary>
    public const int DROPPED_RUN_VERSION = -1;

    /// <summary>The last map on which every class uses the deck of the tutorial.</summary>
    const int LastTaughtMap = 3;

    /// <summary>
    /// Class shards that older games gave at another milestone: the map and the place in its list of rewards, then and now. Who had passed only the present
    /// milestone by then would never get them.
    /// </summary>
    static readonly ((int Map, int Place) Then, (int Map, int Place) Now)[] MovedClassShards = [((1, 6), (2, 3)), ((3, 2), (3, 5))];

    /// <summary>Whether the stored run has beaten the boss of its map, so that only its rewards remain.</summary>
    public static bool IsRunWon => DataAPIController.GetRefData<CurrentCampaignData?>(DataPath.CURRENT_CAMPAIGN_DATA)?.adventureData
        is { generalRunInfo.bossKilled: > 0 };

    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    static ConfigCampaignMap Table => ConfigController.ConfigCampaignMap;

    /// <summary>The maps of a new player, of which only the first is unlocked.</summary>
    public static Dictionary<string, CampaignMapData> InitDataCampaign()
    {
        var maps = Table.Records.ToDictionary(row => StringUtility.ToKey(row.idMap), NewMap);
        if (maps.Count > 0) Open(maps.First().Value);
        return maps;
    }

    /// <summary>Updates the maps of a loaded save to the table.</summary>
    public static void CheckVersion()
    {
        var campaign = DataAPIController.GetData<CampaignModeData>(DataPath.CAMPAIGN_MODE_DATA);
        if (campaign.hardModeVersion < HARD_RESET_VERSION)
        {
            ConvertOldMaps(campaign.campaignMapDatas);
            return;
        }
        bool isChanged = false;
        if (campaign.currentData is { } run && StoredRunCheck.FindUnknown(run) is { } unknown)
        {
            Log.Warning($"The stored campaign run is dropped: there is no {unknown}.");
            campaign.currentData = null;
            campaign.currentModeVersion = DROPPED_RUN_VERSION;
            isChanged = true;
        }
        foreach (var (row, (key, map)) in Table.Records.Zip(InitDataCampaign()))
            isChanged |= campaign.campaignMapDatas.TryAdd(key, map) || AddFlags(campaign.campaignMapDatas[key], row);
        isChanged |= OpenAddedMaps(campaign.campaignMapDatas) | PayMovedRewards(campaign);
        if (campaign.currentData is { } current) isChanged |= AddQuests(current, campaign.campaignMapDatas[StringUtility.ToKey(current.currentMapID)]);
        if (isChanged) DataAPIController.SetData(campaign, DataPath.CAMPAIGN_MODE_DATA);
        int finished = campaign.campaignMapDatas.Values.Count(map => map.state == MapState.Finshed);
        if (finished > 0) Quests.Set(TaskType.CampainMapUnlockedAmount, finished, true);
        if (IsAllDone(campaign.campaignMapDatas)) Quests.Set(TaskType.CompleteAllCampainMap, 1, true);
    }

    /// <summary>Creates the run with which a hero enters a map.</summary>
    public static void OnInitNewData(CampaignRunStart newData)
    {
        var hero = OwnedHeroes.Copy(newData.idCharacter);
        var run = NewRun.Of(hero, hero.level);
        run.stage = 1;
        run.playerInventory.listDeck = DeckOn(newData.mapId, hero);
        ConfigController.ConfigCardData.SortByRarity(run.playerInventory.listDeck);

        var row = Table.GetRecordByKeySearch(newData.mapId)!;
        bool[] done = DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, newData.mapId).questCompleted;
        DataAPIController.SetData(new CurrentCampaignData
        {
            adventureData = run,
            currentMapID = newData.mapId,
            currentMapBG = row.customCampaignBG is [var first, ..] ? first.bgName : "",
            questData = CampaignQuestController.CreateNewQuestDatas(row, done),
        }, DataPath.CURRENT_CAMPAIGN_DATA);
        Quests.PlayCharacter(newData.idCharacter);
        AnalyticsEventManager.PushEvent($"first_time_enter_map_{newData.mapId:D2}");
    }

    /// <summary>Records that a map was won, and unlocks the maps after it.</summary>
    /// <param name="heroId">The hero who won it; 0 for none.</param>
    public static void OnFinishMap(int mapID, int heroId)
    {
        var maps = DataAPIController.GetData<Dictionary<string, CampaignMapData>>(DataPath.CAMPAIGN_MAP_DATA);
        if (!maps.TryGetValue(StringUtility.ToKey(mapID), out var map)) return;
        bool isFirstTime = map.state != MapState.Finshed;
        map.state = MapState.Finshed;
        bool isOpening = false;
        foreach (var row in Table.Records)
        {
            if (row.previousMap != mapID || maps.GetValueOrDefault(StringUtility.ToKey(row.idMap)) is not { state: not MapState.Finshed } next) continue;
            Open(next);
            isOpening = true;
        }
        DataAPIController.SetData(maps, DataPath.CAMPAIGN_MAP_DATA);
        if (isFirstTime) FeatureUnlockAPI.OnFinishCampaignMap(mapID);
        DataAPIController.IsSaveData = true;
        if (heroId > 0) MarkCleared(mapID, heroId);

        bool isLast = isFirstTime && !isOpening;
        int finished = isLast ? Table.Records.Count : maps.Values.Count(done => done.state == MapState.Finshed);
        Quests.Set(TaskType.CampainMapUnlockedAmount, finished, true);
        Quests.Set(TaskType.CompleteAllCampainMap, IsAllDone(maps) ? 1 : 0, true);
        AnalyticsEventManager.PushEvent("clear_caimpain_map_count", "count", $"{finished}");
        AnalyticsEventManager.PushEvent($"first_time_clear_map_{mapID:D2}");
    }

    /// <summary>Unlocks a map without finishing the ones before it. For the console.</summary>
    public static void OnUnlockMap(string mapID)
    {
        int id = int.Parse(mapID, CultureInfo.InvariantCulture);
        if (DataAPIController.GetData<CampaignMapData?>(DataPath.CAMPAIGN_MAP_DATA, id) is not { isUnlocked: false } map) return;
        map.isUnlocked = true;
        DataAPIController.SetData(map, DataPath.CAMPAIGN_MAP_DATA, id);
        Quests.Add(TaskType.CampainMapUnlockedAmount, 1, true);
        Quests.Set(TaskType.CompleteAllCampainMap, 0, true);
    }

    [Command("reset-campaign-data")]
    public static void ResetCampaignData()
    {
        Log.Warning("reset-campaign-data");
        DataAPIController.SetData(-99, DataPath.CAMPAIGN_MODE_DATA + "/" + nameof(CampaignModeData.hardModeVersion));
        CheckVersion();
    }

    static CampaignMapData NewMap(ConfigCampaignMapRecord row) =>
        new() { questCompleted = new bool[row.listQuest.Count], rewardCompleted = new bool[row.listReward.Count] };

    /// <summary>Adds the flags of quests and rewards that were appended to a map's lists since it was saved. True if there were any.</summary>
    static bool AddFlags(CampaignMapData map, ConfigCampaignMapRecord row)
    {
        if (map.questCompleted.Length >= row.listQuest.Count && map.rewardCompleted.Length >= row.listReward.Count) return false;
        Array.Resize(ref map.questCompleted, Math.Max(map.questCompleted.Length, row.listQuest.Count));
        Array.Resize(ref map.rewardCompleted, Math.Max(map.rewardCompleted.Length, row.listReward.Count));
        return true;
    }

    /// <summary>Adds the quests that were appended to the map's list since the run began. True if there were any.</summary>
    static bool AddQuests(CurrentCampaignData run, CampaignMapData map)
    {
        int before = run.questData.Count;
        foreach (var (key, quest) in CampaignQuestController.CreateNewQuestDatas(Table.GetRecordByKeySearch(run.currentMapID)!, map.questCompleted))
            run.questData.TryAdd(key, quest);
        return run.questData.Count > before;
    }

    static void Open(CampaignMapData map) => (map.isUnlocked, map.state) = (true, MapState.Unlocked);

    /// <summary>Unlocks maps that were added after a map that the player had already finished. True if there were any.</summary>
    static bool OpenAddedMaps(Dictionary<string, CampaignMapData> maps)
    {
        var added = Table.Records.Where(row => maps.GetValueOrDefault(StringUtility.ToKey(row.previousMap)) is { state: MapState.Finshed })
            .Select(row => maps[StringUtility.ToKey(row.idMap)]).Where(map => map.state == MapState.Locked).ToList();
        added.ForEach(Open);
        return added.Count > 0;
    }

    /// <summary>True if the save comes from before the rewards were moved.</summary>
    static bool PayMovedRewards(CampaignModeData campaign)
    {
        if (campaign.isMovedRewardPaid) return false;
        foreach (var (then, now) in MovedClassShards)
        {
            if (!IsPaid(now) || IsPaid(then)) continue;
            var reward = Table.GetRecordByKeySearch(now.Map)!.listReward.Find(reward => reward.savedPlace == now.Place)!;
            DataInventoryAPI.AddItems(reward.rewards.FindAll(static item => item.itemType == ItemType.ClassShard));
        }
        campaign.isMovedRewardPaid = true;
        return true;

        bool IsPaid((int Map, int Place) reward) =>
            campaign.campaignMapDatas.GetValueOrDefault(StringUtility.ToKey(reward.Map))?.rewardCompleted.GetSafe(reward.Place, false) == true;
    }

    static bool IsAllDone(Dictionary<string, CampaignMapData> maps) => maps.Values.All(map => map.progress >= 1);

    /// <summary>Converts saves from before the current campaign. They only keep which maps were unlocked and finished.</summary>
    static void ConvertOldMaps(Dictionary<string, CampaignMapData> old)
    {
        var maps = InitDataCampaign();
        foreach (var (key, map) in maps)
            if (old.TryGetValue(key, out var before)) (map.isUnlocked, map.state) = (before.isUnlocked, before.state);
        OpenAddedMaps(maps);
        CampaignModeData campaign = new()
        {
            campaignMapDatas = maps, hardModeVersion = HARD_RESET_VERSION, currentModeVersion = CURRENT_MODE_VERSION, isMovedRewardPaid = true,
        };
        DataAPIController.SetData(campaign, DataPath.CAMPAIGN_MODE_DATA);
    }

    static List<CardInHandData> DeckOn(int map, PlayerHeroData hero)
    {
        int root = ConfigInitCardDeckRecord.RootOf(hero.MainClass);
        bool isTaught = map <= LastTaughtMap && ConfigController.ConfigCampaignStartingCardDeck.HasRecord(root);
        return isTaught
            ? ConfigController.ConfigCampaignStartingCardDeck.GetRecordByKeySearch(root)!.startingCard.ConvertAll(id => new CardInHandData(id))
            : NewRun.DeckOf(hero.id);
    }

    public static bool IsFinished(int map) => DataAPIController.GetData<CampaignMapData?>(DataPath.CAMPAIGN_MAP_DATA, map) is { state: MapState.Finshed };

    public static bool IsClearedBy(int map, int hero) =>
        map > 0 && DataAPIController.GetData<bool[]?>(DataPath.CAMPAIGN_MAP_CLEARED_BY_ID_HERO, hero)?.GetSafe(map - 1, false) == true;

    static void MarkCleared(int map, int hero)
    {
        bool[] cleared = DataAPIController.GetData<bool[]?>(DataPath.CAMPAIGN_MAP_CLEARED_BY_ID_HERO, hero) ?? [];
        if (cleared.Length < Table.Records.Count) Array.Resize(ref cleared, Table.Records.Count);
        if (cleared[map - 1]) return;
        cleared[map - 1] = true;
        DataAPIController.SetData(cleared, DataPath.CAMPAIGN_MAP_CLEARED_BY_ID_HERO, hero);
    }
}
