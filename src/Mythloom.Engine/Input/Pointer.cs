using System.Numerics;

namespace Mythloom.Engine;

/// <summary>
/// The mouse, whose left button acts as one touch. At most one press or release is processed per frame and later events wait, so that code which polls once per
/// frame misses no quick click.
/// </summary>
public static class Pointer
{
    /// <summary>Distance in canvas units after which a press becomes a drag, and a click one at another place.</summary>
    const float DragDistance = 10;

    static readonly Queue<PointerInput> Waiting = [];

    /// <summary>Handlers that were told that the pointer entered and not yet that it left, parents first.</summary>
    static readonly List<IHoverHandler> Entered = [];

    static readonly List<IHoverHandler> Hovered = [];

    static (Vector2 Place, bool IsInside, int Arrangement) _tested;
    static bool _isInside, _isDragging;
    static Vector2 _step;
    static IPressHandler? _pressed;
    static IClickHandler? _clicked;
    static IDragHandler? _dragged;

    enum Kind { Move, Leave, Wheel, Press, Release, Cancel, Key }

    /// <summary>Raised in each frame after the pointer's handlers have run and before everything else.</summary>
    public static event Action? Settled;

    /// <summary>In pixels from the lower left of the window, always finite, pressed or not.</summary>
    public static Vector2 Place { get; private set; }

    /// <summary>Null while nothing is pressed. A touch that ended is still available in the frame in which it ended.</summary>
    public static Touch? Touch { get; private set; }

    /// <summary>The topmost catching node under the pointer.</summary>
    public static Node? Hit { get; private set; }

    static PointerTouch Now => Touch is { } touch ? new(Place, touch.Start, _step, touch.Seconds) : new(Place, Place, _step, 0);

    /// <summary>A quick click from code, processed like the player's own. It takes the next two frames.</summary>
    public static void Tap(Spot spot)
    {
        Move(spot.Find());
        Press();
        Release();
    }

    /// <summary>A drag from code, processed like the player's own.</summary>
    public static async Task Drag(Spot from, Spot to)
    {
        const int frames = 8;
        Vector2 start = from.Find(), end = to.Find(mayBeCovered: true);
        Move(start);
        Press();
        for (int i = 1; i <= frames; i++)
        {
            await Wait.NextFrame;
            Move(Vector2.Lerp(start, end, (float)i / frames));
        }
        Release();
    }

    internal static void Move(Vector2 place) => Waiting.Enqueue(new(Kind.Move, place));

    /// <summary>The mouse left the window.</summary>
    internal static void Leave() => Waiting.Enqueue(new(Kind.Leave));

    internal static void Wheel(Vector2 steps) => Waiting.Enqueue(new(Kind.Wheel, steps));

    internal static void Press() => Waiting.Enqueue(new(Kind.Press));

    internal static void Release() => Waiting.Enqueue(new(Kind.Release));

    /// <summary>Ends the touch without a click, because the player turned to another window.</summary>
    internal static void Cancel() => Waiting.Enqueue(new(Kind.Cancel));

    /// <summary>Handles a key after everything that the player did before it. Otherwise Escape would close a screen whose button was pressed first.</summary>
    internal static void HandleInOrder(Action key)
    {
        if (Waiting.Count == 0) key();
        else Waiting.Enqueue(new(Kind.Key, Key: key));
    }

    internal static void Reset()
    {
        Waiting.Clear();
        Entered.Clear();
        Place = default;
        Touch = null;
        Hit = null;
        Settled = null;
        _tested = default;
        _isInside = false;
        _isDragging = false;
        _step = default;
        _pressed = null;
        _clicked = null;
        _dragged = null;
        ClickJudge.Reset();
    }

    internal static void RunFrame()
    {
        ClickJudge.ForgetOldChanges();
        if (Touch is { } touch) Touch = touch.IsOver ? null : touch with { Phase = TouchPhase.Resting };
        bool isTaken = false;
        while (!isTaken && Waiting.TryDequeue(out var next)) isTaken = HandleInput(next);
        Follow();
        Log.CallEachSafely(Settled, static listener => listener());
    }

    /// <summary>A node was switched off or destroyed: ends its hover, press and drag.</summary>
    internal static void Forget(Node node)
    {
        if (node is IHoverHandler hover && Entered.Remove(hover)) CallHandler(hover, static (handler, touch) => handler.OnPointerExit(touch));
        if (node == _clicked) _clicked = null;
        if (node == _pressed) EndPress();
        if (node == _dragged) EndDrag();
    }

