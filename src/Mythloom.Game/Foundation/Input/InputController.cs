using System.Numerics;

namespace Mythloom.Game.Foundation;

public enum HandInputEvent
{
    None = 0,
    Pressed = 1,
    Released = 2,

    /// <summary>Completes the set of states, but no press ends this way.</summary>
    ForcedReleased = 3,

    Holding = 4,
    Dragging = 5,
}

/// <summary>The state of the player's press in one frame.</summary>
/// <param name="mousePos">In pixels from the lower left; infinitely far away while nothing is pressed.</param>
/// <param name="releaseTime">Seconds of real time since the press began.</param>
/// <param name="isHeld">The press is longer than a tap.</param>
/// <param name="isMoved">The pointer is moving and has left the place where it was pressed.</param>
public readonly record struct InputValue(HandInputEvent handEvent, Vector2 mousePos, double releaseTime, bool isHeld, bool isMoved);

/// <summary>
/// The player's press as the rules see it: pressing, holding, dragging a card out of the hand, letting go. It is updated once a frame, after the clicks of that
/// frame and before everything that reads it.
/// </summary>
public class InputController : Singleton<InputController>
{
    public const double HOLDING_REQUIRED_TIME = 0.3;

    /// <summary>Seconds after which a press on a card is longer than a tap.</summary>
    public const float PRESSING_THRESHOLD = 0.1f;

    /// <summary>Pixels by which a press may move without becoming a drag.</summary>
    const float MovedDistance = 50;

    const float DragDistance = 100;

    /// <summary>The upper edge of the hand of cards in a window of the usual height; no drag begins below it.</summary>
    const float DragHeight = 325;

    static readonly InputValue Idle = new(HandInputEvent.None, new(float.PositiveInfinity), 0, false, false);

    public static InputValue inputValue { get; private set; } = Idle;

    /// <summary>Where the pointer was last seen pressed.</summary>
    public static Vector2 lastestMousePosition { get; private set; }

    /// <summary>Raised when a press ends, and when a drag begins, with the place in pixels. The end of a drag raises nothing.</summary>
    public static GameEvent<Vector2> pressedOn { get; } = new();

    public static Vector2 mousePosition => inputValue.mousePos;

    [UnusedByGame]
    public static Vector2 worldMousePosition => Layers.PixelsToWorld(mousePosition);

    public static HandInputEvent HandEvent => inputValue.handEvent;

    protected override void OnWake()
    {
        base.OnWake();
        Pointer.Settled += Renew;
    }

    protected override void OnDestroyed()
    {
        Pointer.Settled -= Renew;
        inputValue = Idle;
    }

    void Renew()
    {
        if (instance != this) return;
        if (Pointer.Touch is not { } touch)
        {
            inputValue = Idle;
            return;
        }
        lastestMousePosition = touch.Place;
        float distance = Vector2.Distance(touch.Place, touch.Start);
        var before = HandEvent;
        var now = before == HandInputEvent.Dragging ? touch.IsOver ? HandInputEvent.Released : before : EventOf(touch, distance);
        bool isMoved = before != HandInputEvent.Dragging && touch.Phase == TouchPhase.Moved && distance > MovedDistance;
        inputValue = new(now, touch.Place, touch.Seconds, touch.Seconds > HOLDING_REQUIRED_TIME, isMoved);
        if (before != HandInputEvent.Dragging && now is HandInputEvent.Released or HandInputEvent.Dragging) pressedOn.Raise(touch.Place);
    }

    static HandInputEvent EventOf(Touch touch, float distance) => touch.Phase switch
    {
        TouchPhase.Began => HandInputEvent.Pressed,
        TouchPhase.Moved when distance > DragDistance && touch.Place.Y >= DragHeight * Stage.PixelSize.Y / Stage.CanvasSize.Y => HandInputEvent.Dragging,
        TouchPhase.Moved => HandInputEvent.None,
        TouchPhase.Resting => HandInputEvent.Holding,
        _ => HandInputEvent.Released,
    };
}
