using Mythloom.Game.App;
using Mythloom.Screens.Account;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Challenges;
using Mythloom.Screens.Decks;
using Mythloom.Screens.Dialogue;
using Mythloom.Screens.Dungeons;
using Mythloom.Screens.Endless;
using Mythloom.Screens.Expeditions;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Help;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Home;
using Mythloom.Screens.Information;
using Mythloom.Screens.Island;
using Mythloom.Screens.Library;
using Mythloom.Screens.LimitedEvents;
using Mythloom.Screens.Mirages;
using Mythloom.Screens.Passes;
using Mythloom.Screens.Rewards;
using Mythloom.Screens.Run;
using Mythloom.Screens.Settings;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Shop;
using Mythloom.Screens.Skins;
using Mythloom.Screens.Souls;
using Mythloom.Screens.Storage;
using Mythloom.Screens.Summon;
using Mythloom.Screens.Tasks;
using Mythloom.Screens.Title;
using Mythloom.Screens.TradeHall;

namespace Mythloom.Screens;

/// <summary>
/// All screens of the game by name. New screens have to be registered here. A view's data is a record derived from ViewParam, and the view an IViewWith that
/// record; a popup's data is an IPopupParam that names it. A Gate in "Front/Home/Gates.cs" leads there from home, whose buttons stand in HomeMenu.
/// </summary>
static class Register
{
    static readonly ViewResourceCollection Views = new()
    {
        { ViewIndex.AuthenView, () => new AuthenView() },
        { ViewIndex.SelectMapCampaignView, () => new SelectMapCampaignView() },
        { ViewIndex.ChooseEndlessDifficultyView, () => new ChooseEndlessDifficultyView() },
        { ViewIndex.PrepareEndlessView, () => new PrepareEndlessView() },
        { ViewIndex.MirageLobbyView, () => new MirageLobbyView() },
        { ViewIndex.DungeonLobbyView, () => new DungeonLobbyView() },
        { ViewIndex.DungeonRunResultView, () => new DungeonRunResultView() },
        { ViewIndex.TreeOfSoulsView, () => new TreeOfSoulsView() },
        { ViewIndex.HeroCollectionView, () => new HeroCollectionView() },
        { ViewIndex.SelectChallengeModeView, () => new SelectChallengeModeView() },
        { ViewIndex.SelectChallengeLevelView, () => new SelectChallengeLevelView() },
        { ViewIndex.TutorialView, () => new TutorialView() },
        { ViewIndex.CreditView, () => new CreditView() },
        { ViewIndex.EquippedClassInformationView, () => new EquippedClassInformationView() },
        { ViewIndex.DailyQuestView, () => new DailyQuestView() },
        { ViewIndex.LimitedEventView, () => new LimitedEventView(EventTabs.All) },
        { ViewIndex.AutoModeView, () => new AutoModeView() },
        { ViewIndex.IAPShopView, () => new IAPShopView() },
        { ViewIndex.PreviewShopSkinView, () => new PreviewShopSkinView() },
        { ViewIndex.MysteriousShopView, () => new MysteriousShopView() },
        { ViewIndex.HeroEnhancementView, () => new HeroEnhancementView() },
        { ViewIndex.GachaView, () => new GachaView() },
        { ViewIndex.GachaResultView, () => new GachaResultView() },
        { ViewIndex.EndlessModeOverView, () => new EndlessModeOverView() },
        { ViewIndex.CardLibraryView, () => new CardLibraryView() },
        { ViewIndex.CustomDeckView, () => new CustomDeckView() },
        { ViewIndex.SelectCustomDeckView, () => new SelectCustomDeckView() },
        { ViewIndex.SelectSkinView, () => new SelectSkinView() },
        { ViewIndex.HeroQuestView, () => new HeroQuestView() },
        { ViewIndex.HomeView, () => new HomeViewMobile() },
    };

