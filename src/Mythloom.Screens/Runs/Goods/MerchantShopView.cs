using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Dialogue;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Goods;

/// <summary>The merchant Anansi with two tabs: items and services, and cards.</summary>
public sealed class MerchantShopView : FadingView, IViewWith<MerchantShopParam>, IShowsBelongings
{
    const string OnlyCards = "only_cards_today";
    const float ShelfWidth = 1236, Step = 292, CardScale = .92f;

    readonly BattleStage _boards;
    /// <summary>Stands behind the counter, which hides his feet.</summary>
    readonly Figure _merchant = new() { Anchor = Anchor.BottomLeft, Pivot = Anchor.Bottom, Place = new(290, 330), Scale = new(1.02f) };

    readonly BuyArea buyArea = new() { Anchor = Anchor.BottomLeft, Place = new(50, 180) };
    readonly Node consumableContainer = new() { Fill = true }, cardContainer = new() { Fill = true }, _goods = new() { Place = new(0, 300) };
    readonly ServiceShopUIContainer removeCardService, attachGemService;
    readonly Label _noGoods = new(Theme.Type.Carved(38, Colour.Muted)) { Place = new(0, 200), Wraps = false };

    /// <summary>Shown when the last card was bought, because the shelf then closes behind the player.</summary>
    readonly Label _lastRestock = new(Theme.Type.Carved(34, Colour.Muted))
    {
        Place = new(0, -190), Size = new(ShelfWidth - 160, 80), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 34),
    };

    readonly CurrencyUIHeader _purse = new(CurrencyType.Coin) { inventoryAddess = InventoryAddess.Adventure, Anchor = Anchor.TopRight, Place = new(-60, 60) };
    readonly Panel _shelf = new() { Anchor = Anchor.BottomLeft, Place = new(580, 104), Size = new(ShelfWidth, 820) };
    readonly TextButton _reroll, _leave;
    Tabs _tabs = null!;
    MerchantShop _shop = null!;
    bool _wasHeroSeen, _removesCards, _setsBeads;

    public MerchantShopView(BattleStage boards) : base(darkness: .2f)
    {
        (_boards, openAudio) = (boards, "hand_bell");
        var stall = Add(new Node { Anchor = Anchor.Bottom, Size = new(1920, 1080) });
        stall.Add(_merchant, buyArea, _shelf);
        stall.Add(_leave = new TextButton("", icon: MaterialIconKind.ArrowLeft)
        {
            Name = "Leave shop", Anchor = Anchor.BottomLeft, Place = new(50, 44), Size = new(270, 82), Clicked = Leave,
        });
        _shelf.Add(_reroll = new TextButton("", icon: MaterialIconKind.Gift)
        {
            Name = "Restock", Anchor = Anchor.Bottom, Place = new(0, 40), Size = new(430, 80), Clicked = OnReroll,
        });
        _shelf.Add(_purse, consumableContainer, cardContainer, _lastRestock);
        removeCardService = new("card_removal_service", "card_removal_service_des", MaterialIconKind.ContentCut, Colour.Health)
        {
            Name = "Removal service", Place = new(-Step, -142), Clicked = () => _shop.UseRemovalService(),
        };
        attachGemService = new("attach_gem_service", "card_attach_gem_service_des", MaterialIconKind.RecordCircle, Colour.Water)
        {
            Name = "Gem service", Place = new(Step, -142), Clicked = () => _shop.UseAttachService(),
        };
        consumableContainer.Add(_goods, _noGoods, removeCardService, attachGemService);
    }

    public Node btnCardToBuy => _tabs[(int)RerollType.Card];

    public Button btnRemoveCard => removeCardService;

    /// <summary>Whether the service was not used yet and the coins suffice.</summary>
    public bool CanRemoveCard => !_shop.Offer.isRemovedCard && DataAdventureAPI.IsEnoughCurrencyAdventureShort(_shop.RemovalPrice, CurrencyType.Coin);

    RerollType Shelf => (RerollType)_tabs.Selected;

    public void OnSetup(MerchantShopParam param)
    {
        _shop = new(param.Manager, param.Offer) { Changed = Refresh };
        // What an offer without goods begins with as used was never offered.
        bool hasGoods = param.Offer.lsAttachmentGem.Count > 0;
        (_removesCards, _setsBeads) = (hasGoods || !param.Offer.isRemovedCard, hasGoods || !param.Offer.isAttachGem);
        _merchant.SetupGraphic(param.Manager is FakeMerchantEvent ? FakeMerchantEvent.Figure : ConfigCharacter.Merchant);
        _merchant.Puppet?.PrepareIdle(_merchant.Scale.X);
        (_leave.Caption.Text, _noGoods.Text, _lastRestock.Text) = (Texts.General("leave_shop"), Texts.General(OnlyCards), Texts.General("last_restock"));
        _tabs?.Destroy();
        _shelf.Insert(_tabs = new Tabs(220, Texts.General("shelf_goods"), Texts.General("shelf_cards")) { Anchor = Anchor.TopLeft, Place = new(60, 56) }, 1);
        (_tabs.Changed, _tabs.Refused) = (_ => ShowShelf(), static _ => FlashNoti.OnShow("cards_sold_out"));
        StockGoods();
        StockCards();
        _tabs.Select((int)RerollType.Consume);
    }

    public override void OnShowView(Action? callBack)
    {
        IngameUIController.instance.SetExpandButton(true);
        base.OnShowView(callBack);
    }

    public override void OnHideView(Action callBack)
    {
        AudioController.instance.ContinuePlayPreviousAudio();
        base.OnHideView(callBack);
    }

    /// <summary>Whether the first card of the offer is this one, and the coins suffice.</summary>
    public bool CanBuyFirst(int card) => _shop.Offer.lsCard is [{ isBought: false } first, ..] && first.idCard.x == card
        && DataAdventureAPI.IsEnoughCurrencyAdventureShort(_shop.PriceOf(first), CurrencyType.Coin);

    public void OpenShelf(RerollType shelf) => _tabs.Select((int)shelf);

    public CardPreview CardForSale(int place) => ((CardUIMerchantContainer)cardContainer.Children[place]).Card;

    public void Leave() => _shop.Leave();

    public void Refresh()
    {
        foreach (var card in cardContainer.Children.Cast<CardUIMerchantContainer>()) card.Refresh();
        foreach (var item in _goods.Children.Cast<ConsumableItemUIMerchantContainer>()) item.Refresh();
        buyArea.Show(takesCards: cardContainer.On && _shop.CanBuyCard);
        removeCardService.Init(_shop.Offer.isRemovedCard, _shop.RemovalPrice, _shop.IsFree, lack: _removesCards ? null : OnlyCards);
        attachGemService.Init(_shop.Offer.isAttachGem, _shop.AttachPrice, _shop.IsFree, lack: _setsBeads ? null : OnlyCards);
        _reroll.On = _shop.CanReroll(Shelf);
        _lastRestock.On = cardContainer.On && _reroll.On && !_shop.CanBuyCard;
    }

    // Hides the hero, because the merchant takes his place.
    protected override void OnEnabled()
    {
        (_wasHeroSeen, _boards.Hero.On) = (_boards.Hero.On, false);
        AudioController.instance.PlayMusicTrackInterrupt("ember");
    }

    protected override void OnDisabled() => _boards.Hero.On = _wasHeroSeen;

    void StockGoods()
    {
        int count = _shop.Offer.lsAttachmentGem.Count;
        _noGoods.On = count == 0;
        _goods.DestroyChildren();
        for (int i = 0; i < count; i++) _goods.Add(new ConsumableItemUIMerchantContainer(_shop, i) { Place = new(Along(i, count), 0) });
    }

    void StockCards()
    {
        int count = _shop.Offer.lsCard.Count;
        cardContainer.DestroyChildren();
        for (int i = 0; i < count; i++)
            cardContainer.Add(new CardUIMerchantContainer(_shop, i, CardScale * StepFor(count) / Step, buyArea) { Place = new(Along(i, count), 108) });
    }

    /// <summary>Reduces the distance when there are more than four items.</summary>
    static float StepFor(int count) => Step * Math.Min(1, 4f / count);

    static float Along(int place, int count) => (place - (count - 1) / 2f) * StepFor(count);

    void ShowShelf()
    {
        (cardContainer.On, consumableContainer.On) = (Shelf == RerollType.Card, Shelf == RerollType.Consume);
        if (consumableContainer.On) _tabs[(int)RerollType.Card].SetState(_shop.CanBuyCard);
        _reroll.Caption.Text = Texts.General(cardContainer.On ? "new_cards" : "new_goods");
        Refresh();
        FadeIn(cardContainer.On ? cardContainer : consumableContainer, Timing.Panel.Seconds);
    }

    void OnReroll()
    {
        _shop.Reroll(Shelf);
        AudioController.SPlayAudioCue("shuffle");
        if (Shelf == RerollType.Card) StockCards();
        else StockGoods();
        FadeIn(Shelf == RerollType.Card ? cardContainer : _goods, Timing.RiseNumber.Seconds);
    }

    static void FadeIn(Node things, double seconds)
    {
        Tweens.Kill(things);
        things.Alpha = 0;
        things.TweenAlpha(1, seconds);
    }
}
