using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.CompilerServices;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Server;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Game.Tutorial;

namespace Mythloom.Game;

/// <summary>Connects the lower rooms to the higher ones: who answers each question, and who takes each place in the life of a save.</summary>
public static class Joints
{
    /// <exception cref="InvalidOperationException">A joint or a place is not joined; the message names them all.</exception>
    [UnusedByGame]
    public static void Check()
    {
        string[] open =
        [
            .. typeof(Joints).Assembly.GetTypes()
                .SelectMany(type => type.GetProperties(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                .Where(property => property.IsDefined(typeof(JointAttribute)) && property.GetValue(null) is null)
                .Select(property => $"{property.DeclaringType!.Name}.{property.Name}"),
            .. SaveSteps.NewSave.WithoutStep, .. SaveSteps.TreeCheck.WithoutStep, .. SaveSteps.LoadCheck.WithoutStep, .. SaveSteps.Start.WithoutStep,
            .. SaveSteps.Stop.WithoutStep, .. SaveEntry.Steps.WithoutStep,
        ];
        if (open.Length > 0) throw new InvalidOperationException($"Not joined in Joints.cs: {string.Join(", ", open)}.");
    }

    /// <summary>Runs wherever the game's library is loaded, since no rule works without it.</summary>
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "The library is the game.")]
    internal static void Join()
    {
        JoinQuestions();
        JoinNewSave();
        JoinChecks();
        JoinStart();
        JoinStop();
        JoinEntry();
        JoinListeners();
    }

    static void JoinQuestions()
    {
        // The screens replace this with the player's language.
        Texts.NumbersOf = RuleTexts.NumbersOf;
        Item.Describe = static item => item.ToNonLocalizedString();
        CampaignTutorialWrapper.Lessons = static (_, _) => null;
        NotiObject.IsHeroQuestReady = static () => !DataAPIController.IsModelNull && HeroCollection.datas.Exists(static hero => hero.isHavingRewardToClaim);
        DataMirageModeAPI.MonsterStat = Combat.MonsterGenerator.GetMonsterStat;
        ConfigMap.IsMapUnlocked = UnlockMapCondition.GetValue;
        UIGameConfig.IsInCombat = static () => GameManager.GameState == GameState.Combat;
        QuestRules.CounterKey = static row => Quests.Task.GetTaskCollectionDataKey(row.taskType, [.. row.listParams]);
        QuestRules.ReadCounter = static (counters, row) => QuestUltility.GetOrCreateCacheDataCollection(counters, row.taskType, [.. row.listParams]);
        DungeonModeDataAPI.DrawBoss = static (monsters, tier, random) => Maps.DungeonGenerator.GetEnemyCompositeId(EnemyTier.Boss, monsters, tier, random);
        SpecialEventData.ForceExecuteInOf = static key => SpecialEventCollection.instance.GetSpecialEvent(key)?.MaxStageHappens ?? -1;
        SpecialEventData.OpeningKeys = static () => SpecialEventCollection.instance.Records.Where(story => story.IsInFirstPool).Select(story => story.Key);
        WorldQuest.FindGiver = static key => SpecialEventCollection.instance.GetSpecialEventAction(key) as IWorldQuestGiver;
        QuestRules.IsMet = QuestCondition.IsPass;
        DataAPIController.EventOfPacks = static limit =>
            LimitedEventAPI.CURRENT_EVENT[limit == IAPLimitType.MINI_GAME_LIMITED_EVENT ? EventType.MiniGame : EventType.NuwaCharacter];
        LimitedEventAPI.Rules = new NorseEventRules();
        DataInventoryAPI.AddEventPassExp = NorseEventAPI.AddPassExp;
        HeroTemporaryEnhanceHandler.IsEventHero = LimitedEventAPI.IsHeroOfRunningEvent;
        ExchangeCurrencyAPI.CoinsOfRunningEvents = LimitedEventAPI.CoinsOfRunningEvents;
    }

