using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Services;
using Mythloom.Screens.Growth;
using Mythloom.Screens.LimitedEvents;
using Mythloom.Screens.Shop;
using Mythloom.Screens.TradeHall;

namespace Mythloom.Screens.Home;

/// <summary>All screens that can be opened from the home screen, with their unlock conditions.</summary>
public static class Gates
{
    /// <summary>Id of the endless difficulty that unlocks the dungeons.</summary>
    const int DungeonDifficulty = 4;

    public static readonly Gate Modes = new(PopupIndex.SelectGameModePopup), Campaign = new(ViewIndex.SelectMapCampaignView);
    public static readonly Gate Heroes = new(ViewIndex.HeroCollectionView);
    public static readonly ViewGate<HeroEnhancementParam> Hero = new(ViewIndex.HeroEnhancementView);
    public static readonly Gate Cards = new(ViewIndex.CardLibraryView), Storage = new(PopupIndex.StoragePopup);
    public static readonly ViewGate<IAPShopParam> Shop = new(ViewIndex.IAPShopView);
    public static readonly PopupGate<MysteriousMerchantPopup.Param> Merchant = new(PopupIndex.MysteriousMerchantPopup);
    public static readonly Gate Energy = new(PopupIndex.ExchangeStaminaPopup), Feathers = new(PopupIndex.FeatherSupplyPopup);
    public static readonly DataGate<SettingPopupParam> Settings = new(static param => PopupController.instance.ShowPopup(param));
    public static readonly DataGate<HelpPopupParam> News = new(static param => PopupController.instance.ShowPopup(param));
    public static readonly Gate Help = new(ViewIndex.TutorialView), Quit = new(PopupIndex.ExitGamePopup);

    public static readonly ViewGate<GachaViewData> Summon =
        new(ViewIndex.GachaView, static () => Map(FeatureUnlockAPI.IS_UNLOCK_GACHA, Needed.campaignMapToUnlockGacha, "gacha"));

    public static readonly ViewGate<GachaViewData> CardPacks =
        new(ViewIndex.GachaView, static () => FeatureUnlockAPI.IS_UNLOCK_DUNGEON ? null : Texts.General("card_pack_unlock_requirement"));

    public static readonly Gate Gifts = new(PopupIndex.WatchAdsPopup);

    public static readonly Gate DailyQuests = new(ViewIndex.DailyQuestView,
        static () => Map(FeatureUnlockAPI.IS_UNLOCK_DAILY_QUEST, Needed.campaignMapToUnlockDailyQuest, "daily_quest"));

    public static readonly Gate FirstWeek = new(PopupIndex.FirstWeekPassPopup,
        static () => Map(FeatureUnlockAPI.IS_UNLOCK_DAILY_QUEST, Needed.campaignMapToUnlockDailyQuest, "first_week"));

    public static readonly Gate Achievements = new(PopupIndex.AchievementPopup,
        static () => Map(FeatureUnlockAPI.IS_UNLOCK_ACHIEVEMENT, Needed.campaignMapToUnlockAchievement, "achievement_title"));

    public static readonly ViewGate<LimitedEventParam> Event = new(ViewIndex.LimitedEventView,
        static () => Map(FeatureUnlockAPI.IS_UNLOCK_GOD_EVENT, Needed.campaignMapToUnlockGodEvent, "event") ?? NoEvent());

    public static readonly Gate Endless =
        new(static () => Map(FeatureUnlockAPI.IS_UNLOCK_ENDLESS, Needed.campaignMapToUnlockEndless, "endless"), static () => GotoViewUltility.EnterEndless(-1));

    public static readonly DataGate<IAPShopParam> EndlessPass = new(static tab => ViewController.instance.OnSwitchView(tab),
        static () => Map(FeatureUnlockAPI.IS_UNLOCK_ENDLESS, Needed.campaignMapToUnlockEndless, "endless_pass"));

    public static readonly Gate Challenge = new(ViewIndex.SelectChallengeModeView,
        static () => Map(FeatureUnlockAPI.IS_UNLOCK_CHALLENGE, Needed.campaignMapToUnlockChallenge, "challenge_mode"));

    public static readonly Gate Mirage = new(ViewIndex.MirageLobbyView,
        static () => Map(FeatureUnlockAPI.IS_UNLOCK_MIRAGE, Needed.campaignMapToUnlockMirage, "memory_mirage"));

    public static readonly Gate Expedition = new(ViewIndex.AutoModeView, static () => FeatureUnlockAPI.IS_UNLOCK_AUTO_MODE
        ? null
        : ClearCondition(Needed.ciDiffLevelToUnlockAutoMode));

