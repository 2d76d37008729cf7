using System.Numerics;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A surface of the interface. It is painted once for each size and state, from 0,0 down to its size.</summary>
public abstract record Ornament(Vector2 Size) : Artwork
{
    public sealed override SKRect Box => new(0, 0, Size.X, Size.Y);

    public sealed override SKRect Bounds => SKRect.Inflate(Box, Reach, Reach);

    /// <summary>How far shadow and glow reach out.</summary>
    protected virtual float Reach => 24;

    protected SKPoint Middle => new(Size.X / 2, Size.Y / 2);

    /// <summary>A sign on a surface, with the small shadow that lifts it.</summary>
    protected static void PaintSign(SKCanvas canvas, SKPath sign, SKColor colour, float down)
    {
        using var shadow = sign.Moved(0, down);
        canvas.FillPath(shadow, Lamplight.Ink.Fade(.5f));
        canvas.FillPath(sign, colour);
    }

    /// <summary>Stars in a row, punched into an edge: one for the commonest.</summary>
    protected static void PaintStars(SKCanvas canvas, SKPoint middle, int count, float step, float radius, SKColor[] metal)
    {
        for (int i = 0; i < count; i++)
        {
            using var star = Outlines.Star(middle.X + (i - (count - 1) / 2f) * step, middle.Y, radius, 4, .44f);
            canvas.StrokePath(star, Lamplight.Ink, 4.5f);
            canvas.FillPath(star, metal[0]);
        }
    }
}
