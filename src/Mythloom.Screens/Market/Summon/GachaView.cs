using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The summon screen. It shows one banner at a time, with tabs, currencies and buttons that all banners share.</summary>
public sealed class GachaView : BaseView, IViewWith<GachaViewData>
{
    const float TabWidth = 300;

    readonly ViewHeader _header;
    readonly Node _banners = new() { Fill = true };
    readonly Tabs _tabs = new(TabWidth, isColumn: true) { Anchor = Anchor.Centre, Pivot = Anchor.TopLeft, Place = new(-930, 410) };
    readonly PullButtons _buttons;
    readonly List<CustomResourceUIHeader> _resourceUIHeaders = [];
    readonly List<GachaBannerContainer> bannerContainers = [];
    readonly TimerCountdown timerCooldown = new(Theme.Type.Carved(30)) { Anchor = Anchor.Bottom, Pivot = Anchor.Top, Place = new(0, -8), Wraps = false };
    readonly NewsMark _giftDot = new() { Anchor = Anchor.TopRight };
    GachaBannerContainer? _current;
    GachaViewData _viewData = new(GachaBannerType.Beginner, 0);

    public GachaView()
    {
        Add(new Hall(), _banners, _tabs);
        Add(_buttons = new PullButtons(OnClickGacha1Time, OnClickGacha10Time) { Anchor = Anchor.Centre, Place = new(170, -462) });
        Add(new RoundButton(MaterialIconKind.Gift, 58, Colour.Deed) { Name = "Gift", Anchor = Anchor.Centre, Place = new(-780, -400), Clicked = ClickWatchAds }
            .With(timerCooldown, _giftDot));
        Add(_header = new ViewHeader(OnClickBack));
        _tabs.Changed = OnSwapTab;
    }

    /// <summary>Creates the banners, at the latest when the screen is first opened.</summary>
    public override void OnInit()
    {
        if (isInitialized) return;
        base.OnInit();
        bannerContainers.AddRange(
        [
            new GachaBeginnerBannerContainer(), new GachaLimitedBannerContainer(EventType.RaCharacter, 2),
            new GachaLimitedBannerContainer(EventType.NuwaCharacter, 3), new GachaPremiumBannerContainer(), new GachaCardPackBannerContainer(),
            new GachaSpecialBannerContainer(),
        ]);
        foreach (var (i, banner) in bannerContainers.Index()) _banners.Add(banner).Initialize(this, i, _tabs.AddTab("", banner.Sign));
    }

    public override void OnSetup() => OnSetup(new GachaViewData(GachaBannerType.Beginner, 0));

    /// <summary>Stays on the banner that was open.</summary>
    public override void OnComeBack() => OnSetup(_current?.ViewData ?? _viewData);

    public void OnSetup(GachaViewData param)
    {
        _viewData = param;
        OnInit();
        _header.Title = Texts.General("gacha");
        SetCooldownFreeAds();
        InitToggle();
        var open = bannerContainers.FindAll(static banner => banner.IsOpen());
        var ofType = open.FindAll(banner => banner.Type == _viewData.BannerType);
        _tabs.Select((ofType.Find(banner => banner.ViewData == _viewData) ?? ofType.FirstOrDefault() ?? open[0]).Index);
    }

    public override void OnHideView(Action callBack)
    {
        timerCooldown.StopTime();
        _current?.OnHide();
        foreach (var banner in bannerContainers) banner.OnHideView();
        callBack();
    }

    public void OnSwapTab(int index)
    {
        if (index >= bannerContainers.Count) return;
        _current?.OnHide();
        _current = bannerContainers[index];
        _current.OnSetup(_viewData.BannerType == _current.Type ? _viewData.ID : -1);
        _current.OnShow();
    }

    /// <summary>Shows another pack on the card pack banner.</summary>
    public void OnReloadTab(int currentPackId)
    {
        if (_current is not GachaCardPackBannerContainer packs) return;
        _viewData = new(GachaBannerType.PackBanner, currentPackId);
        OnSwapTab(packs.Index);
    }

    /// <summary>Called when a banner has ended. If it was visible, the first available one replaces it.</summary>
    public void DisableBanner(int bannerIndex)
    {
        InitToggle();
        if (Active && _current?.Index == bannerIndex) _tabs.Select(bannerContainers.FindIndex(static banner => banner.IsOpen()));
    }

    /// <summary>Shows the currencies of the banner, and its summon buttons if there is anything to summon.</summary>
    internal void ShowPrices(GachaBannerContainer banner)
    {
        SetCost(banner.GetCost(), banner.GetAction());
        _buttons.On = false;
        if (banner.HasPulls) _buttons.Appear(banner, Timing.Panel.Seconds);
    }

    protected override void OnEnabled()
    {
        AdsController.OnWatchAdsToGetTicketResultEvent += OnFreeSummonChanged;
        LimitedEventAPI.EventEnded += OnEventEnded;
    }

    protected override void OnDisabled()
    {
        AdsController.OnWatchAdsToGetTicketResultEvent -= OnFreeSummonChanged;
        LimitedEventAPI.EventEnded -= OnEventEnded;
    }

    static void ClickWatchAds() => PopupController.instance.ShowPopup(new WatchAdsPopupParam());

    static void OnClickBack() => ViewController.instance.OnPreviousView();

    void OnClickGacha1Time() => _current?.OnClickGacha1Time();

    void OnClickGacha10Time() => _current?.OnClickGacha10Time();

    void InitToggle()
    {
        foreach (var banner in bannerContainers)
        {
            _tabs.SetShown(banner.Index, banner.IsOpen());
            if (banner.IsOpen()) banner.SetupTab(_tabs[banner.Index]);
        }
    }

    void SetCost(List<Item> listCost, List<Action?> listACtion)
    {
        foreach (var (i, purse) in _resourceUIHeaders.Use(listCost.Count, () => Add(new CustomResourceUIHeader { Anchor = Anchor.TopRight })))
        {
            (purse.Pivot, purse.Place) = (Anchor.Centre, new(-160 - (listCost.Count - 1 - i) * CurrencyUIHeader.Step, -40));
            purse.Set(listCost[i], listACtion.ElementAtOrDefault(i));
        }
    }

    void SetCooldownFreeAds()
    {
        timerCooldown.StopTime();
        _giftDot.On = false;
        if (AdsController.instance.HaveAnyTimeRequestAdsRest(false)) ShowFree();
        else TimerUtility.DailyCounting(timerCooldown, onComplete: ShowFree);

        void ShowFree() => (timerCooldown.Text, _giftDot.On) = (Texts.General("free"), true);
    }

    void OnFreeSummonChanged(AdsResultType result) => SetCooldownFreeAds();

    void OnEventEnded(int idEvent) => DisableBanner(_current?.IsOpen() == false ? _current.Index : -1);
}
