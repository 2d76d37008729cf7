using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;

namespace Mythloom.Game.Gacha;

/// <summary>The banner of a limited event. It is paid with the event's tokens or, if the player has none, with generic coins.</summary>
public sealed class LimitedBanner(EventType bannerEventType, int eventIdConfig) : FeaturedBanner(eventIdConfig, bannerEventType)
{
    /// <summary>Added to the record's id in reports to the quests.</summary>
    const int ReportOffset = 1000;

    static readonly Item GenericCoin = Item.Currency(CurrencyType.GenericCoin, 1);

    public override bool IsOpen => base.IsOpen && !LimitedEventAPI.IsEventEnded(EventId);

    /// <summary>An amount of 0 means that it can't be paid in generic coins.</summary>
    public Item X1GenericCoinCost => InGenericCoins(Record.x1Cost);

    /// <inheritdoc cref="X1GenericCoinCost"/>
    public Item X10GenericCoinCost => InGenericCoins(Record.x10Cost);

    public bool CanExchange => Exchange is not null;

    public override ProbabilityPopupParam Rates => WithPityNote(ProbabilityPopupParam.SummonBanner(
        ProbabilityAPI.GetSummonProbabilityData(
            Record.pool, null, ProbabilityPopupParam.LimitedGodRate, ProbabilityPopupParam.LimitedShardRate, Record.error, Record.lsHighlight),
        ProbabilityAPI.GetRateTier(Record.pool), Record.pityItem.id));

    int Tokens => Item.GetItemAmount(Record.x1Cost);

    ConfigCurrencyExchangeRecord? Exchange => ConfigController.ConfigCurrencyExchange.TryFindExchangeRate(GenericCoin, Record.x1Cost);

    public override SummonPrice PriceOf(bool isMany)
    {
        var coins = isMany ? X10GenericCoinCost : X1GenericCoinCost;
        return Tokens < 1 && coins.amount > 0 ? new(CostOf(isMany), coins) : new(CostOf(isMany));
    }

    /// <summary>Offers to exchange coins for the missing tokens if the player has some, but not enough. Otherwise null.</summary>
    public ExchangeGachaCurrencyPopupParam? OfferMissing(bool isMany, Action onSuccess) =>
        CanExchange && Tokens > 0 && CostOf(isMany).amount - Tokens is > 0 and int missing
            ? Offer(ExchangeGachaCurrencyPopupParam.Fixed, missing, onSuccess)
            : null;

    /// <summary>Offers to exchange as many coins as the player chooses.</summary>
    public ExchangeGachaCurrencyPopupParam OfferAny(Action onSuccess) => Offer(ExchangeGachaCurrencyPopupParam.Normal, 0, onSuccess);

    /// <summary>Quests count coins as the tokens that they replace.</summary>
    protected override void Pay(Item price, bool isMany)
    {
        base.Pay(price, isMany);
        if (price != CostOf(isMany)) Count(TaskType.SpentCurrency, CostOf(isMany).amount, Record.x1Cost.id);
    }

    protected override void Report(int pulls)
    {
        Count(TaskType.SummonBanner, pulls, Record.id + ReportOffset);
        Count(TaskType.SummonSpecialBanner, pulls, Record.pityItem.id);
    }

    Item InGenericCoins(Item cost) => GenericCoin * (Exchange is { } rate ? ExchangeCurrencyAPI.ExchangeToItem(rate, cost.amount) : 0);

    ExchangeGachaCurrencyPopupParam Offer(int content, int amount, Action onSuccess) => new(
        [GenericCoin], [Item.Currency(Record.x1Cost.id, 1)], ConfigController.ConfigCurrencyExchange, content, amount, onSuccess, null, Slot);
}
