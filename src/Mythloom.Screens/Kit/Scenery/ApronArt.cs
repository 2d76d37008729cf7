using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Scenery;

/// <summary>The floor before the picture: a lit brass edge, a frieze of scrolls, and the dark below it.</summary>
sealed record ApronArt(float Width, float Height, SKColor Tint) : Artwork
{
    const float Frieze = 92, Scroll = 64;

    public override SKRect Bounds => new(0, -40, Width, Height);

    public override SKRect Box => new(0, 0, Width, Height);

    public override void Paint(SKCanvas canvas)
    {
        using var board = Outlines.Box(new(-10, 0, Width + 10, Height + 10));
        canvas.DrawShadow(board, blur: 30, down: -10, opacity: .6f);
        canvas.FillPath(board, SKShader.CreateLinearGradient(
            new(0, 0), new(0, Height), [Tint.Mix(Colour.Plum, .55f), Colour.Plum.Mix(Colour.Night, .5f), Colour.Ink], [0, .34f, 1], SKShaderTileMode.Clamp));
        canvas.DrawLinen(board);

        using var edge = Outlines.Box(new(0, 0, Width, 5));
        canvas.FillPath(edge, Brush.Across(0, Width, Colour.BrassDark, Colour.Brass, Colour.Glow, Colour.Brass, Colour.BrassDark));
        using var groove = Outlines.Box(new(0, 5, Width, 8));
        canvas.FillPath(groove, Colour.Ink.Fade(.6f));

        var brass = Colour.Brass.Fade(.32f);
        using var line = Outlines.Box(new(0, Frieze - 1, Width, Frieze + 1));
        canvas.FillPath(line, brass);
        using var scroll = ShapeText.Rib($"-24,{Frieze},2 0,{Frieze - 4},4 16,{Frieze - 16},4 @-9");
        for (float x = Scroll / 2; x < Width; x += Scroll)
        {
            using var one = scroll.Moved(x, 0);
            canvas.FillPath(one, brass);
        }
    }
}
