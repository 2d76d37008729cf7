using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A dark background with concave corners and an optional brass inlay.</summary>
public sealed record PanelFace(Vector2 Size, float Corner = CornerRadius.Panel, bool Inlaid = true) : Ornament(Size)
{
    public SKColor Tint { get; init; } = Colour.Plum;

    /// <summary>Colour of an outline, as tooltips have; null for none.</summary>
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
