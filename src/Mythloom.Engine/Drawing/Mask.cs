using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Shows its children only inside its own rectangle. What is cut off can't be pressed either.</summary>
public class Mask : Node
{
    RectOffset _padding;

    /// <summary>Moves the borders inward; below 0 they reach out.</summary>
    public RectOffset Padding
    {
        get => _padding;
        set
        {
            _padding = value;
            LookChanged();
        }
    }

    protected override bool ShowsAt(Vector2 pixels)
    {
        var place = FromScreen(pixels) + Pivot * Size;
        return place.X >= _padding.Left && place.Y >= _padding.Bottom && place.X < Size.X - _padding.Right && place.Y < Size.Y - _padding.Top;
    }

    private protected override void DrawChildren(SKCanvas canvas, float alpha)
    {
        canvas.ClipRect(new(_padding.Left, _padding.Top, Size.X - _padding.Right, Size.Y - _padding.Bottom));
        base.DrawChildren(canvas, alpha);
    }
}
