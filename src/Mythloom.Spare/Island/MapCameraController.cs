using System.Numerics;
using Mythloom.Game.Maps.Island;

namespace Mythloom.Spare;

/// <summary>A camera for debugging, moved by dragging and limited to the island.</summary>
public sealed class MapCameraController : Node, IDragHandler
{
    public MapCameraController() => (Fill, Catches) = (true, true);

    public float mouseSpeed { get; init; } = 10;

    /// <summary>In map units.</summary>
    public Vector2 Position { get; private set; }

    public void OnDragStart(PointerTouch touch) => OnDrag(touch);

    public void OnDrag(PointerTouch touch) => Position = Vector2.Clamp(Position + touch.Moved * mouseSpeed * Clock.Delta, default, new(Map.Width, Map.Height));

    public void OnDragEnd(PointerTouch touch) => OnDrag(touch);
}
