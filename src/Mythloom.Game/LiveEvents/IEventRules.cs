using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.LiveEvents;

/// <summary>What happens inside a limited event: its quests, its pass, and what they pay.</summary>
public interface IEventRules
{
    /// <param name="source">The player's counters, from which the new quests start.</param>
    NorseEventData CreateNewEvent(Dictionary<string, int> source, int eventID);

    IEventAPI Start(EventType type, int eventID, ConfigEvent config);

    /// <summary>Grants all that was earned and never claimed.</summary>
    /// <param name="deluxe">The third track of the pass counts as well.</param>
    /// <param name="path">Of the event's record.</param>
    List<Item> RecollectAllReward(ConfigEvent configEvent, bool deluxe, string path);
}