    /// <summary>The places not named here are filled by the save itself, in <c>PlayerData.NewSave.cs</c>.</summary>
    static void JoinNewSave()
    {
        var steps = SaveSteps.NewSave;
        steps.Join(NewSavePlace.Inventory, static data =>
        {
            BeginSession();
            data.playerInventory = DataInventoryAPI.InitNewData(data.challengeModeData!.challengeDatas);
        });
        steps.Join(NewSavePlace.Gacha, static data => data.playerGachaInfomation = DataGachaAPI.CreateNewData());
        steps.Join(NewSavePlace.CampaignMaps, static data => data.campaignData.campaignMapDatas = DataCampaignModeAPI.InitDataCampaign());
        steps.Join(NewSavePlace.MainQuests,
            static data => data.mainQuestData = MainQuestAPI.CreateNewMainQuest(ConfigController.ConfigMainQuest, GameConfig.instance.config.mainQuestId));
        steps.Join(NewSavePlace.DungeonPass, DungeonPassAPI.CheckDungeonPassData);
        steps.Join(NewSavePlace.CardPackShop, static data => data.cardPackShopData = CardPackShopAPI.CreateWeeklyCardPackShopData(TimerUtility.GetNow()));
        steps.Join(NewSavePlace.EventDailyLogin, static data => data.eventDailyLoginData = EventDailyLoginAPI.CreateNewData());
        steps.Join(NewSavePlace.LimitedEvents, LimitedEventAPI.CreateNewData);
    }

    /// <summary>The other places of the tree check are filled by the save itself, in <c>PlayerData.Check.cs</c>.</summary>
    static void JoinChecks()
    {
        var tree = SaveSteps.TreeCheck;
        tree.Join(TreeCheckPlace.Dates, SavedDates.PullBack);
        tree.Join(TreeCheckPlace.DungeonPass, DungeonPassAPI.CheckDungeonPassData);
        tree.Join(TreeCheckPlace.Mirage, static data => data.mirageModeData ??= DataMirageModeAPI.CreateNewMirageModeData());
        tree.Join(TreeCheckPlace.LimitedEvents, static data => LimitedEventAPI.CheckData(data));
        tree.Join(TreeCheckPlace.CardPackShop, static data => data.cardPackShopData ??= CardPackShopAPI.CreateWeeklyCardPackShopData(TimerUtility.GetNow()));

        var load = SaveSteps.LoadCheck;
        load.Join(LoadCheckPlace.Inventory, static () =>
        {
            BeginSession();
            DataInventoryAPI.DoubleCheck();
        });
        load.Join(LoadCheckPlace.CampaignMaps, DataCampaignModeAPI.CheckVersion);
        load.Join(LoadCheckPlace.FeatureUnlocks, FeatureUnlockAPI.CheckUnlockGameMode);
        load.Join(LoadCheckPlace.Endless, DataEndlessModeAPI.CheckVersion);
        load.Join(LoadCheckPlace.Gacha, DataGachaAPI.CheckSeed);
    }

    static void JoinStart()
    {
        var start = SaveSteps.Start;
        start.Join(ServiceStartPlace.Clock, SavedDates.WatchClock);
        start.Join(ServiceStartPlace.MysteriousMerchant, DataMysteriousMerchantAPI.Initilaize);
        start.Join(ServiceStartPlace.Inventory, DataInventoryAPI.Initialize);
        start.Join(ServiceStartPlace.LimitedEvents, LimitedEventAPI.Initialize);
        start.Join(ServiceStartPlace.Endless, DataEndlessModeAPI.Initialize);
        start.Join(ServiceStartPlace.Stamina, DataStaminaAPI.Initialize);
        start.Join(ServiceStartPlace.Expeditions, AutoModeDataAPI.Initialize);
        start.Join(ServiceStartPlace.WeeklyPass, WeeklyPassAPI.Initialize);
        start.Join(ServiceStartPlace.MainQuests, MainQuestAPI.Initialize);
        start.Join(ServiceStartPlace.Mirage, DataMirageModeAPI.Initialize);
        start.Join(ServiceStartPlace.CustomDecks, DataCustomDeckAPI.Initialize);
        start.Join(ServiceStartPlace.AdditionalPassives, DataAdditionalPassiveAPI.Initialize);
        start.Join(ServiceStartPlace.DungeonPass, DungeonPassAPI.Initialize);
        start.Join(ServiceStartPlace.CardPackShop, CardPackShopAPI.Initialize);
        start.Join(ServiceStartPlace.DungeonKeys, DungeonGenerateKeyAPI.Initialize);
        start.Join(ServiceStartPlace.QuarryEvent, QuarryEventAPI.Initialize);
        start.Join(ServiceStartPlace.QuarryChainDeal, QuarryChainDealAPI.Initialize);
        start.Join(ServiceStartPlace.ChainDeal, ChainDealAPI.Initialize);
        start.Join(ServiceStartPlace.EventDailyLogin, EventDailyLoginAPI.Initialize);
    }

