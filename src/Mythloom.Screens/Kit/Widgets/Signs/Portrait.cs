using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A round picture in a metal ring, such as the head of a hero.</summary>
public class Portrait : Surface
{
    Artwork? _picture;

    public Portrait(float radius, Artwork? picture = null) : base(static size => new PortraitFace(size, null))
    {
        Anchor = Anchor.Centre;
        Size = new(radius * 2);
        Picture = picture;
    }

    public Artwork? Picture
    {
        get => _picture;
        set
        {
            if (_picture == value) return;
            _picture = value;
            ShowOther(size => new PortraitFace(size, value));
        }
    }
}

sealed record PortraitFace(Vector2 Size, Artwork? Picture) : Ornament(Size)
{
    public override void Paint(SKCanvas canvas)
    {
        using var disc = Outlines.Circle(Middle.X, Middle.Y, Size.X / 2);
        canvas.DrawShadow(disc, 12, 5, .65f);
        canvas.FillPath(disc, Brush.Ball(Middle.X, Middle.Y, Size.X * .6f, Colour.Dusk, Colour.Night));
        if (Picture is { } picture) PaintFilling(canvas, disc, picture);
        canvas.DrawMetal(disc, Picture == null ? Metals.Iron : Metals.Gold, Math.Max(3, Size.X * .04f));
    }

    public override void Sketch(SKCanvas canvas, float alpha)
    {
        using var disc = Outlines.Circle(Middle.X, Middle.Y, Size.X / 2);
        SketchWindow(canvas, disc, Picture == null ? Metals.Iron : Metals.Gold, alpha);
    }
}
