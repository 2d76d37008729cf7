using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Quests;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.LimitedEvents;

/// <param name="Event">The event whose tab is opened.</param>
public sealed record LimitedEventParam(int Event) : ViewParam<LimitedEventParam>(ViewIndex.LimitedEventView);

/// <summary>
/// The running events, with a tab for each of their screens and the remaining time. It also updates the dot of the event button on the home screen.
/// Open it with an event's id to select the first tab of that event.
/// </summary>
public sealed class LimitedEventView : BaseView, IViewWith<LimitedEventParam>
{
    const float TabWidth = 296;
    const double PrepareInterval = .4;

    /// <summary>The settings that store whether a tab was visited.</summary>
    public static readonly string[] EVENT_TAB_KEY =
    [
        "visit_egypt_rune_quest", "visit_egypt_battle_pass", "visit_nuwa_quest", "visit_nuwa_pass", "visit_celestial_quarry_event", "visit_quarry_event_pass",
    ];

    static readonly NotiType[] Topics =
    [
        NotiType.LimitedPassEventRewardNoti, NotiType.LimitedPassMissionNoti, NotiType.LimitedHeroEventQuestRewardNoti,
        NotiType.LimitedHeroEventStackRewardNoti, NotiType.LimitedEventPassRewardNotiByMiniGame, NotiType.LimitedEventPassMissionNotiByMiniGame,
    ];

