using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The base of painted backgrounds and controls. Each is painted once per size and state, from 0,0 (top left) to its size.</summary>
public abstract record Ornament(Vector2 Size) : Artwork
{
    public sealed override SKRect Box => new(0, 0, Size.X, Size.Y);

    public sealed override SKRect Bounds => SKRect.Inflate(Box, Reach, Reach);

    /// <summary>How far shadow and glow extend beyond the size. Use about one and a half times their blur, otherwise they are cut off visibly.</summary>
    protected virtual float Reach => 28;

    /// <summary>Draws what is shown until the ornament is painted. It is drawn anew in each frame, so it must be simple. By default nothing.</summary>
    public virtual void Sketch(SKCanvas canvas, float alpha) { }

    protected SKPoint Middle => new(Size.X / 2, Size.Y / 2);

    /// <summary>Paints an icon with a small shadow.</summary>
    protected static void PaintSign(SKCanvas canvas, SKPath sign, SKColor colour, float down)
    {
        using var shadow = sign.Moved(0, down);
        canvas.FillPath(shadow, Colour.Ink.Fade(.5f));
        canvas.FillPath(sign, colour);
    }

    /// <summary>Paints a picture inside a frame. Emblems are placed in the middle; pictures with a background fill the frame.</summary>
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

    /// <summary>For <see cref="Sketch"/>: a window in the colour of its frame, still without a picture.</summary>
    protected void SketchWindow(SKCanvas canvas, SKPath window, SKColor[] metal, float alpha)
    {
        SketchLight.Fill(canvas, window, Middle, Size.Y * .6f, metal[1], alpha);
        canvas.StrokePath(window, metal[1].Fade(alpha), 3);
    }

    /// <summary>Darkens and desaturates the picture of something unavailable.</summary>
    protected static void PaintLampOut(SKCanvas canvas, SKPath window)
    {
        canvas.FillPath(window, Colour.Night.Fade(.66f));
        using var grey = Brush.Fill(new SKColor(0xFF4A3F6A).Fade(.75f));
        grey.BlendMode = SKBlendMode.Color;
        canvas.DrawPath(window, grey);
    }

    /// <summary>Paints a row of stars, one for the most common rarity.</summary>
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
