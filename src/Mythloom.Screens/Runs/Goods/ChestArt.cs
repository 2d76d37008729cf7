using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Goods;

/// <summary>A leather chest; when open, light shines out of it.</summary>
sealed record ChestArt(bool IsOpen, bool IsLit = false) : Ornament(FullSize)
{
    public static readonly Vector2 FullSize = new(480, 400);

    /// <summary>Position of its feet, relative to the lower edge of the canvas.</summary>
    public static readonly Vector2 Place = new(0, 28);

    const float Enlarged = 1.6f;
    static readonly SKColor Body = new(0xFFA55F2B), Lid = new(0xFFC9772F), Inside = new(0xFF8A4A2C), Clasp = new(0xFFEBB03C), Band = new(0xFF7A2F3C);

    protected override float Reach => 200;

    public override void Paint(SKCanvas canvas)
    {
        canvas.Translate(Middle.X, Size.Y);
        canvas.Scale(Enlarged);
        if (IsOpen) Cut(canvas, "-128,-150! -150,-250 -90,-300 90,-300 150,-250 128,-150!", new(Inside, LeatherEdge.Line));
        using var light = Outlines.Circle(0, -140, 230);
        canvas.FillPath(light, Brush.Ball(0, -140, 230, Colour.Glow, Colour.Lamp.Fade(IsOpen || IsLit ? .75f : .45f), Colour.Lamp.Fade(0)));
        if (IsOpen) Cut(canvas, "-120,-150! -60,-176 0,-158 60,-180 120,-150!", new(Colour.Gold));
        Cut(canvas, "-140,-152! 140,-152! 128,0! -128,0!", new(Body, LeatherEdge.Line));
        if (!IsOpen) Cut(canvas, "-146,-150! -150,-200 -100,-246 100,-246 150,-200 146,-150!", new(Lid, LeatherEdge.Bead));
        int top = IsOpen ? -154 : -252;
        foreach (int x in (ReadOnlySpan<int>)[-102, 72]) Cut(canvas, $"{x},{top}! {x + 30},{top}! {x + 30},2! {x},2!", new(Band, LeatherEdge.Bead));
        Cut(canvas, "-26,-166! 26,-166! 26,-104 0,-84 -26,-104!", new(Clasp, LeatherEdge.Line));
        using var keyhole = Outlines.Star(0, -128, 15, 4, .45f);
        canvas.FillPath(keyhole, IsOpen ? Colour.Ink : Colour.Glow);
    }

    static void Cut(SKCanvas canvas, string outline, Leather leather)
    {
        using var piece = ShapeText.Cut(outline);
        canvas.StrokePath(piece, Colour.Ink, 11);
        leather.Paint(canvas, piece);
    }
}
