using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Rewards;

/// <summary>
/// Shows rewards: heroes one by one, then all rewards or cards on a page, then the items of a run. A click anywhere continues.
/// It only displays; the rewards are granted elsewhere.
/// </summary>
public class RewardPopup : BasePopup
{
    const float CellSide = 192, SmallCells = .75f, HeroScale = 1.4f, ScrolledCards = .685f;

    /// <summary>Above this number of stacks, the cards scroll.</summary>
    const int MostStacks = 10;

    static readonly Vector2 CellStep = new(248, 292), CardStep = CardFace.FullSize + new Vector2(24, 62);

    readonly HeroRewardPopupElement heroShower = new() { Place = new(0, 20), Scale = Vector2.Zero };
    readonly Node rewardContainer = new() { Fill = true, On = false };
    readonly TitleRibbon header = new("", 66) { Place = new(0, 326) };
    readonly RewardPage<NamedRewardCell> rewardPreviewerContainer, worldItemContainer;
    readonly RewardPage<RewardCard> cardRewardContainer;
    readonly ScrollGrid<RewardCard> _manyCards;
    readonly LocalLabel hint =
        new(Theme.Type.Strong with { Size = 24 }, new(GameConfig.GENERAL_LOCALIZE_TABLE, "click_to_go_on")) { Place = new(0, -488), Wraps = false };
    readonly PanelTweening tween;
    RewardPopupParam _data = new([], []);
    int _currentHeroShown;
    bool _isAllowToSkip, _hasSkipped, _isShowingWorldItemReward;

    public RewardPopup()
    {
        Add(new PopupShade(.9f) { Clicked = OnAdvance });
        Add(new Surface(static _ => new HaloFace()) { Anchor = Anchor.Centre, Size = new HaloFace().Size, Place = new(0, 20), Blocks = false });
        Add(new Dust(160) { Size = new(1280), Place = new(0, 20), Blocks = false });
        var heroes = Add(new Node { Anchor = Anchor.Centre, Scale = new(HeroScale) });
        heroes.Add(heroShower);
        Add(rewardContainer);
        rewardContainer.Add(header);
        rewardContainer.Add(rewardPreviewerContainer = Page());
        rewardContainer.Add(worldItemContainer = Page());
        rewardContainer.Add(cardRewardContainer = new(static () => new(1), CardStep));
        rewardContainer.Add(_manyCards = new(CardStep * ScrolledCards, static () => new(ScrolledCards), (card, i) => card.Show(_data.cardReward![i]))
        {
            Anchor = Anchor.Centre, Place = new(14, -89), Size = new(1800, 702), MaxColumns = 7, Spacing = Vector2.Zero,
        });
        rewardContainer.Add(hint);
        tween = new(rewardContainer, rewardContainer);

        RewardPage<NamedRewardCell> Page() => new(() => new NamedRewardCell(CellSide) { Passed = OnAdvance, IsLit = true }, CellStep);
    }

    /// <summary>Raised on closing for each currency that was shown: amount, currency, and position in pixels, from where coins can fly.</summary>
    public static event Action<int, CurrencyType, Vector2>? Collected;

    public override bool ShowsOneAfterTheOther => true;

    /// <summary>For tutorials that point at a reward.</summary>
    public Node GetRewardElement(int elementIndex) => rewardPreviewerContainer.Cells[elementIndex];

    public override void OnSetup(IPopupParam? param)
    {
        _data = param as RewardPopupParam ?? new([], []);
        _isAllowToSkip = false;
        _hasSkipped = false;
        _currentHeroShown = 0;
        (rewardContainer.On, heroShower.On) = (false, false);
        header.Text = _data.headerLocalizedText.Length > 0 ? _data.headerLocalizedText : Texts.General("rewards");
        HeroRewardPopupElement.Prepare(_data.heroItem ?? [], HeroScale);
        ShowMainPage();
    }

    public override void OnShowPopup()
    {
        Tweens.Kill(this);
        Alpha = 0;
        this.TweenAlpha(1, .3).OnRealTime();
        StartRoutine(Play());
    }