    static void JoinStop()
    {
        var stop = SaveSteps.Stop;
        stop.Join(ServiceStopPlace.Stamina, DataStaminaAPI.Dispose);
        stop.Join(ServiceStopPlace.Expeditions, AutoModeDataAPI.Dispose);
        stop.Join(ServiceStopPlace.Inventory, DataInventoryAPI.Dispose);
        stop.Join(ServiceStopPlace.LimitedEvents, LimitedEventAPI.Dispose);
        stop.Join(ServiceStopPlace.ChainDeal, ChainDealAPI.Dispose);
        stop.Join(ServiceStopPlace.EventDailyLogin, EventDailyLoginAPI.Dispose);
        stop.Join(ServiceStopPlace.WeeklyPass, WeeklyPassAPI.Dispose);
        stop.Join(ServiceStopPlace.Mirage, DataMirageModeAPI.Dispose);
        stop.Join(ServiceStopPlace.MainQuests, MainQuestAPI.Dispose);
        stop.Join(ServiceStopPlace.DungeonPass, DungeonPassAPI.Dispose);
        stop.Join(ServiceStopPlace.CardPackShop, CardPackShopAPI.Dispose);
        stop.Join(ServiceStopPlace.DungeonKeys, DungeonGenerateKeyAPI.Dispose);
        stop.Join(ServiceStopPlace.DungeonTierClearing, DungeonDailyTierClearingAPI.Dispose);
    }

    static void JoinEntry()
    {
        SaveEntry.Join(EntryPlace.OfferQuotas, static () => AdsController.instance.SetupTime());
        SaveEntry.Join(EntryPlace.HeroQuests, static () => HeroQuestController.instance.Load());
        SaveEntry.Join(EntryPlace.Quests, static () => QuestnAchievementController.instance.Load());
    }

    static void JoinListeners()
    {
        DataAPIController.OnSavingIntoDevice += static () => QuestnAchievementController.instance.ManuallySave();
        DataAPIController.OnTempDataSettled += static isKept =>
        {
            if (isKept) QuestnAchievementController.instance.ApplyCacheData();
            else QuestnAchievementController.instance.DiscardData();
        };
        DataAPIController.OnTempDataSettled += static isKept =>
        {
            if (!isKept) ServiceSession.OnBattleUndone();
        };
        DataAPIController.OnDamaged += ServerAPI.ForgetTimeUpdate;
        QuestnAchievementController.OnResetDataDailyQuestEvent += ShopDay.Begin;
        QuestnAchievementController.OnResetDataDailyQuestEvent += DataInventoryAPI.ResetFreeStaminaDaily;
        QuestnAchievementController.OnResetDataDailyQuestEvent += DataInventoryAPI.ResetTempEnhanceDaily;
        ConfigController.Loaded += LimitedEventAPI.InitializeConfig;
        ConfigController.Loaded += static () => SpecialEventCollection.instance = null;
        BootLoader.Preparations.Add(SpecialEventCollection.PreProcess);
        LimitedEventAPI.EventEnded += QuarryEventAPI.OnEventEnded;
        FeatureUnlockAPI.Opened += NorseEventAPI.OnFeatureOpened;
        ViewController.OnHeroCollectionChanged.Add(static _ => HeroCollection.SetDirty());
        CampaignGameplayMode.Entered += CampaignTutorialWrapper.Attach;
    }

    /// <summary>Services that still serve the previous save are stopped first.</summary>
    static void BeginSession()
    {
        DataAPIController.FinalizeDataAPI();
        ServiceSession.Begin();
    }
}
