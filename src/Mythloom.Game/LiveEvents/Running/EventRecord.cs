using Mythloom.Game.Save;

namespace Mythloom.Game.LiveEvents;

/// <summary>Access to the saved record of one event. It isn't cached, because a battle replaces the whole save by a copy.</summary>
readonly record struct EventRecord(string Key)
{
    /// <summary>Read only. Empty after the event was paid out.</summary>
    public NorseEventData Data => DataAPIController.GetRefData<NorseEventData?>(Key) ?? new();

    public void Change(Action<NorseEventData> change)
    {
        if (DataAPIController.GetRefData<NorseEventData?>(Key) is not { } data) return;
        change(data);
        DataAPIController.SetData(data, Key);
    }
}
