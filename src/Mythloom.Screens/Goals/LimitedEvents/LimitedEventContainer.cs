using Material.Icons;
using Mythloom.Game.LiveEvents;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>
/// A tab of the event view. It fills the window, of which header and tabs cover the upper <see cref="LimitedEventView.HeadHeight"/>. It keeps no
/// state of the event and reads it anew in <see cref="Refresh"/>.
/// </summary>
public abstract class LimitedEventContainer : Node
{
    public const int NothingWaits = 0, IsNew = 1, RewardWaits = 2;

    protected LimitedEventContainer(EventType eventType) => (this.eventType, Fill, On) = (eventType, true, false);

    public EventType eventType { get; }

    /// <summary>Null while the event does not run.</summary>
    public NorseEventAPI? EventAPI => NorseEventAPI.Running(eventType);

    /// <summary>The key of the event's countdown. A tab without one is not listed.</summary>
    public virtual string GetTimeIndex => EventAPI?.TimerID ?? "";

    public virtual bool HasEnded => EventAPI is null;
    public virtual bool IsShowTime => true;
    public virtual bool IsNeedToShowInfo => false;

    /// <summary>Stands on the tab.</summary>
    public abstract MaterialIconKind Sign { get; }

    /// <summary>The currency whose purse the header shows; null for none.</summary>
    public virtual CurrencyType? Purse => EventAPI is { CurrencyId: > 0 } running ? (CurrencyType)running.CurrencyId : null;

    protected LimitedEventView? container { get; private set; }
    protected int tabIndex { get; private set; }

    /// <summary>Asked only while the event runs.</summary>
    protected abstract bool HasReward { get; }

    string VisitKey => LimitedEventView.EVENT_TAB_KEY.GetSafe(tabIndex, $"visit_event_tab_{tabIndex}")!;

    public int GetNotificationState() => HasEnded ? NothingWaits : HasReward ? RewardWaits : Preferences.GetInt(VisitKey, 0) == 0 ? IsNew : NothingWaits;

    public int GetEventID() => LimitedEventAPI.CURRENT_EVENT.GetValueOrDefault(eventType, -1);

    public abstract string TabEventName();

    public virtual void Initialize(LimitedEventView limitedEventView, int index) => (container, tabIndex) = (limitedEventView, index);

    /// <summary>A save has been entered and the event runs in it.</summary>
    public virtual void EventDataInitialized()
    {
    }

    /// <summary>Reads the files that the tab shows, beside the main thread.</summary>
    public virtual Task ReadAhead() => Task.CompletedTask;

    /// <summary>Builds what the tab shows while it is switched off, so that its first opening only has to fill it in.</summary>
    public virtual void Prepare()
    {
        OnSetup([0]);
        OnHide();
    }

    /// <summary>Each time the tab is selected, before it is switched on.</summary>
    /// <param name="indexes">The first is the page to open.</param>
    public abstract void OnSetup(int[] indexes);

    public virtual void OnShow()
    {
    }

    public virtual void OnHide()
    {
    }

    /// <summary>While the tab is shown: a quest, the level or the day has changed, or a popup has closed.</summary>
    public virtual void Refresh()
    {
    }

    public virtual void ShowInfo()
    {
    }

    internal void MarkVisited() => Preferences.SetInt(VisitKey, 1);
}
