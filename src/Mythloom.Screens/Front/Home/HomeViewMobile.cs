/*
 * Runs the home screen by joining the hero stage, the menu, the purses, the main quest card and
 * the hero selection. A view switch calls OnSetup, which fills everything and hides it, then
 * OnShowView, which plays the entrance; only when that ends do preloading, the tutorial and the
 * notices begin. OnHideView can cut the entrance short at any point. The switch's callback and the
 * middleware are each kept in a field and cleared when taken, so neither runs twice. While
 * enabled, the view also refreshes badges and amounts on events from quests, passes, live events
 * and popups.
 */
using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Growth;
using Mythloom.Screens.LimitedEvents;
using Mythloom.Screens.Shop;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Summon;
using Mythloom.Screens.Tasks;

namespace Mythloom.Screens.Home;

/// <summary>The home screen between runs: the selected hero, the buttons for all features, and the current main quest.</summary>
public sealed class HomeViewMobile : BaseView, IViewBackCallback
{
    readonly HomeStage _stage;
    readonly HomeMenu _menu;
    readonly HomePurses _purses = new();
    readonly MainQuestUIElement _mainQuestUIElement = new() { Anchor = Anchor.BottomLeft, Place = new(0, 154) };
    readonly SelectBackroundContainer selectBackroundContainer;
    readonly HomeViewAnimation motion;
    /// <summary>
    /// Set from outside before the home checks run, and taken once by ShowMiddleware.
    /// </summary>
    IUIMiddleware? _middleware;

    /// <summary>The callback of the view switch, kept until the entrance animation ends.</summary>
    Action? _shown;

    /// <param name="isLunarEvent">Adds the decoration for the lunar new year.</param>
    public HomeViewMobile(bool isLunarEvent = false)
    {
        Add(_stage = new(OnClickCharacter), _menu = new(OnClickSelectBackground), _mainQuestUIElement);
        Add(selectBackroundContainer = new(_stage.ShowHero, OnClickConfirmBackground, OnClickBack));
        Add(new Border(atTop: true, static width => new ValanceArt(width, 72)), _purses);
        Add(new AppearContentManager(HomeContents.All));
        var shield = Add(new PressShield());
        motion = isLunarEvent ? new HomeViewAnimationByLunarEvent(_menu, shield) : new HomeViewAnimation(_menu, shield);
    }

    public override void OnInit()
    {
        base.OnInit();
        // OnDisabled leaves this registration in place, so quest links reach the handler even
        // while this view is disabled.
        GotoQuestViewController.instance.RegisterValueChange(SingleGotoViewType.GOTO_VIEW, OnPlayModeHandle);
        SetupBackground();
    }

    public override void OnSetup()
    {
        // The selection may still be open from the last visit. Reading the saved hero again also
        // discards a preview that was not confirmed.
        selectBackroundContainer.On = false;
        SetupBackground();
        Refresh();
        _mainQuestUIElement.Setup(MainQuestAPI.GetCurrentQuest());
        _purses.Show();
        // Hides the menu and switches the shield on, so OnShowView has to follow or the menu stays
        // invisible and blocked.
        motion.OnSetup();
    }

    public override void OnShowView(Action? callBack)
    {
        _shown = callBack;
        _mainQuestUIElement.OnShow();
        motion.OnShow(() =>
        {
            ReportShown();
            // The callback may have switched the view.
            if (Active) OnHandleEndMotion();
        });
    }

    public override void OnHideView(Action callBack)
    {
        // Stop drops the animation's callback, so ReportShown has to run here for a switch that is
        // interrupted. After a finished entrance the field is already null and nothing is reported
        // again.
        motion.Stop();
        ReportShown();
        callBack();
    }

    public override void InsertViewMiddleWare(IUIMiddleware middleware) => _middleware = middleware;

    public override void OnBack()
    {
        // An open selection is closed first. Otherwise the quit gate is tried, but not while the
        // menu is animating.
        if (selectBackroundContainer.On) OnClickBack();
        else if (!motion.IsMoving) Gates.Quit.TryEnter();
    }

    public void OnBackFromHeroEnhance() => ViewController.instance.OnSwitchView(ViewIndex.HomeView);

    /// <inheritdoc cref="HomePurses.ShowOptional"/>
    public Vector2 OnShowOptionalCurrency(CurrencyType currencyType, int delta) => _purses.ShowOptional(currencyType, delta);

