using Mythloom.Game.App;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;

namespace Mythloom.Screens.Home;

/// <summary>What is settled whenever the player comes home. He is told of one thing at a time: a notice, then what he got.</summary>
static class Arrival
{
    static readonly Func<Notice?>[] Checks =
    [
        HandleLimitedEvent, CheckExpireEventCurrencyOldVersion, CheckExpireEventCurrency, TryConvertRedundantShards, TryClaimChainDealReward,
        TryClaimQuarryCelestialChainDealReward,
    ];

    /// <param name="done">Runs when nothing is left to tell.</param>
    public static void Run(Action done) => RunFrom(0, done);

    static void RunFrom(int first, Action done)
    {
        for (int i = first; i < Checks.Length; i++)
        {
            if (Checks[i]() is not var (text, rewards)) continue;
            int next = i + 1;
            ViewController.RefreshHeroCollection();
            var shown = new RewardPopupParam(rewards, [], () => RunFrom(next, done));
            Show(PopupIndex.CommonPopup, CommonPopupParam.ConfirmInformationPopup(() => Show(PopupIndex.RewardPopup, shown), "notice", text));
            return;
        }
        done();
    }

    static Notice? HandleLimitedEvent() => LimitedEventAPI.TryWithdrawEventData(out var rewards) ? new("limited_event_has_ended", rewards) : null;

    static Notice? CheckExpireEventCurrencyOldVersion() =>
        Exchanged(ItemCollectionExtensions.Merge(ExchangeCurrencyAPI.ExchangeAllExpireEventCurrencyOldVersion().Given, isUnbox: false));

    static Notice? CheckExpireEventCurrency() => Exchanged(ExchangeCurrencyAPI.ExchangeAllExpireEventCurrency().Given);

    static Notice? TryConvertRedundantShards() => DataInventoryAPI.ConvertAllRedundantShards() is > 0 and int gained
        ? new("mileage_convert_all_noti", [Item.Currency(CurrencyType.Mileage, gained)])
        : null;

    static Notice? TryClaimChainDealReward() => ChainDealAPI.HasRewardNotClaimed(out var rewards) ? new("chain_deal_event_has_ended", rewards) : null;

    static Notice? TryClaimQuarryCelestialChainDealReward() =>
        QuarryChainDealAPI.HasRewardNotClaimed(out var rewards) ? new("quarry_packs_chain_deal_end_event_notice", rewards) : null;

    static Notice? Exchanged(List<Item> given) => given.Count > 0 ? new("event_currency_exchanged", given) : null;

    static void Show(PopupIndex popup, IPopupParam param) => PopupController.instance.ShowPopup(popup, null, param);

    /// <param name="Text">An entry of the general texts.</param>
    /// <param name="Rewards">Granted already.</param>
    sealed record Notice(string Text, List<Item> Rewards);
}
