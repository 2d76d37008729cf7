using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Shell;

/// <summary>A progress ring for holding a button. It appears at the pointer and stays where the hold began.</summary>
sealed class HoldRing : Node
{
    readonly SKPaint _track = Brush.Line(Colour.Ink.Fade(.7f), 16), _light = Brush.Line(Colour.Lamp, 9);
    float _process;

    public HoldRing()
    {
        Size = new(110);
        Anchor = Anchor.BottomLeft;
        Blocks = false;
        On = false;
    }

    /// <param name="process">Progress from 0 to 1; below 0 hides the ring.</param>
    public void OnHoldingButton(float process)
    {
        if (process >= 0 && !On) ScreenPlace = Pointer.Place;
        On = process >= 0;
        _process = process;
        LookChanged();
    }

    protected override void OnWake()
    {
        Pivot = Anchor.Centre;
        Button.HoldRing = OnHoldingButton;
    }

    protected override void OnDestroyed() => Button.HoldRing = null;

    protected override void Draw(SKCanvas canvas, System.Numerics.Vector2 size)
    {
        var ring = SKRect.Create(12, 12, size.X - 24, size.Y - 24);
        canvas.DrawOval(ring, _track);
        canvas.DrawArc(ring, -90, 360 * Math.Clamp(_process, 0, 1), false, _light);
    }
}
