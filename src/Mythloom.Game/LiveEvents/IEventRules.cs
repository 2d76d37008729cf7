using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.LiveEvents;

/// <summary>The content of limited events: their quests, their pass and their rewards.</summary>
public interface IEventRules
{
    /// <param name="source">The player's counters, which are the starting values of the new quests.</param>
    NorseEventData CreateNewEvent(Dictionary<string, int> source, int eventID);

    IEventAPI Start(EventType type, int eventID, ConfigEvent config);

    /// <summary>Gives all rewards that were earned but not claimed.</summary>
    /// <param name="deluxe">Whether the event's pass has the third track.</param>
    /// <param name="path">The save path of the event's record.</param>
    List<Item> RecollectAllReward(ConfigEvent configEvent, bool deluxe, string path);
}
