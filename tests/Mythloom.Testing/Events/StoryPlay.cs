using Mythloom.Game.Save;

namespace Mythloom.Tests.Events;

/// <summary>Decides which special events the stored endless run meets. Call it before the run is entered.</summary>
public static class StoryPlay
{
    public static CurrentSpecialEventData Record => DataAPIController.GetData<CurrentSpecialEventData>(DataPath.SPECIAL_EVENT_DATA);

    /// <summary>Makes this event happen before the first stage, regardless of its conditions, and prevents all other stories.</summary>
    public static void PutFirst(string key) =>
        DataAPIController.SetData(new CurrentSpecialEventData { activatingEvent = [new() { key = key }] }, DataPath.SPECIAL_EVENT_DATA);
}
