using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Shell;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>The daily login gifts as a popup, which the home screen opens if that is enabled.</summary>
public sealed class EventDailyLoginPopup : PanelPopup
{
    public EventDailyLoginPopup()
        : base(new(EventDailyLoginPacks.Step * EventDailyLoginAPI.MAX_DAY_LOGIN + 80, EventDailyLoginPacks.PackHeight + 130), "EventDailyLogin") =>
        Panel.Add(new EventDailyLoginPacks { Place = new(0, -14) });
}