    public override void OnHidePopup(Action callback)
    {
        StopRoutines();
        Tweens.Kill(this);
        tween.OnHide();
        this.TweenAlpha(0, Timing.Panel.Seconds).OnRealTime().OnCompleted(() =>
        {
            On = false;
            callback();
        });
    }

    public override void OnBack() => OnAdvance();

    public override void Hide()
    {
        _isAllowToSkip = false;
        foreach (var type in (ReadOnlySpan<CurrencyType>)[CurrencyType.Diamonds, CurrencyType.PhoenixFeather, CurrencyType.Energy])
        {
            var items = _data.listReward.OfType<Item>().Where(item => item.CompareKind(Item.Currency(type, 0)));
            int sum = AmountMath.Total(items.Select(static item => item.amount));
            if (sum != 0) Collected?.Invoke(sum, type, rewardContainer.ScreenPlace);
        }
        PopupController.instance.HidePopup(index, _data.onClose);
    }

    /// <summary>Continues on a click: skips the remaining heroes, shows the next page, or closes.</summary>
    public void OnAdvance()
    {
        if (!_isAllowToSkip) return;
        _isAllowToSkip = false;
        _hasSkipped = true;
        if (!rewardContainer.On) return;
        if (_isShowingWorldItemReward || _data.worldItem.Count == 0)
        {
            Hide();
            return;
        }
        ShowWorldItems();
        ShowPage();
    }

    protected override void Release() => _data = new([], []);

    IEnumerator<Wait> Play()
    {
        var heroes = _data.heroItem ?? [];
        _isAllowToSkip = heroes.Count > 2;
        while (_currentHeroShown < heroes.Count && !(_hasSkipped && _currentHeroShown > 0))
        {
            heroShower.On = true;
            yield return heroShower.StartRoutine(heroShower.Init(heroes[_currentHeroShown]));
            _currentHeroShown++;
            yield return Wait.RealSeconds(.5);
            heroShower.On = false;
        }
        _isAllowToSkip = false;
        if (_data.listReward.Count == 0 && _data.worldItem.Count == 0 && _data.cardReward is not { Count: > 0 })
        {
            Hide();
            yield break;
        }
        rewardContainer.On = true;
        ShowPage();
    }

    /// <summary>Accepts clicks only once the page is complete, so that it cannot be closed unseen.</summary>
    void ShowPage()
    {
        hint.Alpha = 0;
        tween.OnShow();
        Tweens.Kill(hint);
        Tweens.Call(.5, () =>
        {
            _isAllowToSkip = true;
            hint.TweenAlpha(1, .2).OnRealTime();
        }).For(hint).OnRealTime();
    }

    void ShowMainPage()
    {
        _isShowingWorldItemReward = false;
        rewardPreviewerContainer.On = false;
        worldItemContainer.On = false;
        cardRewardContainer.On = false;
        _manyCards.On = _data.cardReward is { Count: > MostStacks };
        if (_data.cardReward is { Count: > 0 } cards)
        {
            if (_manyCards.On) _manyCards.Show(cards.Count);
            else cardRewardContainer.Show(cards.Count, 5, .7f, (card, i) => card.Show(cards[i]));
        }
        else if (_data.listReward.Count == 0)
        {
            ShowWorldItems();
        }
        else
        {
            Show(rewardPreviewerContainer, _data.listReward);
        }
    }

    void ShowWorldItems()
    {
        rewardPreviewerContainer.On = false;
        _isShowingWorldItemReward = true;
        Show(worldItemContainer, _data.worldItem);
    }

    static void Show(RewardPage<NamedRewardCell> page, List<IRewardShower> rewards)
    {
        int count = rewards.Count, rows = Math.Min(count / 9, 2) + 1, columns = count <= 8 ? 4 : (count + rows - 1) / rows;
        page.Show(count, columns, count <= 8 ? 1 : SmallCells, (cell, i) => cell.Present(rewards[i]));
    }
}
