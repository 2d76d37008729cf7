using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.LiveEvents;

namespace Mythloom.Screens.Shop;

/// <summary>The chain deal of the quarry event, available while the event runs.</summary>
public sealed class IAPShopQuarryChainDeal() : ChainDealPage("quarry_chain_deal", MaterialIconKind.Pickaxe, new(0xFF4A4A86), QuarryChainDealAPI.Chain)
{
    public override Item[] Purses => [Item.Currency(CurrencyType.Gold, 0)];

    /// <summary>The event's end can cut the cycle short.</summary>
    protected override float SecondsLeft =>
        Math.Min(QuarryChainDealAPI.GetTimer(), (float)LimitedEventAPI.SecondsLeft(QuarryEventAPI.KEY_QUARRY_EVENT_ID));

    public override bool IsOpen() => QuarryChainDealAPI.CheckOpenChainDealEvent();

    public override bool IsOutOfStock() => QuarryChainDealAPI.IsOutOfStock();

    protected override void ClaimPack(ChainPackUIData data) => QuarryChainDealAPI.ClaimPack(data);

    /// <summary>Closes the shop, because the home screen grants the remaining rewards.</summary>
    protected override void OnEnded() => Message.Notice("chain_deal_event_has_ended", View.OnClickHide);
}
