using System.Numerics;

namespace Mythloom.Engine;

/// <summary>What a pointer handler learns. Places are pixels from the lower left of the window.</summary>
public readonly record struct PointerTouch(Vector2 Place, Vector2 Start, Vector2 Moved, double Seconds);

/// <summary>Hears the pointer come and go, in pairs, over itself or anything in its branch.</summary>
public interface IHoverHandler
{
    void OnPointerEnter(PointerTouch touch);
    void OnPointerExit(PointerTouch touch);
}

/// <summary>Hears a press that began on it or its branch, and its end wherever that is.</summary>
public interface IPressHandler
{
    void OnPointerDown(PointerTouch touch);
    void OnPointerUp(PointerTouch touch);
}

/// <summary>Hears presses that began and ended on it or its branch.</summary>
public interface IClickHandler
{
    void OnClick(PointerTouch touch);
}

/// <summary>Follows a pressed pointer that moved far enough.</summary>
public interface IDragHandler
{
    /// <summary>A press began that may become a drag, on itself or on anything in its branch: what slides stops under the finger.</summary>
    void OnHeld(PointerTouch touch)
    {
    }

    void OnDragStart(PointerTouch touch);
    void OnDrag(PointerTouch touch);
    void OnDragEnd(PointerTouch touch);
}

public interface IWheelHandler
{
    /// <summary>Steps of the wheel, up and right positive.</summary>
    void OnWheel(PointerTouch touch, Vector2 steps);
}
