using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The banner of a limited event with its hero, the remaining time, and the exchange of generic coins.</summary>
sealed class GachaLimitedBannerContainer : GachaBannerContainer
{
    const int SubHero = 99, SecondForm = 100000;
    const float RoomForButton = 56;

    readonly PityBar _pity = new();
    readonly EventTimerCountdown txtTimer = new(Theme.Type.Number(32, Colour.Gold))
    {
        Fill = true, SizeOffset = new(-2 * RoomForButton, 0), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 32),
    };
    readonly EventTimerCountdown _tabTimer =
        new(Theme.Type.Note with { Size = Theme.Type.Smallest, Colour = Colour.Gold }) { Anchor = Anchor.Centre, Wraps = false };
    readonly RoundButton _swap;
    bool _isShowingDragonForm;

    public GachaLimitedBannerContainer(EventType bannerEventType, int eventIdConfig) : base(GachaBannerType.LimitedBanner,
        bannerEventType == EventType.RaCharacter ? Colour.Ember : Colour.Air.Deep,
        bannerEventType == EventType.RaCharacter ? MaterialIconKind.WhiteBalanceSunny : MaterialIconKind.Snake)
    {
        Banner = new(bannerEventType, eventIdConfig);
        bannerMotion = bannerEventType == EventType.RaCharacter ? new HelBannerMotion(Loom) : new FriggaBannerMotion(Loom);
        Loom.Pity.Add(_pity);
        Loom.Extras.Add(txtTimer, new RoundButton(MaterialIconKind.Help, 24) { Name = "Banner info", Anchor = Anchor.Right, Clicked = OnShowBannerInfo });
        Loom.Extras.Add(_swap = new RoundButton(MaterialIconKind.Autorenew, 24)
        {
            Name = "Swap form", Anchor = Anchor.Left, Clicked = OnSwapForm, TakesDoubleClickAsOne = true,
        });
    }

    public override GachaViewData ViewData => new(Type, Banner.Record.id);

    protected override LimitedBanner Banner { get; }

    protected override string Title => CharacterNameLocalizer.GetCharacterNameLocalized(Hero);

    int Hero => Banner.Record.pityItem.id;

    public string GetTimeIndex() => LimitedEventAPI.GetTimeKey(Banner.EventId);

    public override void Initialize(GachaView gachaView, int i, AnimatedToggle tab)
    {
        base.Initialize(gachaView, i, tab);
        tab.Add(new Node { Anchor = Anchor.BottomRight, Place = new(-30, -12), Size = new(130, 26) }
            .With(new Surface(static size => new TagFace(size)), _tabTimer));
    }

    public override void SetupTab(AnimatedToggle tab)
    {
        base.SetupTab(tab);
        CountDown(_tabTimer, "");
    }

    public override void OnSetup(int bannerParam)
    {
        Loom.Write(Title, Texts.General("convert_token_info", Item.GetItemNameOnly(Banner.Record.x1Cost), Title));
        Loom.ShowHeroes([.. new[] { Hero, SubHero }.Where(ConfigController.ConfigCharacter.HasRecord)]);
        _pity.Show(GachaManager.pitySystem,
            Texts.General("banner_merchant_pity_des", Tinted.Text(Title, Colour.Gold), Tinted.Text(Banner.Record.pityCount, Colour.Gold)));
        (_isShowingDragonForm, _swap.On) = (false, ConfigController.ConfigCharacterSkin.HasRecord(SecondForm + Hero));
        CountDown(txtTimer, Texts.General("banner_ends_in"));
    }

    public override void OnHide()
    {
        base.OnHide();
        txtTimer.StopTime();
    }

    public override void OnHideView() => _tabTimer.StopTime();

    public override List<Item> GetCost() => [Item.Currency(CurrencyType.GenericCoin, 0), GachaManager.x1GachaCost];

    public override List<Action?> GetAction() => [null, Banner.CanExchange ? ExchangePopup : null];

    public override void OnClickShowRate() => ShowRates(Banner.Rates);

    /// <summary>If the player has a part of the price, offers the missing amount.</summary>
    protected override bool IsEnough(bool isMany)
    {
        if (!IsOpen() || base.IsEnough(isMany)) return true;
        OfferMissing(isMany);
        return false;
    }

    protected override void Refuse(bool isMany)
    {
        if (!IsOpen())
        {
            FlashNoti.OnShow("limited_event_has_ended");
            View?.DisableBanner(Index);
        }
        else if (!OfferMissing(isMany)) Offer(new(ExchangeGachaCurrencyPopupParam.NotEnough));
    }

    static void Offer(ExchangeGachaCurrencyPopupParam exchange) => PopupController.instance.ShowPopup(exchange);

    bool OfferMissing(bool isMany)
    {
        if (Banner.OfferMissing(isMany, () => Pull(isMany)) is not { } exchange) return false;
        Offer(exchange);
        return true;
    }

    /// <summary>If the event ends while the popup is open, the prices stay those of the banner that has taken its place.</summary>
    void ExchangePopup() => Offer(Banner.OfferAny(() =>
    {
        if (On) View?.ShowPrices(this);
    }));

    void OnShowBannerInfo() => PopupController.instance.ShowPopup(HelpPopupParam.GeneralPopupParam("dozu_banner_info", Title));

    void OnSwapForm()
    {
        _isShowingDragonForm = !_isShowingDragonForm;
        Loom.Featured.SetupGraphic(_isShowingDragonForm ? SecondForm + Hero : Hero);
        Tweens.Kill(Loom.Featured);
        Loom.Featured.Alpha = 0;
        Loom.Featured.TweenAlpha(1, Timing.Panel.Seconds);
    }

    void CountDown(EventTimerCountdown timer, string prefix) => timer.StartTime(1, (float)TimerUtility.GetCurrentTime(GetTimeIndex()), prefix, null);
}
