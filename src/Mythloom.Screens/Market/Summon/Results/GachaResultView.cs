using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Save;
using Mythloom.Screens.Account;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>Shows the results of a summon: deals them, lets the player reveal them, converts duplicates, and offers to summon again.</summary>
public sealed class GachaResultView : BaseView, IViewWith<GachaResultViewData>
{
    const int Columns = 5;
    const double DelayBetweenRs = .05, TotalDelay = .6, DelayBetweenReveals = .11, PauseBeforeReveal = 1;

    static readonly Vector2 Step = new(290, 400), Middle = new(0, 30), DealOrigin = new(0, -520);

    readonly GachaResultViewAnimate _animate = new();
    readonly Node container = new() { Anchor = Anchor.Centre, Place = Middle };
    readonly List<GachaResultElement> _resultElements = [];
    readonly GachaResultPoolManager _poolManager;
    readonly PullButtons _buttons;

    /// <summary>Like the button that skips, it stands where no price follows, so that who clicks on does not summon again.</summary>
    readonly TextButton _revealAll = new("", isCall: true) { Name = "Reveal all", Anchor = Anchor.BottomRight, Place = new(-36, 32), Size = new(400, 92) };

    /// <summary>Placed away from the currencies, whose tooltip would cover a result.</summary>
    readonly TextButton _skip = new("", icon: MaterialIconKind.SkipNext) { Name = "Skip", Anchor = Anchor.BottomLeft, Place = new(36, 38) };

