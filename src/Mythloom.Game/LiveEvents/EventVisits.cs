namespace Mythloom.Game.LiveEvents;

/// <summary>Which tabs of the event view the player has opened. The device remembers it over all rounds.</summary>
public static class EventVisits
{
    /// <summary>The event of each tab with the key under which its visit is saved, in the order of the tabs.</summary>
    public static readonly (EventType Event, string Key)[] Tabs =
    [
        (EventType.RaCharacter, "visit_egypt_rune_quest"), (EventType.RaCharacter, "visit_egypt_battle_pass"),
        (EventType.NuwaCharacter, "visit_nuwa_quest"), (EventType.NuwaCharacter, "visit_nuwa_pass"),
        (EventType.MiniGame, "visit_celestial_quarry_event"), (EventType.MiniGame, "visit_quarry_event_pass"),
    ];

    /// <summary>Whether the player has opened any tab of the event.</summary>
    public static bool IsKnown(EventType type) => Tabs.Any(tab => tab.Event == type && Preferences.GetInt(tab.Key) != 0);
}
