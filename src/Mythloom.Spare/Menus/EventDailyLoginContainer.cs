using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.LimitedEvents;

namespace Mythloom.Spare;

/// <summary>The daily login gifts as a tab. It has no countdown, so the event view does not list it.</summary>
public sealed class EventDailyLoginContainer : LimitedEventContainer
{
    readonly EventDailyLoginPacks _packs;

    public EventDailyLoginContainer() : base(EventType.RaCharacter) => Add(_packs = new() { UpdateState = () => container?.RefreshBadges() });

    public override string GetTimeIndex => EventDailyLoginAPI.TIMER_KEY;
    public override bool HasEnded => EventDailyLoginAPI.IsEndEvent();
    public override bool IsShowTime => false;
    public override MaterialIconKind Sign => MaterialIconKind.CalendarStar;
    public override CurrencyType? Purse => null;

    protected override bool HasReward => EventDailyLoginAPI.IsHasReward();

    public override string TabEventName() => Texts.General("EventDailyLogin");

    public override void OnSetup(int[] indexes) => _packs.LoadPack();
}