    /// <inheritdoc cref="HomePurses.CountUpOptional"/>
    public void UpdateOptinonalTicket(double arriving) => _purses.CountUpOptional(arriving);

    public void BumpOptionalCurrency() => _purses.BumpOptional();

    /// <summary>Follows a quest's link whose first number is a view.</summary>
    public void OnPlayModeHandle(List<int> param)
    {
        // Cases are tried from top to bottom, and a list that fits none goes to the gate of its
        // view, if there is one. The endless case needs exactly two numbers: a second number of 2
        // asks for stage 2 * STAGE_EACH_DIFF. The hero and event cases accept further numbers but
        // need at least the second.
        if (param is [(int)ViewIndex.SelectMapCampaignView, ..]) GotoViewUltility.TryGotoCampaign();
        else if (param is [(int)ViewIndex.PrepareEndlessView, int loops]) GotoViewUltility.TryGotoEndlessDiff(loops * DataEndlessModeAPI.STAGE_EACH_DIFF);
        else if (param is [(int)ViewIndex.HeroCollectionView, int hero, ..]) ShowHero(hero);
        else if (param is [(int)ViewIndex.GachaView, ..]) Gates.OfBanner(param).TryEnter(Gates.BannerOf(param));
        else if (param is [(int)ViewIndex.LimitedEventView, int idEvent, ..]) Gates.Event.TryEnter(new(idEvent));
        else Gates.OfView(param)?.TryEnter();
    }

    protected override void OnEnabled()
    {
        // Each handler added here has to be removed in OnDisabled, or a disabled screen would keep
        // refreshing and a second enabling would make it run twice.
        Texts.Changed += Refresh;
        LimitedEventAPI.EventEnded += OnEventEnded;
        QuestnAchievementController.OnResetDataDailyEvent += Refresh;
        WeeklyPassAPI.OnResetWeeklyPassEvent += OnNewWeek;
        PopupController.OnPopupIndexHideEvent.Add(OnPopupHidden);
    }

    protected override void OnDisabled()
    {
        Texts.Changed -= Refresh;
        LimitedEventAPI.EventEnded -= OnEventEnded;
        QuestnAchievementController.OnResetDataDailyEvent -= Refresh;
        WeeklyPassAPI.OnResetWeeklyPassEvent -= OnNewWeek;
        PopupController.OnPopupIndexHideEvent.Remove(OnPopupHidden);
    }

    static void RaiseBadges()
    {
        QuestBadges.RaiseAll();
        BeginnerBanner.RaiseBadge();
        ShopDay.RaiseBadges();
        // GetView may return null, in which case that view's badge is skipped.
        ViewController.instance.GetView<IAPShopView>(ViewIndex.IAPShopView)?.RaiseNewsBadge();
        ViewController.instance.GetView<LimitedEventView>(ViewIndex.LimitedEventView)?.RefreshBadges();
        ExpeditionBadge.Raise();
        HeroCollection.SetDirty();
        HeroCollection.ForceUpdateData();
    }

    void Refresh()
    {
        _menu.Refresh();
        RaiseBadges();
    }

    /// <summary>The weekly pass grants unclaimed rewards without a reward popup.</summary>
    void OnNewWeek()
    {
        _purses.CatchUp();
        RaiseBadges();
    }

    /// <summary>Updates the screen, because a popup may have granted rewards or completed a quest.</summary>
    void OnPopupHidden(PopupIndex popup)
    {
        if (popup is PopupIndex.WatchAdsPopup) _menu.Refresh();
        // The else belongs to this line only. Closing WatchAdsPopup therefore refreshes the menu
        // and the quest badges, while the two popups named here raise the full set, which already
        // includes the quest badges.
        if (popup is PopupIndex.AchievementPopup or PopupIndex.RewardPopup) RaiseBadges();
        else QuestBadges.RaiseAll();
        // Achievements grant rewards without a reward popup, so there is no coin animation.
        if (popup == PopupIndex.AchievementPopup) _purses.CatchUp();
        _mainQuestUIElement.ShowProgress();
    }

    void ReportShown()
    {
        var shown = _shown;
        // Cleared before the call, because the callback may switch the view and come back here
        // through OnHideView.
        _shown = null;
        shown?.Invoke();
    }

