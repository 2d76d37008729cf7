using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A surface of the interface. It is painted once for each size and state, from 0,0 down to its size.</summary>
public abstract record Ornament(Vector2 Size) : Artwork
{
    public sealed override SKRect Box => new(0, 0, Size.X, Size.Y);

    public sealed override SKRect Bounds => SKRect.Inflate(Box, Reach, Reach);

    /// <summary>How far shadow and glow reach out: about one and a half times their blur, or an edge shows.</summary>
    protected virtual float Reach => 28;

    protected SKPoint Middle => new(Size.X / 2, Size.Y / 2);

    /// <summary>A sign on a surface, with the small shadow that lifts it.</summary>
    protected static void PaintSign(SKCanvas canvas, SKPath sign, SKColor colour, float down)
    {
        using var shadow = sign.Moved(0, down);
        canvas.FillPath(shadow, Colour.Ink.Fade(.5f));
        canvas.FillPath(sign, colour);
    }

    /// <summary>A picture behind a window. Emblems stand free in it; pictures with a ground of their own fill it.</summary>
    protected void PaintFilling(SKCanvas canvas, SKPath window, Artwork picture, float emblemSize = .66f)
    {
        bool hasGround = picture.Bounds == picture.Box;
        canvas.Save();
        canvas.ClipPath(window, SKClipOperation.Intersect, true);
        canvas.Translate(Middle.X, Middle.Y);
        canvas.Scale(Math.Max(Size.X / picture.Box.Width, Size.Y / picture.Box.Height) * (hasGround ? 1 : emblemSize));
        canvas.Translate(-picture.Box.MidX, -picture.Box.MidY);
        picture.Paint(canvas);
        canvas.Restore();
    }

    /// <summary>Over a picture that can't be had: the light and the dyes go out of it.</summary>
    protected static void PaintLampOut(SKCanvas canvas, SKPath window)
    {
        canvas.FillPath(window, Colour.Night.Fade(.66f));
        using var grey = Brush.Fill(new SKColor(0xFF4A3F6A).Fade(.75f));
        grey.BlendMode = SKBlendMode.Color;
        canvas.DrawPath(window, grey);
    }

    /// <summary>Stars in a row, punched into an edge: one for the commonest.</summary>
    protected static void PaintStars(SKCanvas canvas, SKPoint middle, int count, float step, float radius, SKColor[] metal)
    {
        for (int i = 0; i < count; i++)
        {
            using var star = Outlines.Star(middle.X + (i - (count - 1) / 2f) * step, middle.Y, radius, 4, .44f);
            canvas.StrokePath(star, Colour.Ink, 4.5f);
            canvas.FillPath(star, metal[0]);
        }
    }
}
