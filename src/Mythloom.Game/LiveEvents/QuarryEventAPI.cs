using Mythloom.Game.Save;

namespace Mythloom.Game.LiveEvents;

/// <summary>The quarry of the mini-game event. Its floor is filled in when the event is over; the tools stay the player's.</summary>
public static class QuarryEventAPI
{
    public static int KEY_QUARRY_EVENT_ID => LimitedEventAPI.CURRENT_EVENT[EventType.MiniGame];

    public static CelestialQuarryData Data { get; private set; } = new();

    public static void Initialize()
    {
        bool hasEnded = LimitedEventAPI.IsEventEnded(KEY_QUARRY_EVENT_ID);
        Data = hasEnded ? new() : DataAPIController.GetData<CelestialQuarryData>(nameof(PlayerData.celestialQuarryData));
        if (hasEnded) SaveMap();
    }

    public static void SaveMap() => DataAPIController.SetData(Data.mapData, DataPath.CELESTIAL_QUARRY_MAP_DATA);
}