    public static readonly Gate Dungeon = new(ViewIndex.DungeonLobbyView, static () => FeatureUnlockAPI.IS_UNLOCK_DUNGEON
        ? null
        : Texts.General("dungeon_unlock_requirement", NameOf(ConfigController.ConfigEndlessDifficultyLevel.GetRecordByKeySearch(DungeonDifficulty)!)));

    static ConfigMechanicUnlockRequirement Needed => ConfigController.ConfigMechanicUnlockRequirement;

    /// <summary>The gate for a quest's link; null if the linked screen cannot be opened from the home screen.</summary>
    public static Gate? Of(SingleGotoViewData? link) => (link?.type, link?.listParam) switch
    {
        (SingleGotoViewType.CHOICE_CAMPAIN_MAP, _) => Campaign,
        (SingleGotoViewType.CHOICE_HERO_ENHANCE, _) => Hero,
        (SingleGotoViewType.GO_TO_CHALLENGE_MODE_LEVEL, _) => Challenge,
        (SingleGotoViewType.OPEN_POPUP, [int popup, ..]) => new((PopupIndex)popup),
        (SingleGotoViewType.GOTO_VIEW, { } numbers) => OfView(numbers),
        _ => null,
    };

    /// <summary>The gate for a link whose first number is a view. A link to the limited events must also contain the event.</summary>
    public static Gate? OfView(IReadOnlyList<int> numbers) => numbers switch
    {
        [] or [(int)ViewIndex.LimitedEventView] => null,
        [(int)ViewIndex.GachaView, ..] => OfBanner(numbers),
        _ => Of((ViewIndex)numbers[0]),
    };

    /// <summary>The gate for a link to the summons.</summary>
    public static ViewGate<GachaViewData> OfBanner(IReadOnlyList<int> numbers) =>
        BannerOf(numbers).BannerType == GachaBannerType.PackBanner ? CardPacks : Summon;

    /// <summary>The banner of a link to the summons: its second number is the id, its third the kind, which links number differently.</summary>
    public static GachaViewData BannerOf(IReadOnlyList<int> numbers) => numbers switch
    {
        [_, int id, 2, ..] => new(GachaBannerType.Beginner, id),
        [_, int id, 3, ..] => new(GachaBannerType.LimitedBanner, id),
        [_, int id, 4, ..] => new(GachaBannerType.PackBanner, id),
        [_, int id, _, ..] => new(GachaBannerType.PremiumBanner, id),
        _ => new(GachaBannerType.PremiumBanner, 1),
    };

    /// <summary>Some links contain a view other than the one to open.</summary>
    public static Gate? Of(ViewIndex view) => view switch
    {
        ViewIndex.SelectMapCampaignView => Campaign,
        ViewIndex.GachaView => Summon,
        ViewIndex.PrepareEndlessView or ViewIndex.ChooseEndlessDifficultyView => Endless,
        ViewIndex.HeroCollectionView => Heroes,
        ViewIndex.CardLibraryView => Cards,
        ViewIndex.MysteriousShopView => Merchant,
        ViewIndex.DailyQuestView => DailyQuests,
        ViewIndex.SelectChallengeModeView => Challenge,
        ViewIndex.AutoModeView => Expedition,
        ViewIndex.LimitedEventView => Event,
        ViewIndex.MirageLobbyView => Mirage,
        ViewIndex.DungeonLobbyView => Dungeon,
        _ => null,
    };

    static string? Map(bool isUnlocked, int map, string feature) => isUnlocked
        ? null
        : Texts.General("feature_unlock_requirement_by_campaign", LocalizeUtility.MapName(map), Texts.General(feature));

    static string? NoEvent() =>
        LimitedEventAPI.CURRENT_EVENT.Values.Any(static id => !LimitedEventAPI.IsEventEnded(id))
        || (EventDailyLoginAPI.IsOpenEvent() && !EventDailyLoginAPI.IsEndEvent())
            ? null
            : Texts.General("limited_event_has_ended");

    /// <summary>What the player must do to open the Secret Library.</summary>
    internal static string LibraryCondition() => ClearCondition(Needed.ciStageDiffLevelToUnlockSecretLibrary);

    internal static string NameOf(ConfigEndlessDifficultyLevelRecord difficulty) =>
        Texts.Adventure($"endless_difficulty_name_{difficulty.idDiffGroup:00}", NumberUtility.IntToRoman(difficulty.levelDiffInGroup));

    /// <param name="stage">An endless stage of the difficulty that must be cleared.</param>
    static string ClearCondition(int stage) => Texts.General("clear", NameOf(ConfigController.ConfigEndlessDifficultyLevel.GetDiffByStage(stage)!));
}
