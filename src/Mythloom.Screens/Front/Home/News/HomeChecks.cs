using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Game.Gacha;

namespace Mythloom.Screens.Home;

/// <summary>
/// The checks that run whenever the home screen opens. Each shows at most one popup and returns whether it did; after that popup, the checks continue
/// with the callback that was passed. Rewards are granted before they are shown.
/// </summary>
/// <param name="queue">Starts the content queue if nothing else is left to show.</param>
sealed class HomeChecks(Action queue)
{
    /// <summary>The first checks, in order. After the popup of one of them, the following ones run, and then the offers.</summary>
    static readonly Func<Action, bool>[] Checks =
    [
        HandleLimitedEvent, CheckExpireEventCurrencyOldVersion, CheckExpireEventCurrency, TryConvertRedundantShards,
        CheckSummoning, CheckAdventureGameMode, CheckGodEvent, CheckSecretLibrary,
    ];

    public void Run() => RunFrom(0);

    /// <summary>Handles an event that ends while the home screen is open: grants its rewards. Its tokens are converted when the screen opens again.</summary>
    public static void IEOnEventEnded() => HandleLimitedEvent(static () => CheckExpireEventCurrencyOldVersion(static () => { }));

    void RunFrom(int first)
    {
        foreach (var (i, check) in Checks.Index().Skip(first))
            if (check(() => RunFrom(i + 1))) return;
        // After this announcement, the queue is not started until the next arrival.
        if (!CheckCardCollection(() => CheckOffers()) && !CheckOffers()) queue();
    }

    bool CheckOffers()
    {
        return TryClaimChainDealReward(() => QueueUnlessShown(CheckChainDealEvent(DailyLogin))) || CheckChainDealEvent(DailyLogin)
            || TryClaimQuarryCelestialChainDealReward(queue) || CheckQuarryCelestialChainDealEvent(DailyLogin) || CheckEventLoginDay(queue);

        void DailyLogin() => QueueUnlessShown(CheckEventLoginDay(queue));

        void QueueUnlessShown(bool isShown)
        {
            if (!isShown) queue();
        }
    }

    static bool HandleLimitedEvent(Action next)
    {
        if (!LimitedEventAPI.TryWithdrawEventData(out var rewards)) return false;
        ViewController.RefreshHeroCollection();
        return NoticeThenRewards("limited_event_has_ended", rewards, next);
    }

    static bool CheckExpireEventCurrencyOldVersion(Action next)
    {
        var (taken, given) = ExchangeCurrencyAPI.ExchangeAllExpireEventCurrencyOldVersion();
        return ShowExchange(taken, given, ExchangeGachaCurrencyPopupParam.ConvertedIntoGeneric, ItemCollectionExtensions.Merge(given, isUnbox: false), next);
    }

    static bool CheckExpireEventCurrency(Action next)
    {
        var (taken, given) = ExchangeCurrencyAPI.ExchangeAllExpireEventCurrency();
        return ShowExchange(taken, given, ExchangeGachaCurrencyPopupParam.Converted, given, next);
    }

    static bool TryConvertRedundantShards(Action next) => DataInventoryAPI.ConvertAllRedundantShards() is > 0 and int gained
        && NoticeThenRewards("mileage_convert_all_noti", [Item.Currency(CurrencyType.Mileage, gained)], next);

    static bool CheckSummoning(Action next) =>
        TryClearFlag(nameof(PlayerInfo.isFirstTimeSeeingGacha), Gates.Summon) && Announce(NewFeatureUnlockedPopup.SummoningUnlocked(next));

    /// <summary>The flags are not cleared here, because the mode popup needs them to reveal the modes.</summary>
    static bool CheckAdventureGameMode(Action next)
    {
        bool endless = IsNew(nameof(PlayerInfo.isFirstTimeSeeingEndless), Gates.Endless);
        bool challenge = IsNew(nameof(PlayerInfo.isFirstTimeSeeingChallange), Gates.Challenge);
        bool mirage = IsNew(nameof(PlayerInfo.isFirstTimeSeeingMirage), Gates.Mirage);
        bool dungeon = IsNew(nameof(PlayerInfo.isFirstTimeSeeingDungeon), Gates.Dungeon);
        bool expedition = IsNew(nameof(PlayerInfo.isFirstTimeSeeingAutoMode), Gates.Expedition);
        return (endless || challenge || mirage || dungeon)
            && NewFeatureUnlockedPopup.AdventureModeUnlocked(endless, expedition, challenge, mirage, dungeon, next) is { } modes && Announce(modes);
    }

