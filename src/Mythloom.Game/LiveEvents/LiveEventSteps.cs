/*
 * Ties the limited events and the daily login to a save's life: a module initializer, which the
 * runtime runs by itself, registers their handlers for creating, checking, starting and stopping,
 * and sets the delegates through which other classes query running events.
 */
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;

namespace Mythloom.Game.LiveEvents;

/// <summary>Where the events take part in the life of a save.</summary>
static class LiveEventSteps
{
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "The library is the game.")]
    internal static void Join()
    {
        SaveSteps.NewSave.Join(NewSavePlace.EventDailyLogin, static data => data.eventDailyLoginData = EventDailyLoginAPI.CreateNewData());
        SaveSteps.NewSave.Join(NewSavePlace.LimitedEvents, LimitedEventAPI.CreateNewData);
        SaveSteps.TreeCheck.Join(TreeCheckPlace.LimitedEvents, static data => LimitedEventAPI.CheckData(data));
        SaveSteps.Start.Join(ServiceStartPlace.LimitedEvents, LimitedEventAPI.Initialize);
        // Needs the limited events started first: until then IsEventEnded returns true, and
        // Initialize would overwrite the saved map with an empty one.
        SaveSteps.Start.Join(ServiceStartPlace.QuarryEvent, QuarryEventAPI.Initialize);
        SaveSteps.Stop.Join(ServiceStopPlace.LimitedEvents, LimitedEventAPI.Dispose);
        ExchangeCurrencyAPI.CoinsOfRunningEvents = LimitedEventAPI.CoinsOfRunningEvents;
        HeroTemporaryEnhanceHandler.IsEventHero = LimitedEventAPI.IsHeroOfRunningEvent;
        // Every limit except the mini-game's yields the NuwaCharacter id, so a pack limit for
        // another event needs its own case here.
        DataAPIController.EventOfPacks = static limit =>
            LimitedEventAPI.CURRENT_EVENT[limit == IAPLimitType.MINI_GAME_LIMITED_EVENT ? EventType.MiniGame : EventType.NuwaCharacter];
    }
}
