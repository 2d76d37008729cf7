using Mythloom.Game.Save;

namespace Mythloom.Game.LiveEvents;

/// <summary>Access to the saved record of one event. Nothing is cached, because a battle swaps the whole save for a copy.</summary>
readonly record struct EventRecord(string Key)
{
    /// <summary>For reading only. Empty once the event has been paid out.</summary>
    public NorseEventData Data => DataAPIController.GetRefData<NorseEventData?>(Key) ?? new();

    public void Change(Action<NorseEventData> change)
    {
        if (DataAPIController.GetRefData<NorseEventData?>(Key) is not { } data) return;
        change(data);
        DataAPIController.SetData(data, Key);
    }
}