    readonly ViewHeader _header;
    readonly CustomResourceUIHeader currencyUI = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-160, -40) };
    readonly CurrencyUIHeader ticketUI = new() { Name = "Tickets", Anchor = Anchor.TopRight, Pivot = Anchor.Centre };
    ResultSpotlight? _spotlight;
    GachaResultViewData? _viewData;
    int revealedCount, convertCount;
    bool _isSkipping;

    public GachaResultView()
    {
        canTransitionToSelf = true;
        _poolManager = new(this, container);
        _revealAll.Clicked = OnClickRevealAll;
        _skip.Clicked = Skip;
        ticketUI.Place = new(-160 - CurrencyUIHeader.Step, -40);
        Add(new Hall(), _animate, container, _revealAll, new CameraShakerManager(container));
        Add(_buttons = new PullButtons(OnClickGachaX1, OnClickGachaX10) { Anchor = Anchor.Centre, Place = new(0, -462) });
        Add(_header = new ViewHeader(OnClickBack).With(currencyUI, ticketUI), _skip);
    }

    public override bool IsIgnoreByStack => true;

    public override bool TakesEscape => true;

    /// <summary>Time scale while the results are shown.</summary>
    public int speed { get; set; } = 1;

    /// <summary>Reveals all cards as soon as they are dealt.</summary>
    public bool isAutoReveal { get; set; }

    /// <summary>Whether all results have been revealed and converted.</summary>
    public bool IsDone { get; private set; } = true;

    IGachaManager Banner => _viewData!.Manager;

    public void OnSetup(GachaResultViewData param)
    {
        Clear();
        _viewData = param;
        foreach (var result in _viewData.ResultData)
        {
            if (_poolManager.GetElement(result.item.itemType) is not { } card) continue;
            card.Name = $"Result {_resultElements.Count}";
            _resultElements.Add(card);
            card.Setup(result);
        }
        Arrange();
        revealedCount = 0;
        convertCount = _resultElements.Count;
        IsDone = false;
        _isSkipping = false;
        container.Blocks = false;
        _revealAll.On = false;
        _buttons.On = false;
        _header.On = false;
        _skip.On = true;
        (_revealAll.Caption.Text, _skip.Caption.Text) = (Texts.General(convertCount > 1 ? "reveal_all" : "reveal_one"), Texts.General("skip"));
    }

    public override void OnShowView(Action? callBack)
    {
        StartRoutine(Deal(isArriving: true));
        callBack?.Invoke();
    }

    public override void OnReopen(Action? callBack)
    {
        StartRoutine(Deal(isArriving: false));
        callBack?.Invoke();
    }

    public override void OnHideView(Action callBack)
    {
        Clear();
        Clock.TimeScale = 1;
        callBack();
    }

    /// <summary>The first Escape skips the animations, the second one leaves.</summary>
    public override void OnBack()
    {
        if (IsDone) OnClickBack();
        else Skip();
    }

    /// <summary>Plays a sound of the cards, unless they are being skipped.</summary>
    internal void Play(string cue)
    {
        if (!_isSkipping) Sounds.Play(cue);
    }

    internal void OnRevealBegun(GachaResultElement card)
    {
        if (_resultElements.TrueForAll(static other => other.IsRevealed)) _revealAll.On = false;
        if (_isSkipping) return;
        Play("page_turn");
        if (card.Rarity >= ItemRarity.Epic) CameraShake.Trigger(.35f, card.Rarity == ItemRarity.Legendary ? 14 : 7, 30);
        if (card.Rarity == ItemRarity.Legendary) PauseForSpecialResult(card);
        if (!ResultSpotlight.IsWorthy(card)) return;
        if (_spotlight is null) Insert(_spotlight = new(), _skip.Order);
        _spotlight.Enqueue(card);
    }

    internal void OnFinishReveal()
    {
        if (++revealedCount == _resultElements.Count && !_isSkipping) StartRoutine(OnFinishedReveal());
    }

    internal void OnFinishReveal(GachaHeroResultElement element)
    {
        if (revealedCount + 1 < _resultElements.Count) element.AutoConvertHero();
        OnFinishReveal();
    }

    internal void OnFinishConvert()
    {
        if (--convertCount == 0) OnFinishedConvert();
    }

    /// <summary>After a Legendary hero, asks the player for a rating on his next visit to the home screen.</summary>
    static void CheckShowRateUs()
    {
        if (!RateUsPopup.HasDatelyRateUsDone && GachaManager.IsMaxCurrentTierLargerOrEqual((int)CharacterTier.Legendary, isReset: true))
            DataAPIController.SetData(true, DataPath.CACHE_BOOL_FLAG, nameof(PopupIndex.RateUsPopup));
    }

    /// <summary>Five cards per row, or more if there would be over two rows. A single row is larger.</summary>
    void Arrange()
    {
        int count = _resultElements.Count, columns = Math.Max(Columns, (int)Math.Ceiling(Math.Sqrt(count * Columns / 2.0)));
        int rows = (count + columns - 1) / columns;
        float scale = count == 1 ? 1.7f : rows == 1 ? 1.2f : Math.Min(2f / Math.Max(rows, 2), (Columns + 1f) / columns);
        foreach (var (i, card) in _resultElements.Index())
        {
            int row = i / columns, inRow = Math.Min(columns, count - row * columns);
            (card.Scale, card.Place) = (new(scale), scale * Step * new Vector2(i % columns - (inRow - 1) / 2f, (rows - 1) / 2f - row));
        }
    }

    IEnumerator<Wait> Deal(bool isArriving)
    {
        Clock.TimeScale = speed;
        yield return _animate.Play(_viewData!.GachaViewData is { BannerType: GachaBannerType.PackBanner, ID: int pack } ? pack : 0, isArriving);
        foreach (var card in _resultElements)
        {
            Play("card_draw");
            card.Show(DealOrigin - card.Place);
            yield return Wait.Seconds(DelayBetweenRs);
        }
        yield return Wait.Seconds(TotalDelay);
        (container.Blocks, _revealAll.On) = (true, true);
        _revealAll.Arrive();
        if (_resultElements.Count == 0) OnFinishedConvert();
        else if (isAutoReveal) OnClickRevealAll();
    }

    void OnClickRevealAll()
    {
        _revealAll.On = false;
        StartRoutine(RevealInTurn());
    }

    /// <summary>Reveals the cards one after the other. Waits while the view is paused for a special result.</summary>
    IEnumerator<Wait> RevealInTurn()
    {
        foreach (var card in _resultElements.Where(static card => !card.IsRevealed))
        {
            card.Reveal();
            yield return Wait.Seconds(DelayBetweenReveals);
            yield return Wait.Until(IsUnpaused);
        }
    }

    IEnumerator<Wait> OnFinishedReveal()
    {
        yield return Wait.Until(IsUnpaused);
        foreach (var card in _resultElements) card.Convert();
    }

    bool IsUnpaused() => _spotlight is not { On: true } && Clock.Time >= _animate.StillUntil;

    /// <summary>Stops the wheels and darkens all other cards for a second.</summary>
    void PauseForSpecialResult(GachaResultElement legendary)
    {
        _animate.StillUntil = Clock.Time + PauseBeforeReveal;
        foreach (var card in _resultElements)
        {
            card.TweenAlpha(card == legendary ? 1 : .22f, Timing.Hover.Seconds).For(container);
            card.TweenAlpha(1, Timing.Slide.Seconds).Delay(PauseBeforeReveal).For(container);
        }
    }

    /// <summary>Finishes the animations of all cards.</summary>
    void Skip()
    {
        if (IsDone) return;
        _isSkipping = true;
        StopPlaying();
        foreach (var card in _resultElements)
        {
            card.Alpha = 1;
            card.Reveal();
            card.Finish();
            card.Convert();
            card.Finish();
        }
        if (!IsDone) OnFinishedConvert();
    }

    void OnFinishedConvert()
    {
        Clock.TimeScale = 1;
        CheckShowRateUs();
        IsDone = true;
        container.Blocks = true;
        _skip.On = false;
        _revealAll.On = false;
        _header.On = true;
        _header.Title = Texts.General("gacha");
        _header.SlideIn(new(0, 20));
        (currencyUI.On, ticketUI.On) = (!Banner.IsLimitPull, false);
        if (Banner.IsLimitPull) return;

        _buttons.Appear(Banner);
        currencyUI.Set(Banner.GachaManager.x1GachaCost);
        bool takesTickets = Banner.PriceOf(false).First.id == (int)CurrencyType.PremiumSummonTicket;
        ticketUI.On = takesTickets || _viewData!.GachaViewData.BannerType == GachaBannerType.LimitedBanner;
        ticketUI.More = takesTickets ? WatchAdsMoreTicket : null;
        ticketUI.Init(takesTickets ? CurrencyType.PremiumSummonTicket : CurrencyType.GenericCoin);
    }

    void OnClickGachaX1() => SummonAgain(Banner.IsEnoughToSummonx1(), Banner.OnGacha1Time);

    void OnClickGachaX10() => SummonAgain(Banner.IsEnoughToSummonx10(), Banner.OnGacha10Time);

    /// <summary>Summons again if the player can pay; otherwise shows a message, unless the banner has opened a popup with an offer.</summary>
    static void SummonAgain(bool isEnough, Action summon)
    {
        if (isEnough) summon();
        else if (PopupController.instance.TopPopup is null) FlashNoti.OnShow("not_enough_card_pack");
    }

    void WatchAdsMoreTicket() => PopupController.instance.ShowPopup(new GetTicketSummonPopupParam(ticketUI));

    void OnClickBack()
    {
        if (_viewData!.IsInRun) Banner.OnBackFromGachaResult();
        else ViewController.instance.OnPreviousView(Banner.OnBackFromGachaResult, _viewData.GachaViewData);
    }

    void StopPlaying()
    {
        StopRoutines();
        Tweens.Kill(container);
        _spotlight?.Stop();
        _animate.Finish();
        _animate.StillUntil = 0;
    }

    void Clear()
    {
        StopPlaying();
        foreach (var card in _resultElements) _poolManager.Despawn(card);
        _resultElements.Clear();
    }
}
