using Mythloom.Game.Maps;

namespace Mythloom.Game.Run;

/// <summary>Replaces the map when there is no screen. It waits until <see cref="Select"/> is called.</summary>
public class UnseenDungeonMap : IDungeonMap
{
    public event Action<Dungeon.Room>? OnRoomSelected;

    public event Action? BackButtonClickedHandler;

    public bool IsFinishedShowSequence => true;

    [UnusedByGame]
    public void Select(Dungeon.Room room) => OnRoomSelected?.Invoke(room);

    public virtual void ShowNavigation(bool isAnimated, bool canReveal) { }

    public void ShowPreview() => BackButtonClickedHandler?.Invoke();

    public void Hide() { }
}
