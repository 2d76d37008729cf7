using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Scenery;

/// <summary>Where a figure stands on the floor.</summary>
sealed class FootShadow : Node
{
    readonly SKPaint _paint = Brush.Fill(Colour.Ink);

    public FootShadow() => Size = new(240, 26);

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        _paint.Color = Colour.Ink.Fade(.4f * DrawnAlpha);
        canvas.DrawOval(size.X / 2, size.Y / 2, size.X / 2, size.Y / 2, _paint);
    }
}
