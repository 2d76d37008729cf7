using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <param name="currencyUI">The caller's ticket counter, to which new tickets fly.</param>
public sealed record GetTicketSummonPopupParam(CurrencyUIHeader currencyUI) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.GetTicketSummonPopup;

    public Vector2 TicketPosition() => currencyUI.iconCurrency.ScreenPlace;
}

/// <summary>Offers summon tickets: free ones once per day, others for diamonds.</summary>
public sealed class GetTicketSummonPopup : TicketOfferPopup
{
    const int pricePerUnitDiamod = 60;
    const float Half = 270;

    readonly RewardCell _ticket = new(150) { Anchor = Anchor.Top, Place = new(Half, -78) };
    readonly Label exhangeDescriptionText = new(Theme.Type.Body with { Size = 24 }) { Anchor = Anchor.Top, Place = new(Half, -250), Wraps = false };
    readonly CostCurrencyModifyUI costCurrencyDiamond = new() { Anchor = Anchor.Bottom, Place = new(Half, 44) };
    readonly FloatingCurrencyUI summonStickFloatingCurrencyUI = new();
    GetTicketSummonPopupParam? _param;

    public GetTicketSummonPopup() : base(new(1120, 520), "more_tickets", -Half, "getSummonStarGachaAds")
    {
        Panel.Add(_ticket, exhangeDescriptionText, costCurrencyDiamond, new Picture(Colour.Brass.Fade(.4f)) { Anchor = Anchor.Centre, Size = new(2, 380) });
        Add(summonStickFloatingCurrencyUI);
        // The counter follows the save by itself, so the arriving tickets only animate it.
        summonStickFloatingCurrencyUI.onBump = () => _param?.currencyUI.Bump();
    }

    public override void OnSetup(IPopupParam? param)
    {
        base.OnSetup(param);
        _param = param as GetTicketSummonPopupParam;
        _ticket.Init(Tickets(1), isShowAmount: false);
        exhangeDescriptionText.Text = Texts.General("exchange_discription", pricePerUnitDiamod, 1);
        summonStickFloatingCurrencyUI.Init(CurrencyType.PremiumSummonTicket);
        costCurrencyDiamond.Init(Item.Currency(CurrencyType.Diamonds, pricePerUnitDiamod), InventoryAddess.General, OnClickBuyByDiamondHandle);
    }

    protected override void OnClaimed(int tickets) => Fly(tickets, Gift);

    void OnClickBuyByDiamondHandle(int amount)
    {
        if (!DataInventoryAPI.IsHaveEnoughCurrency(CurrencyType.Diamonds, amount)) return;
        int tickets = amount / pricePerUnitDiamod;
        DataInventoryAPI.AddItem(Tickets(tickets));
        DataInventoryAPI.SubtractItem(Item.Currency(CurrencyType.Diamonds, amount));
        // Resets the count to 0, so that a double click buys only once.
        OnSetup(_param);
        Fly(tickets, costCurrencyDiamond.CurrencyPivot);
    }

    void Fly(int tickets, Node from)
    {
        Sounds.Play("claim");
        if (_param is not null) summonStickFloatingCurrencyUI.InvokeWithAmount(tickets, from.ScreenPlace, _param.TicketPosition());
    }
}
