using System.Numerics;

namespace Mythloom.Engine;

/// <summary>The data that a pointer handler receives. Places are pixels from the lower left of the window.</summary>
public readonly record struct PointerTouch(Vector2 Place, Vector2 Start, Vector2 Moved, double Seconds);

/// <summary>Is notified when the pointer enters and leaves it or its branch, always in pairs.</summary>
public interface IHoverHandler
{
    void OnPointerEnter(PointerTouch touch);
    void OnPointerExit(PointerTouch touch);
}

/// <summary>Is notified of a press that began on it or its branch, and of its end wherever that is.</summary>
public interface IPressHandler
{
    void OnPointerDown(PointerTouch touch);
    void OnPointerUp(PointerTouch touch);
}

/// <summary>
/// Is notified of presses that began and ended on it or its branch, except for those that were meant for what was there before.
/// </summary>
public interface IClickHandler
{
    /// <summary>What the player takes it for. If this has changed since the last click, the next one is ignored until the player can have seen it.</summary>
    object Subject => this;

    /// <summary>
    /// Whether a double click counts as one click, because the second half would pay again or undo the first. If the player goes on
    /// clicking, each click counts.
    /// </summary>
    bool TakesDoubleClickAsOne => false;

    /// <summary>Whether a click can do no harm, so that it counts whatever has changed, unless its screen has just opened.</summary>
    bool IsHarmless => false;

    void OnClick(PointerTouch touch);
}

/// <summary>Is notified while a pressed pointer is dragged.</summary>
public interface IDragHandler
{
    /// <summary>A press began on it or its branch that may become a drag. Sliding content stops here.</summary>
    void OnHeld(PointerTouch touch) { }

    void OnDragStart(PointerTouch touch);
    void OnDrag(PointerTouch touch);
    void OnDragEnd(PointerTouch touch);
}

public interface IWheelHandler
{
    /// <summary>Steps of the wheel, up and right positive.</summary>
    void OnWheel(PointerTouch touch, Vector2 steps);
}
