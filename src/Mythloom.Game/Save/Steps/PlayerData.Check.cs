using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

public sealed partial class PlayerData
{
    /// <summary>Updates the tree to the current game: creates what is missing, and adapts data with one entry per row to its table.</summary>
    public override bool CheckData()
    {
        dataVersion = DataAPIController.CURRENT_DATA_VERSION;
        SaveSteps.TreeCheck.RunAll(step => step(this));
        return true;
    }

    internal static OrderedSteps<TreeCheckPlace, Action<PlayerData>> TreeCheckSteps() => new(
        (TreeCheckPlace.DataCollection, data => data.CheckDataCollection()),
        (TreeCheckPlace.Achievements, data => data.CheckNewAchievementData()),
        (TreeCheckPlace.DailyQuests, data => data.CheckDailyQuest()),
        (TreeCheckPlace.Challenges, data => data.CheckDataChallengeMode()),
        (TreeCheckPlace.MainQuests, data => data.CheckMainQuestData()),
        (TreeCheckPlace.Tutorials, data => data.CheckNewDataTutorial()),
        (TreeCheckPlace.Account, data => data.CheckAccount()),
        (TreeCheckPlace.EndlessPasses, data => data.CheckEndlessPassData()),
        (TreeCheckPlace.HeroQuests, data => data.CheckHeroQuest()),
        (TreeCheckPlace.EndlessInfo, data => data.CheckEndlessInfo()),
        (TreeCheckPlace.MirageRatings, data => data.CheckDataMirageMode()),
        (TreeCheckPlace.Expeditions, data => data.CheckExpeditions()),
        (TreeCheckPlace.Dungeons, data => data.CheckDataDungeonMode()),
        (TreeCheckPlace.WeeklyPass, data => data.CheckWeeklyPass()),
        (TreeCheckPlace.GrowthFunds, data => data.CheckGrowthFunds()),
        (TreeCheckPlace.EventDailyLogin, data => data.eventDailyLoginData ??= new()),
        (TreeCheckPlace.Presets, data => data.inventoryPresetDatas ??= CreateNewPresetData()),
        (TreeCheckPlace.CustomDecks, data => data.CheckCustomDeckData()),
        (TreeCheckPlace.CardPackShop, data => data.cardPackShopData ??= new()),
        (TreeCheckPlace.ClassRewards, data => data.CheckClassRewards()));

    void CheckAccount()
    {
        if (timeCreated == default) timeCreated = Clock.UtcNow;
        playerInfo.giftcodeClaimed ??= [];
        additionalPassivesDatas ??= new();
        // Older saves kept the skins with each hero.
        if (listUnlockedSkin.Count == 0) listUnlockedSkin = [.. playerInventory.heroDatas.Values.SelectMany(hero => hero.listUnlockedSkin ?? [])];
    }

    /// <summary>A new version is a new pass, so earlier claims no longer count.</summary>
    void CheckEndlessPassData()
    {
        if (endlessPassReward.version != EndlessPassReward.ENDLESS_PASS_01_VERSION)
            endlessPassReward = new() { version = EndlessPassReward.ENDLESS_PASS_01_VERSION };
        if (endlessPassReward2.version != EndlessPassReward.ENDLESS_PASS_02_VERSION)
            endlessPassReward2 = new() { version = EndlessPassReward.ENDLESS_PASS_02_VERSION };
    }

    void CheckEndlessInfo()
    {
        if (endlessInfoData is not null) return;
        endlessInfoData = new();
        foreach (var hero in playerInventory.heroDatas.Values) hero.highestStage = 0;
    }

    void CheckDataMirageMode()
    {
        if (mirageModeData is null || ConfigController.ConfigMirageMode.GetRecordByKeySearch(mirageModeData.currentMirageID) is not { } mirage) return;
        if (mirage.ratings.Count == mirageModeData.claimedRatings.Count) return;
        Log.Error("Mirage data conflict!!!");
        foreach (var rating in mirage.ratings) mirageModeData.claimedRatings.TryAdd(rating.ratingType, MirageRatingRewardState.Locked);
    }

    void CheckExpeditions()
    {
        bool isNew = autoModeData is null;
        var data = autoModeData ??= new();
        if (isNew || data.currentAvailableSlot is < AutoModeData.MIN_SLOT or > AutoModeData.MAX_SLOT)
            data.currentAvailableSlot = AutoModeData.MIN_SLOT + Math.Clamp(endlessInfoData!.LoopsReached() - 1, 0, AutoModeData.MAX_UNLOCKABLE_SLOT);
        data.bonusSlot = Math.Clamp(data.bonusSlot, 0, AutoModeData.MAX_SLOT - data.currentAvailableSlot);
    }

