using System.Numerics;
using SkiaSharp;

namespace Mythloom.Spare;

/// <summary>Shows its children only outside its own rectangle, for a cover with a hole. Presses in the hole pass through.</summary>
public class InvertMask : Node
{
    protected override bool ShowsAt(Vector2 pixels) => !Covers(pixels);

    private protected override void DrawChildren(SKCanvas canvas, float alpha)
    {
        canvas.ClipRect(new(0, 0, Size.X, Size.Y), SKClipOperation.Difference);
        base.DrawChildren(canvas, alpha);
    }
}