    readonly IReadOnlyList<Func<LimitedEventContainer>> _templates;
    readonly List<LimitedEventContainer> _eventContainer = [];
    readonly HashSet<LimitedEventContainer> _prepared = [];
    readonly List<Badge> _newMarks = [];
    readonly List<IDisposable> _listening = [];
    readonly Node eventContainer = new() { Fill = true };
    readonly Tabs _tabs = new(TabWidth, isColumn: false) { Anchor = Anchor.Top, Place = new(0, -94) };
    readonly EventTimerCountdown txtTimer = new(Theme.Type.Strong with { Size = 26 })
    {
        Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -38), Wraps = false,
    };

    readonly CustomResourceUIHeader _purse = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-250, -40), On = false };
    readonly ViewHeader _header;
    readonly RoundButton btnInfo;
    LimitedEventContainer? _current;

    public LimitedEventView(IReadOnlyList<Func<LimitedEventContainer>> templates)
    {
        _templates = templates;
        openAudio = "page_turn";
        canTransitionToSelf = true;
        btnInfo = new(MaterialIconKind.Help, 28)
        {
            Name = "Event info", Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-56, -42), Clicked = OnClickInfo, On = false,
        };
        Add(new Hall(), eventContainer, _header = new(OnClickHide), _tabs, txtTimer, _purse, btnInfo);
        _tabs.Changed = OnSwapTab;
    }

    [UnusedByGame]
    public IReadOnlyList<LimitedEventContainer> Containers => _eventContainer;

    public override void OnInit()
    {
        InitAsync().Forget();
        OnEventInitialized();
    }

    /// <summary>Creates the tabs once, and only if an event is running.</summary>
    public System.Threading.Tasks.Task InitAsync()
    {
        if (!isInitialized && !LimitedEventAPI.CURRENT_EVENT.Values.All(LimitedEventAPI.IsEventEnded)) BuildTabs();
        return System.Threading.Tasks.Task.CompletedTask;
    }

    public void OnEventInitialized()
    {
        HideCurrentTab();
        foreach (var tab in _eventContainer.Where(static tab => !tab.HasEnded)) tab.EventDataInitialized();
        RefreshBadges();
    }

    public void OnSetup(LimitedEventParam param)
    {
        WriteHead();
        if (!OnClickTabByIdEvent(param.Event)) OnSetup();
    }

    public override void OnSetup()
    {
        int first = WriteHead();
        if (first >= 0) SelectTab(first);
        else HideCurrentTab();
    }

    public override void OnReopen(Action? callBack)
    {
        callBack?.Invoke();
    }

    /// <summary>Loads, creates and paints the first running tabs and the header in advance, each step in a frame of its own.</summary>
    public IEnumerator<Wait> PrepareTabs(int count)
    {
        if (Artworks.OnDemand) yield break;
        foreach (var tab in _eventContainer.Where(static tab => !tab.HasEnded).Take(count).Except(_prepared))
        {
            var reading = tab.ReadAhead();
            yield return Wait.RealSeconds(PrepareInterval);
            yield return Wait.Until(() => reading.IsCompleted);
            if (tab.HasEnded || !_prepared.Add(tab)) continue;
            tab.Prepare();
            yield return Wait.RealSeconds(PrepareInterval);
            if (!tab.HasEnded && !tab.On) Artworks.Prepare(tab);
        }
        yield return Wait.RealSeconds(PrepareInterval);
        if (Active) yield break;
        WriteHead();
        yield return Wait.NextFrame;
        Artworks.Prepare(this);
    }

    public override void OnBack() => OnClickHide();

    /// <summary>Shows the tabs whose countdown is running and returns the index of the first one; -1 for none.</summary>
    public int InitializeToggleIndex()
    {
        foreach (var (i, tab) in _eventContainer.Index())
        {
            _tabs.SetShown(i, tab.GetTimeIndex != "");
            if (tab.GetTimeIndex != "") _tabs[i].Caption = tab.TabEventName();
        }
        RefreshBadges();
        return _eventContainer.FindIndex(static tab => tab.GetTimeIndex != "");
    }

    public void SelectTab(int index) => _tabs.Select(index);

    [UnusedByGame]
    public int GetState(int idx) => _eventContainer[idx].GetNotificationState();

    /// <summary>Updates the dots of all tabs and of the event button on the home screen. Tabs call it after a claim.</summary>
    public void RefreshBadges()
    {
        int[] states = [.. _eventContainer.Select(static tab => tab.GetNotificationState())];
        foreach (var (i, state) in states.Index())
            (_tabs[i].HasDot, _newMarks[i].On) = (state == LimitedEventContainer.RewardWaits, state == LimitedEventContainer.IsNew);
        DataNotiTrigger.TriggerEventData(NotiType.LimitedEventClaimNoti, Array.IndexOf(states, LimitedEventContainer.RewardWaits) >= 0);
        DataNotiTrigger.TriggerEventData(NotiType.LimitedEventNoti, Array.Exists(states, static state => state != LimitedEventContainer.NothingWaits));
    }

    /// <returns>False if the event has no running tab.</returns>
    public bool OnClickTabByIdEvent(int idEvent)
    {
        int index = _eventContainer.FindIndex(tab => !tab.HasEnded && tab.GetEventID() == idEvent);
        if (index >= 0) SelectTab(index);
        return index >= 0;
    }

    /// <summary>Follows a quest's link to a rune: in the visible event, or else in the first one that has runes.</summary>
    public void GoToQuestStack(List<int> numbers)
    {
        if (!Active || numbers is not [int rune, ..]) return;
        var runes = _eventContainer.OfType<AztecEventContainer>().Where(static tab => !tab.HasEnded).MaxBy(tab => tab.eventType == _current?.eventType);
        if (runes is null) return;
        SelectTab(_eventContainer.IndexOf(runes));
        runes.OnManuallySwapQuestIndex(rune);
    }

    public void OnClickInfo() => _current?.ShowInfo();

    public void OnClickHide()
    {
        ViewController.instance.OnSwitchView(ViewIndex.HomeView);
        HideCurrentTab();
    }

    /// <summary>Closes the view, because the home screen grants the remaining rewards.</summary>
    public void OnEndEvent(int idEvent) => OnClickHide();

    protected override void OnEnabled()
    {
        LimitedEventAPI.EventEnded += OnEndEvent;
        EventDailyLoginAPI.EventEnded += OnEndEvent;
        QuestnAchievementController.OnResetDataDailyEvent += OnNewDay;
        PopupController.OnPopupIndexHideEvent.Add(OnPopupHidden);
        TimerUtility.ON_RESUME.Add(OnResume);
        StartRoutine(PrepareTabs(_eventContainer.Count));
    }

    protected override void OnDisabled()
    {
        LimitedEventAPI.EventEnded -= OnEndEvent;
        EventDailyLoginAPI.EventEnded -= OnEndEvent;
        QuestnAchievementController.OnResetDataDailyEvent -= OnNewDay;
        PopupController.OnPopupIndexHideEvent.Remove(OnPopupHidden);
        TimerUtility.ON_RESUME.Remove(OnResume);
        txtTimer.StopTime();
    }

    protected override void OnDestroyed() => _listening.ForEach(static handle => handle.Dispose());

    void BuildTabs()
    {
        isInitialized = true;
        GotoQuestViewController.instance.RegisterValueChange(SingleGotoViewType.COMPLETE_EVENT_QUESTS_STACK, GoToQuestStack);
        foreach (var (i, make) in _templates.Index())
        {
            var tab = eventContainer.Add(make());
            _eventContainer.Add(tab);
            _newMarks.Add(new(Texts.General("event_tab_new"), Colour.Deed) { On = false });
            _tabs.AddTab("", tab.Sign).Add(new Node { Anchor = Anchor.TopRight, Place = new(-50, -2) }.With(_newMarks[i]));
            tab.Initialize(this, i);
        }
        _listening.AddRange(Topics.Select(topic => DataNotiTrigger.RegisterValueChange(topic, (_, _) => Refresh())));
    }

    /// <inheritdoc cref="InitializeToggleIndex"/>
    int WriteHead()
    {
        _header.Title = Texts.General("event");
        return InitializeToggleIndex();
    }

    void OnSwapTab(int index)
    {
        HideCurrentTab();
        _current = _eventContainer[index];
        _prepared.Add(_current);
        _current.MarkVisited();
        (btnInfo.On, _purse.On) = (_current.IsNeedToShowInfo, _current.Purse is not null);
        if (_current.Purse is { } currency) _purse.Set(Item.Currency(currency, 0));
        _current.OnSetup([0]);
        _current.On = true;
        _current.OnShow();
        ShowTime();
        RefreshBadges();
    }

    void HideCurrentTab()
    {
        _current?.OnHide();
        _current?.On = false;
        _current = null;
        txtTimer.On = false;
        btnInfo.On = false;
        _purse.On = false;
    }

    void Refresh()
    {
        if (Active && _current is { HasEnded: false }) _current.Refresh();
        RefreshBadges();
    }

    void OnNewDay()
    {
        if (_current is not null) ClickJudge.OnChanged(_current);
        Refresh();
    }

    void ShowTime()
    {
        txtTimer.On = _current is { IsShowTime: true, HasEnded: false };
        if (!txtTimer.On) return;
        txtTimer.StartTime(0, (float)TimerUtility.GetCurrentTime(_current!.GetTimeIndex), Tinted.Text(Texts.General("banner_ends_in"), Colour.Brass), null);
    }

    /// <summary>The clock may have been set back, which a countdown does not notice.</summary>
    void OnResume(double away)
    {
        ShowTime();
        Refresh();
    }

    /// <summary>Some quests are completed in a popup that their Go button opens above this view.</summary>
    void OnPopupHidden(PopupIndex popup) => Refresh();
}