    void CheckDataDungeonMode()
    {
        dungeonModeData ??= new();
        CheckDailyTierClearing();
        int top = ConfigController.DungeonConfig.Tier.Records.Select(row => row.tier).LastOrDefault() + 1;
        dungeonModeData.highestUnlockedTier = Math.Clamp(dungeonModeData.highestUnlockedTier, DungeonModeData.MIN_DUNGEON_TIER, top);
        Array.Resize(ref dungeonModeData.runs, DungeonModeData.MAX_DUNGEON_RUN_AMOUNT);
        foreach (ref var run in dungeonModeData.runs.AsSpan())
        {
            if (run is null || (ConfigController.DungeonConfig.Map.HasRecord(run.mapConfigData.mapId) && run.mapConfigData.tier > 0)) continue;
            Log.Warning($"An opened dungeon is dropped: there is no map {run.mapConfigData.mapId} of tier {run.mapConfigData.tier}.");
            run = null;
        }
    }

    /// <summary>A missing record is treated as one without a date.</summary>
    void CheckDailyTierClearing()
    {
        if (dungeonDailyTierClearingData.nextResetTime == default) dungeonDailyTierClearingData = DungeonDailyTierClearingData.Create(Clock.UtcNow.AddDays(1));
    }

    void CheckWeeklyPass()
    {
        if (weeklyPassData is not null)
        {
            Array.Resize(ref weeklyPassData.normalRewardClaimed, ConfigController.ConfigWeeklyPass.Records.Count);
            Array.Resize(ref weeklyPassData.premiumRewardClaimed, ConfigController.ConfigWeeklyPass.Records.Count);
            return;
        }
        weeklyPassData = DataPlayerAchievementAPI.CreateNewWeeklyPassData(Clock.UtcNow);
        if (dataDailyQuest?.dataDailyQuestReward is { } today && today.nextResetTime > Clock.UtcNow) weeklyPassData.currentPoint = today.currentPoint;
    }

    void CheckGrowthFunds()
    {
        Check(ref growthFundPassData3, ResourcesPath.CONFIG_GROWTH_FUND_3);
        Check(ref growthFundPassData4, ResourcesPath.CONFIG_GROWTH_FUND_4);
        Check(ref growthFundPassData5, ResourcesPath.CONFIG_GROWTH_FUND_5);

        static void Check(ref GrowthFundPassData? fund, string table)
        {
            var config = TableFiles.Load<ConfigEndlessPass>(table);
            fund ??= CreateNewGrowthPassData(config);
            Array.Resize(ref fund.normalRewardClaimed, config.Records.Count);
            Array.Resize(ref fund.premiumRewardClaimed, config.Records.Count);
        }
    }

    static GrowthFundPassData CreateNewGrowthPassData(ConfigEndlessPass config) =>
        new() { normalRewardClaimed = new bool[config.Records.Count], premiumRewardClaimed = new bool[config.Records.Count] };

    /// <summary>Removes cards from decks that no longer exist or that the player no longer owns.</summary>
    void CheckCustomDeckData()
    {
        int places = ConfigController.ConfigCustomDeck.maxDeck;
        if (customDeckDatas is null || customDeckDatas.Length < places) Array.Resize(ref customDeckDatas, places);
        var cards = ConfigController.ConfigCardData.Records.Select(card => card.id.x).ToHashSet();
        foreach (var deck in customDeckDatas.OfType<CustomDeckData>())
            foreach (string key in deck.cards.Keys.ToArray())
                if (!playerInventory.cardCollectionData.ContainsKey(key) || !cards.Contains(StringUtility.ToCardCollectionID(key)))
                    deck.ChangeAmountCardEquipped(key, 0);
    }

    /// <summary>Players who collected cards before there was a reward for each class count as having claimed all of them.</summary>
    void CheckClassRewards()
    {
        if (classRewardClaimed is not null) return;
        var classes = CreateDataUnlockedClassReward();
        bool isNew = playerInventory.cardCollectionData.Count == 0
            && !playerInventory.currencyData.currency.ContainsKey(StringUtility.ToKey(CurrencyType.CardSpirit));
        if (notUnlockedClass is not null) classRewardClaimed = [.. classes.Except(notUnlockedClass)];
        else classRewardClaimed = isNew ? [] : classes;
        notUnlockedClass = null;
    }
}
