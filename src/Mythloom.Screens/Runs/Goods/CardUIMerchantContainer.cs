using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Goods;

/// <summary>A card offered by the merchant. A click on it or on its price shows it in detail; dragging it to the counter buys it at once.</summary>
sealed class CardUIMerchantContainer : Node, IDragHandler
{
    const float CarriedScale = .8f;

    readonly MerchantShop _shop;
    readonly MerchantShopCardData data;
    readonly BuyArea _counter;
    readonly CardPreview _card;
    readonly PriceTagUI priceTagUI = new();
    readonly Button _price = new() { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, -62), Size = new(190, 64) };
    readonly Label _sold = new(Theme.Type.Carved(36, Colour.Muted), Texts.General("sold")) { Wraps = false };
    bool _isCarried;

    public CardUIMerchantContainer(MerchantShop shop, int place, float scale, BuyArea counter)
    {
        _shop = shop;
        data = shop.Offer.lsCard[place];
        _counter = counter;
        _card = new(scale) { Name = $"Card for sale {place}", Clicked = OnClick };
        Size = _card.Size * .97f;
        Add(new Surface(static size => new EmptyCardSlot(size)), _sold, _price.With(priceTagUI), _card);
        (_price.Name, _price.Clicked) = ($"Price of card {place}", OnClick);
        _card.SetData(new(data.idCard));
        _card.tooltip.Init(() => !_isCarried);
        priceTagUI.Init((int)CurrencyType.Coin, shop.PriceOf(data), shop.IsFree);
        Refresh();
    }

    public CardPreview Card => _card;

    public void Refresh()
    {
        _card.On = !data.isBought;
        _price.On = !data.isBought;
        _sold.On = data.isBought;
    }

    public void OnDragStart(PointerTouch touch)
    {
        if (data.isBought || !Usable) return;
        (_isCarried, Order) = (true, Parent!.Children.Count - 1);
        Tweens.Kill(_card);
        _card.tooltip.Hide();
        _card.TweenScale(CarriedScale, Timing.Hover.Seconds);
        _counter.Show(takesCards: true, isLit: true);
        AudioController.SPlayAudioCue("card_lift");
    }

    public void OnDrag(PointerTouch touch)
    {
        if (_isCarried) _card.ScreenPlace = touch.Place;
    }

    public void OnDragEnd(PointerTouch touch)
    {
        if (!_isCarried) return;
        _isCarried = false;
        _counter.Show(takesCards: true);
        if (_counter.Covers(touch.Place)) Buy();
        _card.TweenPlace(Vector2.Zero, Timing.Panel.Seconds).Ease(Timing.Panel.Ease);
        _card.TweenScale(1, Timing.Panel.Seconds);
    }

    void OnClick() =>
        PopupController.instance.ShowPopup(new IngameCardInfoPopupParam(_card.data!, true, _shop.PriceOf(data), Buy));

    void Buy() => AudioController.SPlayAudioCue(_shop.Buy(data, _card.ScreenPlace) ? "buy" : "refuse");
}