    void OnHandleEndMotion()
    {
        // Preparation waits until here so that its work does not fall into the entrance animation.
        PopupController.instance.GetPopup<SelectGameModePopup>(PopupIndex.SelectGameModePopup)?.Prepare();
        if (Gates.Event.IsOpen && ViewController.instance.GetView<LimitedEventView>(ViewIndex.LimitedEventView) is { } events)
            StartRoutine(events.PrepareTabs(1));
        if (Gates.Summon.IsOpen && new BeginnerBanner() is { IsOpen: true } banner) ResourceLoader.ReadAhead([], banner.TreasureHeroes).Forget();
        FillAhead();
        // Comes before the checks, which wait while a tutorial is running; a lesson started here
        // is thus not covered by a notice.
        CampaignLesson.InitCampaignTutorial(_menu.Play);
        StartRoutine(WhenNoPopupIsOpen(new HomeChecks(ShowMiddleware).Run));
    }

    /// <summary>Fills screens that would otherwise take a whole frame when they first open.</summary>
    void FillAhead()
    {
        // A closed gate or a missing view adds no step, so the list can be empty.
        List<Action> steps = [];
        if (Gates.Summon.IsOpen && ViewController.instance.GetView<GachaView>(ViewIndex.GachaView) is { } summons) steps.Add(() => summons.OnInit());
        if (Gates.DailyQuests.IsOpen && ViewController.instance.GetView<DailyQuestView>(ViewIndex.DailyQuestView) is { } quests)
            steps.AddRange(quests.StepsAhead());
        RunAhead([.. steps]);
    }

    void ShowMiddleware()
    {
        // Taken even when the view is no longer active, so an outdated middleware does not appear
        // on a later visit.
        var middleware = _middleware;
        _middleware = null;
        if (Active) middleware?.Active();
    }

    void OnEventEnded(int idEvent)
    {
        // The id is not used: the menu and badges are read again whichever event ended.
        Refresh();
        StartRoutine(WhenNoPopupIsOpen(HomeChecks.IEOnEventEnded));
    }

    /// <summary>Waits until no popup is open, because a notice would replace it or interrupt the next one.</summary>
    static IEnumerator<Wait> WhenNoPopupIsOpen(Action show)
    {
        // A missing popup controller fails the pattern too, so the wait goes on until one exists.
        yield return Wait.Until(static () => !TutorialManager.IsTutorialRunning && PopupController.instance is { TopPopup: null, IsClosing: false });
        show();
    }

    void SetupBackground()
    {
        // A saved 0 means no hero was chosen yet; the first hero is then written to the save, so
        // that later reads find a valid id.
        if (DataAPIController.GetData<int>(DataPath.CURRENT_SELECTED_MAIN_MENU_CHARACTER) == 0)
            DataAPIController.SetData(OwnedHeroes.FirstHero, DataPath.CURRENT_SELECTED_MAIN_MENU_CHARACTER);
        _stage.ShowHero(DataAPIController.GetData<int>(DataPath.CURRENT_SELECTED_MAIN_MENU_CHARACTER));
    }

    void ShowHero(int id)
    {
        // An id the collection does not know is ignored. The view passes itself along with the
        // hero.
        if (HeroCollection.QueryDataHero(id) is { } hero) Gates.Hero.TryEnter(new(hero, this));
    }

    void OnClickCharacter()
    {
        // The menu is off while a background hero is being selected, so clicks on the hero do not
        // open its screen then.
        if (_menu.On) ShowHero(_stage.idCharacter);
    }

    void OnClickSelectBackground()
    {
        _mainQuestUIElement.OnHide();
        // The selection opens only after the menu has faded out, starting with the hero now on the
        // stage.
        motion.OnHideModeContainer(() => selectBackroundContainer.OnShowView(_stage.idCharacter));
    }

    void OnClickConfirmBackground()
    {
        // Has to be saved before OnClickBack, which shows the saved hero again and would otherwise
        // undo the selection. The attack comes last so that it plays on the final figure.
        DataAPIController.SetData(selectBackroundContainer.idCharacter, DataPath.CURRENT_SELECTED_MAIN_MENU_CHARACTER);
        OnClickBack();
        _stage.PlayAttack();
    }

    void OnClickBack()
    {
        // Replaces a previewed hero with the saved one. After a confirmation both are the same and
        // the figure is not rebuilt.
        SetupBackground();
        selectBackroundContainer.OnHideView(() =>
        {
            _mainQuestUIElement.OnShow();
            motion.OnSetup();
            // No view switch is pending here, so there is no callback and the work that follows an
            // entrance is not repeated.
            motion.OnShow(null);
        });
    }
}
