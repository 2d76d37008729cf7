using Mythloom.Screens.Quarry;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>
/// The tabs of the event view, in the order of <see cref="LimitedEventView.EVENT_TAB_KEY"/>. A <see cref="DozuBattlePassContainer"/> shows the pass of any event,
/// an <see cref="AztecEventContainer"/> its runes.
/// </summary>
static class EventTabs
{
    public static readonly Func<LimitedEventContainer>[] All =
    [
        static () => new AztecEventContainer(EventType.RaCharacter, RuneStyle.Aztec, new NightRiverScene()),
        static () => new DozuBattlePassContainer(EventType.RaCharacter, new NightRiverScene()),
        static () => new AztecEventContainer(EventType.NuwaCharacter, RuneStyle.China, new CrackedSkyScene()),
        static () => new DozuBattlePassContainer(EventType.NuwaCharacter, new CrackedSkyScene()),
        static () => new QuarryEventContainer(),
        static () => new QuarryPassContainer(),
    ];
}
