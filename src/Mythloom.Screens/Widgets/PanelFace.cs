using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A board of dark paper with bitten corners and, for what stands on its own, a brass inlay.</summary>
public sealed record PanelFace(Vector2 Size, float Corner = Bite.Panel, bool Inlaid = true) : Ornament(Size)
{
    public SKColor Tint { get; init; } = Colour.Plum;

    /// <summary>Of a line along the edge, such as a tooltip has.</summary>
    public SKColor? Edge { get; init; }

    protected override float Reach => 56;

    public override void Paint(SKCanvas canvas)
    {
        using var board = Outlines.Plate(Box, Corner);
        canvas.DrawShadow(board, 30, 10, .6f);
        canvas.FillPath(board, Brush.Down(Box, Tint.Mix(Colour.Dusk, .45f), Tint, Colour.Night));
        canvas.DrawLinen(board, .28f);
        canvas.StrokePath(board, Colour.Ink, 3);
        if (Edge is { } edge) canvas.StrokePath(board, edge, 2.4f);
        if (!Inlaid) return;
        using var inlay = Outlines.Plate(SKRect.Inflate(Box, -7, -7), Corner);
        canvas.StrokePath(inlay, Brush.Down(Box, Colour.BrassLight, Colour.Brass, Colour.BrassDark), 2);
    }
}

/// <summary>A small dark plate for words on a picture.</summary>
public sealed record TagFace(Vector2 Size, float Corner = Bite.Tag) : Ornament(Size)
{
    protected override float Reach => 3;

    public override void Paint(SKCanvas canvas)
    {
        using var plate = Outlines.Plate(Box, Corner);
        canvas.FillPath(plate, Colour.Night.Fade(.9f));
        canvas.StrokePath(plate, Colour.Brass.Fade(.7f), 1.6f);
    }
}

/// <summary>Lit paper for something that has just happened.</summary>
public sealed record ToastFace(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 36;

    public override void Paint(SKCanvas canvas)
    {
        using var paper = Outlines.Plate(Box, Bite.Button);
        canvas.DrawShadow(paper, 18, 8, .7f);
        canvas.DrawGlow(paper, Colour.Lamp, 18, .5f);
        canvas.FillPath(paper, Brush.Down(Box, Colour.Glow, Colour.Paper, Colour.PaperShade));
        canvas.DrawLinen(paper, .25f);
        canvas.DrawMetal(paper, Metals.Gold, 2.4f);
    }
}

/// <summary>The ribbon across the upper edge of a panel, with its two tails.</summary>
public sealed record RibbonFace(Vector2 Size, SKColor Dye) : Ornament(Size)
{
    const float Tail = 34;

    protected override float Reach => Tail + 12;

    public override void Paint(SKCanvas canvas)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            using var tail = Outlines.Smooth(
                [At(-26, 12), At(Tail, 12), At(Tail - 18, Size.Y / 2 + 8), At(Tail, Size.Y + 6), At(-26, Size.Y + 6)], [true, true, true, true, true]);
            canvas.DrawShadow(tail, 8, 3);
            canvas.FillPath(tail, Dye.Farther(.5f));
            canvas.StrokePath(tail, Colour.Ink, 2);

            SKPoint At(float outward, float y) => new(Size.X / 2 + side * (Size.X / 2 + outward), y);
        }
        using var band = Outlines.Plate(Box, 10);
        canvas.DrawShadow(band, 12, 5);
        canvas.FillPath(band, Brush.Down(Box, Dye.Hot.Mix(Dye, .55f), Dye, Dye.Deep));
        canvas.DrawLinen(band, .25f);
        canvas.DrawMetal(band, Metals.Gold, 2.6f);
    }
}
