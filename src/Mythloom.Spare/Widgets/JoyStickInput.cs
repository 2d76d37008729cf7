using System.Numerics;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>An on-screen joystick that, unlike <see cref="JoystickInput"/>, measures from its own centre and has a ring that follows the pointer.</summary>
public sealed class JoyStickInput : Node, IDragHandler
{
    readonly float radius;
    Vector2 posOut;

    public JoyStickInput(float radius = 110)
    {
        this.radius = radius;
        Size = new(radius * 2);
        Catches = true;
        Add(outImage = new Node { Size = Size }.With(new Surface(static size => new CounterFace(size))));
        Add(knod = new Node { Size = new(radius * .7f) }.With(new Surface(static size => new SliderStone(size))));
    }

    public Node outImage { get; }

    public Node knod { get; }

    /// <summary>Each axis from -1 to 1; zero at rest.</summary>
    public Vector2 moveDir { get; private set; }

    public void OnDragStart(PointerTouch touch) => (moveDir, posOut) = (Vector2.Zero, FromScreen(touch.Place));

    public void OnDrag(PointerTouch touch)
    {
        var local = FromScreen(touch.Place);
        moveDir = Vector2.Clamp(local / radius, -Vector2.One, Vector2.One);
        if (Vector2.Distance(local, posOut) > radius) posOut = local - moveDir * radius;
        (knod.Place, outImage.Place) = (local, posOut);
    }

    public void OnDragEnd(PointerTouch touch) => (moveDir, outImage.Place) = (Vector2.Zero, Vector2.Zero);

    protected override void OnDisabled() => OnDragEnd(default);
}