    /// <summary>Returns whether this was the frame's press or release.</summary>
    static bool HandleInput(PointerInput next)
    {
        switch (next.Kind)
        {
            case Kind.Move:
                (Place, _isInside) = (next.Value, true);
                return false;
            case Kind.Leave:
                _isInside = false;
                return false;
            case Kind.Wheel:
                Follow();
                CallHandler(Nearest<IWheelHandler>(), (handler, touch) => handler.OnWheel(touch, next.Value));
                return false;
            case Kind.Key:
                next.Key!();
                return false;
            case Kind.Press when Touch == null:
                Follow();
                Begin();
                return true;
            case Kind.Release or Kind.Cancel when Touch != null:
                Follow();
                End(next.Kind == Kind.Cancel ? TouchPhase.Cancelled : TouchPhase.Ended);
                return true;
            default:
                return false;
        }
    }

    static void Begin()
    {
        Touch = new(TouchPhase.Began, Place, Place, Clock.RealTime);
        _pressed = Nearest<IPressHandler>();
        _clicked = Nearest<IClickHandler>();
        _dragged = Nearest<IDragHandler>();
        if (_clicked != null && !ClickJudge.IsMeant(_clicked, Place)) _clicked = null;
        Keyboard.PressedOn(Hit);
        CallHandler(_dragged, static (handler, touch) => handler.OnHeld(touch));
        CallHandler(_pressed, static (handler, touch) => handler.OnPointerDown(touch));
    }

    static void End(TouchPhase phase)
    {
        Touch = Touch!.Value with { Phase = phase };
        if (_clicked != null && ClickJudge.HasChanged(_clicked, Touch.Value)) _clicked = null;
        EndPress();
        if (phase == TouchPhase.Ended && _clicked == Nearest<IClickHandler>())
            CallHandler(_clicked, static (clicked, touch) => clicked.OnClick(touch));
        _clicked = null;
        EndDrag();
    }

    static void EndPress()
    {
        var pressed = _pressed;
        _pressed = null;
        CallHandler(pressed, static (handler, touch) => handler.OnPointerUp(touch));
    }

    static void EndDrag()
    {
        var dragged = _isDragging ? _dragged : null;
        (_dragged, _isDragging) = (null, false);
        CallHandler(dragged, static (handler, touch) => handler.OnDragEnd(touch));
    }

    /// <summary>Updates hover, touch and drag to the pointer's current place.</summary>
    static void Follow()
    {
        Test();
        if (Touch is not { IsOver: false } touch || touch.Place == Place) return;
        _step = Place - touch.Place;
        Touch = touch with { Phase = TouchPhase.Moved, Place = Place };
        if (!_isDragging) StartDrag(touch.Start);
        if (_isDragging) CallHandler(_dragged, static (handler, now) => handler.OnDrag(now));
        _step = default;
    }

    static void StartDrag(Vector2 from)
    {
        if (_dragged == null || IsNear(from, Place)) return;
        _isDragging = true;
        ClickJudge.ForgetPress();
        // A drag takes the touch from any other pressed node, so that a button in a scrolling list is not clicked.
        if (_clicked != _dragged) _clicked = null;
        if (_pressed != _dragged) EndPress();
        CallHandler(_dragged, static (handler, touch) => handler.OnDragStart(touch));
    }

    /// <summary>Whether a click may move so far.</summary>
    internal static bool IsNear(Vector2 from, Vector2 to) => Vector2.Distance(from, to) < DragDistance * Layers.CanvasScale;

    /// <summary>Finds the node under the pointer. Nodes can also move under a resting mouse, but if nothing has changed the search is skipped.</summary>
    static void Test()
    {
        var now = (Place, _isInside, Node.Arrangement);
        if (now == _tested) return;
        _tested = now;
        Hit = _isInside ? Stage.Root.FindHit(Place) : null;
        Hovered.Clear();
        for (var node = Hit; node != null; node = node.Parent)
            if (node is IHoverHandler handler)
                Hovered.Add(handler);

        while (Entered.FindLast(static handler => !Hovered.Contains(handler)) is { } left)
        {
            Entered.Remove(left);
            CallHandler(left, static (handler, touch) => handler.OnPointerExit(touch));
        }
        for (int i = Hovered.Count - 1; i >= 0; i--)
        {
            // An earlier handler may have switched this one off.
            if (Entered.Contains(Hovered[i]) || Hovered[i] is Node { Active: false }) continue;
            Entered.Add(Hovered[i]);
            CallHandler(Hovered[i], static (handler, touch) => handler.OnPointerEnter(touch));
        }
    }

    static T? Nearest<T>() where T : class => Nearest<T>(Hit);

    static T? Nearest<T>(Node? hit) where T : class
    {
        for (var node = hit; node != null; node = node.Parent)
            if (node is T { } handler && node.Active)
                return handler;
        return null;
    }

    static void CallHandler<T>(T? handler, Action<T, PointerTouch> call) where T : class
    {
        if (handler != null) Log.CallSafely(static told => told.Call(told.Handler, told.Now), (Call: call, Handler: handler, Now), handler);
    }

    readonly record struct PointerInput(Kind Kind, Vector2 Value = default, Action? Key = null);
}
