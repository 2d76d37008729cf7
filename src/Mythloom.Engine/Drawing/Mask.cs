using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Shows its children only inside its own rectangle. Hidden parts can't be pressed either.</summary>
public class Mask : Node
{
    /// <summary>Moves the borders inwards; negative values move them outwards.</summary>
    public RectOffset Padding { get; set => SetLook(ref field, value); }

    protected override bool ShowsAt(Vector2 pixels)
    {
        var place = FromScreen(pixels) + Pivot * Size;
        return place.X >= Padding.Left && place.Y >= Padding.Bottom && place.X < Size.X - Padding.Right && place.Y < Size.Y - Padding.Top;
    }

    private protected override void DrawChildren(SKCanvas canvas, float alpha)
    {
        canvas.ClipRect(new(Padding.Left, Padding.Top, Size.X - Padding.Right, Size.Y - Padding.Bottom));
        base.DrawChildren(canvas, alpha);
    }
}
