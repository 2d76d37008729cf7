using Mythloom.Game.Maps;

namespace Mythloom.Game.Run;

/// <summary>The map of a dungeon's rooms. It reads the rooms' states and changes none.</summary>
public interface IDungeonMap
{
    /// <summary>The player wants to enter this room.</summary>
    event Action<Dungeon.Room>? OnRoomSelected;

    /// <summary>The player wants to close the preview.</summary>
    event Action? BackButtonClickedHandler;

    /// <summary>False while the map is being unveiled.</summary>
    bool IsFinishedShowSequence { get; }

    /// <summary>Lets the player choose the next room.</summary>
    /// <param name="canReveal">The switch for revealed rooms is offered.</param>
    void ShowNavigation(bool isAnimated, bool canReveal);

    /// <summary>Shows the map over a room's event, only to be looked at.</summary>
    void ShowPreview();

    void Hide();
}
