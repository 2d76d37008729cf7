using System.Numerics;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>An on-screen joystick. Its ring moves to where a drag begins inside the node, and returns afterwards.</summary>
public sealed class JoystickInput : Node, IDragHandler
{
    const float ReturnRate = 10;

    readonly Node borderRect = new(), knod = new();
    readonly float radius;

    public JoystickInput(float radius = 110)
    {
        this.radius = radius;
        Size = new(radius * 4);
        Catches = true;
        (borderRect.Size, knod.Size) = (new(radius * 2), new(radius * .7f));
        Add(borderRect.With(new Surface(static size => new CounterFace(size)), knod.With(new Surface(static size => new SliderStone(size)))));
    }

    /// <summary>Length 0 to 1; zero at rest.</summary>
    public Vector2 dir
    {
        get;
        private set => (field, knod.Place) = (value, value * radius);
    }

    public bool isDraging { get; private set; }

    public void OnDragStart(PointerTouch touch)
    {
        isDraging = true;
        dir = Vector2.Zero;
        borderRect.ScreenPlace = touch.Place;
    }

    public void OnDrag(PointerTouch touch)
    {
        var pull = borderRect.FromScreen(touch.Place);
        dir = pull / Math.Max(radius, pull.Length());
    }

    public void OnDragEnd(PointerTouch touch) => (isDraging, dir) = (false, Vector2.Zero);

    protected override void OnDisabled() => OnDragEnd(default);

    protected override void OnUpdate()
    {
        if (!isDraging) borderRect.Place *= 1 - Math.Min(1, Clock.RealDelta * ReturnRate);
    }
}
