/*
 * Connects LimitedEventAPI with the event class by forwarding creation and payout to its static
 * methods and by starting new instances.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.LiveEvents;

/// <summary>Makes <see cref="LimitedEventAPI"/> run every event as a <see cref="NorseEventAPI"/>.</summary>
sealed class NorseEventRules : IEventRules
{
    public NorseEventData CreateNewEvent(Dictionary<string, int> source, int eventID) => NorseEventAPI.CreateNewEvent(source, eventID);

    public IEventAPI Start(EventType type, int eventID, ConfigEvent config)
    {
        NorseEventAPI running = new(type, eventID);
        // Must run before the event is returned, since the constructor alone neither creates
        // handlers nor subscribes to anything.
        running.Initialize(config);
        return running;
    }

    public List<Item> RecollectAllReward(ConfigEvent configEvent, bool deluxe, string path) => NorseEventAPI.RecollectAllReward(configEvent, deluxe, path);
}
