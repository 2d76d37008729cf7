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
            Show(size => new PortraitFace(size, value));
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
}

/// <summary>A small light box: a place or a puppet seen through a window with bitten corners. Locked, the lamp behind it is out.</summary>
public sealed record LightBoxFace(Vector2 Size, Artwork Picture, SKColor[] Metal, bool IsLit = false, bool IsLocked = false) : Ornament(Size)
{
    protected override float Reach => IsLit ? 84 : 46;

    public override void Paint(SKCanvas canvas)
    {
        using var window = Outlines.Plate(Box, Bite.Panel);
        canvas.DrawShadow(window, 24, 9, .6f);
        if (IsLit) canvas.DrawGlow(window, Colour.Lamp, 56, .85f);
        PaintFilling(canvas, window, Picture);
        if (IsLocked) PaintLampOut(canvas, window);
        canvas.DrawMetal(window, IsLocked ? Metals.Iron : Metal, 4);
    }
}
