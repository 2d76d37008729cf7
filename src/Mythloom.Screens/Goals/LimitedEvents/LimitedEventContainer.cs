using Material.Icons;
using Mythloom.Game.LiveEvents;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>
/// A tab of the event view. It fills the window, whose upper 160 units are covered by header and tabs. It stores nothing of the event, but reads it again in
/// <see cref="Refresh"/>.
/// </summary>
public abstract class LimitedEventContainer : Node
{
    public const int NothingWaits = 0, IsNew = 1, RewardWaits = 2;

    protected LimitedEventContainer(EventType eventType)
    {
        this.eventType = eventType;
        Fill = true;
        On = false;
    }

    public EventType eventType { get; }

    /// <summary>Null while the event is not running.</summary>
    public NorseEventAPI? EventAPI => NorseEventAPI.Running(eventType);

    /// <summary>The key of the event's countdown. A tab without one is not listed.</summary>
    public virtual string GetTimeIndex => EventAPI?.TimerID ?? "";

    public virtual bool HasEnded => EventAPI is null;
    public virtual bool IsShowTime => true;
    public virtual bool IsNeedToShowInfo => false;

    /// <summary>The icon of the tab.</summary>
    public abstract MaterialIconKind Sign { get; }

    /// <summary>The currency shown in the header; null for none.</summary>
    public virtual CurrencyType? Purse => EventAPI is { CurrencyId: > 0 } running ? (CurrencyType)running.CurrencyId : null;

    protected LimitedEventView? container { get; private set; }
    protected int tabIndex { get; private set; }

    /// <summary>Only called while the event is running.</summary>
    protected abstract bool HasReward { get; }

    string VisitKey => LimitedEventView.EVENT_TAB_KEY.GetSafe(tabIndex, $"visit_event_tab_{tabIndex}")!;

    public int GetNotificationState() => HasEnded ? NothingWaits : HasReward ? RewardWaits : Preferences.GetInt(VisitKey, 0) == 0 ? IsNew : NothingWaits;

    public int GetEventID() => LimitedEventAPI.CURRENT_EVENT.GetValueOrDefault(eventType, -1);

    public abstract string TabEventName();

    public virtual void Initialize(LimitedEventView limitedEventView, int index) => (container, tabIndex) = (limitedEventView, index);

    /// <summary>Called when a save has been loaded in which the event is running.</summary>
    public virtual void EventDataInitialized() { }

    /// <summary>Loads the files needed by the tab on another thread.</summary>
    public virtual Task ReadAhead() => Task.CompletedTask;

    /// <summary>Creates the content while the tab is switched off, so that opening it takes less time.</summary>
    public virtual void Prepare()
    {
        OnSetup([0]);
        OnHide();
    }

    /// <summary>Called each time the tab is selected, before it is switched on.</summary>
    /// <param name="indexes">The first value is the page to open.</param>
    public abstract void OnSetup(int[] indexes);

    public virtual void OnShow() { }

    public virtual void OnHide() { }

    /// <summary>Called while the tab is visible when a quest, the level or the day has changed, or a popup has closed.</summary>
    public virtual void Refresh() { }

    public virtual void ShowInfo() { }

    internal void MarkVisited() => Preferences.SetInt(VisitKey, 1);
}
