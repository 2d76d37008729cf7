using Mythloom.Game.App;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Challenges;
using Mythloom.Screens.Dialogue;
using Mythloom.Screens.Endless;
using Mythloom.Screens.Goods;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Island;
using Mythloom.Screens.Mirages;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Summon;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>The full-screen views of a run. They are removed with the scene.</summary>
public sealed class RunViews : Node, IIngameViews
{
    /// <summary>Darkness of the views for rewards, which follow each other.</summary>
    const float Darkness = .5f;

    readonly ViewSwitcher _switcher;
    readonly Node _home;

    /// <summary>Keeps the stage dark while one dark view replaces another.</summary>
    readonly PopupShade _night = new(Darkness) { On = false };

    public RunViews(BattleStage boards, PlayerDeckControllerNew? hand = null)
    {
        // New views have to be registered here.
        ViewResourceCollection views = new()
        {
            { ViewIndex.StageEventSelectingView, () => new StageEventView(boards) },
            { ViewIndex.CampaignModeOverView, () => new CampaignModeOverView(boards) },
            { ViewIndex.MapSelectingView, () => new MapSelectingUIContainer() },
            { ViewIndex.OpenTreasureView, () => new OpenTreasureView() },
            { ViewIndex.MirageClearedView, () => new MirageClearedView() },
            { ViewIndex.ChallengeModeOverView, () => new ChallengeModeOverView(boards) },
            { ViewIndex.CardRewardView, () => new CardRewardView() },
            { ViewIndex.EndLoopRewardView, () => new EndLoopRewardView() },
            { ViewIndex.EndlessGachaView, () => new EndlessGachaUIContainer() },
            { ViewIndex.GachaResultView, () => new GachaResultView() },
            { ViewIndex.EnhanceMonsterPassiveView, () => new EnhanceMonsterPassiveView() },
            { ViewIndex.MerchantShopView, () => new MerchantShopView(boards) },
            { ViewIndex.SelectAdditionalSkillView, () => new SelectAdditionalSkillView() },
            { ViewIndex.SelectGodPassiveView, () => new SelectGodPassiveView() },
            { ViewIndex.BlackSmithView, () => new BlackSmithView() },
            { ViewIndex.UniqueRelicCraftingView, () => new UniqueRelicCraftingView() },
            { ViewIndex.UniqueRelicCraftingViewWukong, () => new UniqueRelicCraftingView() },
            { ViewIndex.CombatView, () => new CombatView(boards, hand) },
        };
        Fill = true;
        _home = Add(new Node { Fill = true });
        _home.Add(_night);
        _switcher = new(() => views, view => _home.Add(view)) { Leaving = KeepDark };
        Add(_switcher.Shield);
    }

    public BaseView? currentView => _switcher.Current;

    public ViewIndex currentViewIndex => currentView?.index ?? ViewIndex.EmptyView;

    public bool IsSwitching => _switcher.IsSwitching;

    /// <summary>Raised with each view that becomes the current one.</summary>
    public GameEvent<BaseView> OnSwitchNewView => _switcher.Switched;

    public void InitView(ViewParam param) => _switcher.Init(param);

    /// <summary>Puts something in front of the darkened stage, and behind the views.</summary>
    public void AddBehindViews(Node node) => _home.Insert(node, 1);

    [Command("init-ingame-view")]
    public void ReinitView(ViewIndex viewIndex) => _switcher.Get(viewIndex)?.OnInit();

    public void OnSwitchView(ViewIndex index, Action? callBack = null) => _switcher.Switch(index, InThisRun(callBack), null);

    public void OnSwitchView(ViewParam param, Action? callBack = null) => _switcher.Switch(param.View, callBack, param);

    public void Close(Action callBack) => _switcher.Close(callBack);

    public T? GetView<T>(ViewIndex index) where T : class => _switcher.Get(index) as T;

    /// <summary>What follows a choice is left out if the run ends before the choice has closed, because the run's record is gone then.</summary>
    static Action? InThisRun(Action? then) => then != null && BaseGameplayMode.instance is { IsOver: false } run ? run.InThisRun(then) : then;

    void KeepDark(BaseView next)
    {
        _night.On = IsDark(currentView) && IsDark(next);
        foreach (var view in (ReadOnlySpan<BaseView?>)[currentView, next])
            if (view is FadingView fading)
                fading.HasNight = !_night.On;

        static bool IsDark(BaseView? view) => view is FadingView { Darkness: Darkness };
    }
}
