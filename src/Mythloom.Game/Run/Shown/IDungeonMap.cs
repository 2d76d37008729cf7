using Mythloom.Game.Maps;

namespace Mythloom.Game.Run;

/// <summary>The map of a dungeon's rooms. It only displays the rooms and doesn't change them.</summary>
public interface IDungeonMap
{
    /// <summary>Raised when the player wants to enter a room.</summary>
    event Action<Dungeon.Room>? OnRoomSelected;

    /// <summary>Raised when the player closes the preview.</summary>
    event Action? BackButtonClickedHandler;

    /// <summary>False while the map's opening animation runs.</summary>
    bool IsFinishedShowSequence { get; }

    /// <summary>Lets the player choose the next room.</summary>
    /// <param name="canReveal">Whether to offer the switch for revealed rooms.</param>
    void ShowNavigation(bool isAnimated, bool canReveal);

    /// <summary>Shows the map over a room's event, without a choice.</summary>
    void ShowPreview();

    void Hide();
}
