using System.Numerics;

namespace Mythloom.Engine;

public enum SwipeDirection { Up = 1, Down = 2, Right = 3, Left = 4 }

/// <summary>Detects quick swipes that begin on it or its branch, at most one per touch.</summary>
public class SwipeArea : Node, IDragHandler
{
    const double MostSeconds = 0.5;

    /// <summary>The minimum length, as a share of the window's width in every direction.</summary>
    const float Length = 0.17f;

    bool _isDone;

    public SwipeArea() => Catches = true;

    public event Action<SwipeDirection>? Swiped;

    public void OnDragStart(PointerTouch touch) => _isDone = false;

    public void OnDrag(PointerTouch touch)
    {
        var way = touch.Place - touch.Start;
        if (_isDone || touch.Seconds > MostSeconds || way.Length() < Length * Stage.PixelSize.X) return;
        _isDone = true;
        Swiped?.Invoke(DirectionOf(way));
    }

    public void OnDragEnd(PointerTouch touch) { }

    static SwipeDirection DirectionOf(Vector2 way)
    {
        if (Math.Abs(way.X) > Math.Abs(way.Y)) return way.X > 0 ? SwipeDirection.Right : SwipeDirection.Left;
        return way.Y > 0 ? SwipeDirection.Up : SwipeDirection.Down;
    }
}