    static readonly PopupResourceCollection Popups = new()
    {
        { PopupIndex.CommonPopup, () => new CommonPopup() },
        { PopupIndex.CommonPopup1, () => new CommonPopup() },
        { PopupIndex.EndCampaignPopup, () => new EndCampaignPopup() },
        { PopupIndex.IngameCardInfoPopup, () => new IngameCardInfoPopup() },
        { PopupIndex.CardInfoPopup, () => new CardInfoPopup() },
        { PopupIndex.CardCollectionInfoPopup, () => new CardCollectionInfoPopup() },
        { PopupIndex.WorldMapInfomationPopup, () => new WorldMapInfomationPopup() },
        { PopupIndex.WorldMapPreview, () => new WorldMapPreviewPopup() },
        { PopupIndex.DeckPopup, () => new DeckPopup() },
        { PopupIndex.ExitGamePopup, () => new ExitGamePopup() },
        { PopupIndex.SelectClassPopup, () => new SelectClassPopup() },
        { PopupIndex.ClassInformationPopup, () => new ClassInformationPopup() },
        { PopupIndex.NoticeClassPopup, () => new NoticeClassPopup() },
        { PopupIndex.ConfirmUnlockClassPopup, () => new ConfirmUnlockClassPopup() },
        { PopupIndex.CustomDeckInfoPopup, () => new CustomDeckInfoPopup() },
        { PopupIndex.SelectClassCustomDeckPopup, () => new SelectClassCustomDeckPopup() },
        { PopupIndex.UnlockClassCustomDeckPopup, () => new UnlockClassCustomDeckPopup() },
        { PopupIndex.StoragePopup, () => new StoragePopup() },
        { PopupIndex.SelectStartInventoryPopup, () => new SelectStartInventoryPopup() },
        { PopupIndex.InventoryPresetPopup, () => new InventoryPresetPopup() },
        { PopupIndex.InventoryPresetNoticePopup, () => new InventoryPresetNoticePopup() },
        { PopupIndex.SkillTreePopup, () => new SkillTreePopup() },
        { PopupIndex.SelectSkillToEquipPopup, () => new SelectSkillToEquipPopup() },
        { PopupIndex.ResetSkillTreeCostPopup, () => new ResetSkillTreeCostPopup() },
        { PopupIndex.MirageEquippedClassesInformationPopup, () => new MirageEquippedClassesInformationPopup() },
        { PopupIndex.MirageRatingPopup, () => new RatingPopup() },
        { PopupIndex.DungeonDailyTierClearingPopup, () => new DailyTierClearingPopup() },
        { PopupIndex.TreeOfSoulsOutOfStackPopup, () => new TreeOfSoulsOutOfStackPopup() },
        { PopupIndex.ConfirmForgetSkillPopup, () => new ConfirmForgetSkillPopup() },
        { PopupIndex.ForgetSkillPopup, () => new ForgetSkillPopup() },
        { PopupIndex.AchievementPopup, () => new AchievementPopup() },
        { PopupIndex.DailyQuestPopup, () => new DailyQuestPopup() },
        { PopupIndex.FirstWeekPassPopup, () => new FirstWeekPassPopup() },
        { PopupIndex.EventDailyLoginPopup, () => new EventDailyLoginPopup() },
        { PopupIndex.GachaWishlistPopup, () => new WishlistPopup() },
        { PopupIndex.GachaPoolOverviewPopup, () => new GachaPoolOverviewPopup() },
        { PopupIndex.ProbabilityPopup, () => new ProbabilityPopup() },
        { PopupIndex.CardPackInfoPopup, () => new CardPackInfoPopup() },
        { PopupIndex.WatchAdsPopup, () => new WatchAdsPopup() },
        { PopupIndex.GetTicketSummonPopup, () => new GetTicketSummonPopup() },
        { PopupIndex.ExchangeGachaCurrencyPopup, () => new ExchangeGachaCurrencyPopup() },
        { PopupIndex.HelpPages, () => new HelpPagesPopup() },
        { PopupIndex.HelpPopup, () => new HelpPopup() },
        { PopupIndex.MysteriousMerchantPopup, () => new MysteriousMerchantPopup() },
        { PopupIndex.FeatherSupplyPopup, () => new FeatherSupplyPopup() },
        { PopupIndex.ExchangeStaminaPopup, () => new ExchangeStaminaPopup() },
        { PopupIndex.AutoModeRunInspectingPopup, () => new AutoModeRunInspectingPopup() },
        { PopupIndex.IAPPackInfoPopup, () => new IAPPackInfoPopup() },
        { PopupIndex.QuestBoard, () => new QuestBoard() },
        { PopupIndex.SelectChainDealItemPopup, () => new SelectChainDealItemPopup() },
        { PopupIndex.CurseListPopup, () => new MonsterPassivePopup() },
        { PopupIndex.PlayerInfomationPopup, () => new PlayerInfomationPopup() },
        { PopupIndex.ShortInventoryPanel, () => new ShortInventoryPanel() },
        { PopupIndex.InventoryPanel, () => new ConsumableItemInventoryPanelManager() },
        { PopupIndex.UniqueRelicCraftingView, () => new UniqueRelicCraftingPopup() },
        { PopupIndex.LoadingPopup, () => new LoadingPopup() },
        { PopupIndex.NewFeatureUnlockedPopup, () => new NewFeatureUnlockedPopup() },
        { PopupIndex.SelectGameModePopup, () => new SelectGameModePopup() },
        { PopupIndex.SettingPopup, () => new SettingPopupMobile() },
        { PopupIndex.LoginSettingMobile, () => new SettingPopupMobile() },
        { PopupIndex.ChoiceDataVersionPopup, () => new ChoiceDataVersionPopup() },
        { PopupIndex.RemidSaveDataPopup, () => new RemidSaveDataPopup() },
        { PopupIndex.ConfirmDeleteAccountPopup, () => new ConfirmDeleteAccountPopup() },
        { PopupIndex.ReportPopup, () => new ReportPopup() },
        { PopupIndex.RateUsPopup, () => new RateUsPopup() },
        { PopupIndex.InviteCommunityPopup, () => new InviteCommunityPopup() },
        { PopupIndex.SettingLanguagePopup, () => new SettingLanguagePopup() },
        { PopupIndex.RewardPopup, () => new RewardPopup() },
        { PopupIndex.ConsumableRewardPopup, () => new ConsumableRewardPopup() },
    };

    /// <summary>The scenes by number and name, with the action that creates each of them.</summary>
    static readonly (int Number, string Name, Action Build)[] SceneList =
    [
        (SceneNumber.Boot, "Boot", static () => { }),
        (SceneNumber.Menus, "Menus", static () => { }),
        (SceneNumber.Gameplay, "Gameplay", RunScene.Build),
        (SceneNumber.Tutorial, "Tutorial", RunScene.BuildFirstBattle),
    ];

    public static void Start()
    {
        (ViewController.ViewCollection, PopupController.PopupCollection) = (Views, Popups);
        foreach (var (number, name, build) in SceneList) Scenes.Define(number, name, build);
    }
}