    static bool CheckGodEvent(Action next) => LimitedEventAPI.IsStillHasEventAvailable()
        && TryClearFlag(nameof(PlayerInfo.isFirstTimeSeeingGodEvent), Gates.Event) && Announce(NewFeatureUnlockedPopup.SecretGodEvent(next));

    static bool CheckSecretLibrary(Action next) =>
        TryClearFlag(nameof(PlayerInfo.isFirstTimeSeeingSecretLibrary), Gates.Merchant) && Announce(NewFeatureUnlockedPopup.SecretLibraryUnlocked(next));

    static bool CheckCardCollection(Action next)
    {
        if (!TryClearFlag(nameof(PlayerInfo.isFirstTimeSeeingCardCollection), Gates.Cards)) return false;
        DataInventoryAPI.CheckUnlockClassRewardNotClaimed();
        return Announce(NewFeatureUnlockedPopup.CardCollectionUnlocked(next));
    }

    static bool TryClaimChainDealReward(Action next) =>
        ChainDealAPI.HasRewardNotClaimed(out var rewards) && NoticeThenRewards("chain_deal_event_has_ended", rewards, next);

    static bool CheckChainDealEvent(Action next)
    {
        if (!ChainDealAPI.CheckChainDealEvent()) return false;
        DataAPIController.SetData(false, DataPath.PATH_IS_FIRST_TIME_CHAIN_DEAL_EVENT_APPEAR);
        return InviteToShop("packs_chain_deal_notice", "chain_deal_tab", next);
    }

    static bool TryClaimQuarryCelestialChainDealReward(Action next)
    {
        if (!QuarryChainDealAPI.HasRewardNotClaimed(out var rewards)) return false;
        QuarryChainDealAPI.IsFirstTimeAppear = false;
        string text = QuarryChainDealAPI.IsEndEvent ? "quarry_packs_chain_deal_end_event_notice" : "quarry_packs_chain_deal_owed_notice";
        return NoticeThenRewards(text, rewards, next);
    }

    static bool CheckQuarryCelestialChainDealEvent(Action next)
    {
        if (!QuarryChainDealAPI.CheckOpenChainDealEvent() || !QuarryChainDealAPI.IsFirstTimeAppear) return false;
        QuarryChainDealAPI.IsFirstTimeAppear = false;
        return InviteToShop("quarry_packs_chain_deal_reset_notice", "quarry_chain_deal_tab", next);
    }

    static bool CheckEventLoginDay(Action next)
    {
        if (!EventDailyLoginAPI.IsOpenEvent() || !EventDailyLoginAPI.IsFirstTimeAppear || !EventDailyLoginAPI.IsHasReward()) return false;
        EventDailyLoginAPI.IsFirstTimeAppear = false;
        PopupController.instance.RegisterHideEvent(PopupIndex.EventDailyLoginPopup, next);
        PopupController.instance.ShowPopup(PopupIndex.EventDailyLoginPopup);
        return true;
    }

    /// <summary>A feature is not announced while it is locked; its flag is kept until then.</summary>
    static bool IsNew(string flag, Gate gate) => DataAPIController.GetData<bool>($"{DataPath.PLAYER_INFO}/{flag}") && gate.IsOpen;

    static bool TryClearFlag(string flag, Gate gate)
    {
        if (!IsNew(flag, gate)) return false;
        DataAPIController.SetData(false, $"{DataPath.PLAYER_INFO}/{flag}");
        return true;
    }

    static bool Announce(NewFeatureUnlockedPopup.Param feature) => Show(feature);

    static bool InviteToShop(string text, string tab, Action declined) =>
        Show(new CommonPopupParam("notice", text, new ButtonData("purchase", ButtonType.Tier1, () => Gates.Shop.TryEnter(new(tab))), declined));

    static bool NoticeThenRewards(string text, List<Item> rewards, Action next)
    {
        ViewController.RefreshHeroCollection();
        return Show(CommonPopupParam.ConfirmInformationPopup(() => ShowRewards(rewards, next), "notice", text));
    }

    /// <param name="rewards">The given items, as the reward popup lists them.</param>
    static bool ShowExchange(List<Item> taken, List<Item> given, int content, List<Item> rewards, Action next) => taken.Count > 0
        && Show(new ExchangeGachaCurrencyPopupParam(taken, given, ConfigController.ConfigCurrencyExchange, content, 0, null,
            () => ShowRewards(rewards, next), EventType.RaCharacter));

    static void ShowRewards(List<Item> rewards, Action next) => Show(new RewardPopupParam(rewards, [], next));

    /// <summary>Returns true, so that a check can return its result.</summary>
    static bool Show(IPopupParam param)
    {
        PopupController.instance.ShowPopup(param);
        return true;
    }
}
