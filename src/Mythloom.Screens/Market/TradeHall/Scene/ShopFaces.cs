using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.TradeHall;

/// <summary>The cloth on which goods are placed, in the colour of the shop.</summary>
sealed record ShopPageFace(Vector2 Size, SKColor Dye) : Ornament(Size)
{
    const float Band = 20, Patch = 44;

    static readonly SKColor[] Threads = [Colour.Gold, Colour.Deed, Colour.Ember, Colour.Water.Farther(.2f)];

    protected override float Reach => 50;

    public override void Paint(SKCanvas canvas)
    {
        using var cloth = Outlines.Box(Box);
        canvas.DrawShadow(cloth, 30, 10, .7f);
        canvas.FillPath(cloth, Brush.Ball(Middle.X, Size.Y * .4f, Size.X * .72f, Dye, Dye.Mix(Colour.Night, .45f), Dye.Mix(Colour.Ink, .8f)));
        PaintBand(canvas, 0);
        PaintBand(canvas, Size.Y - Band);
        canvas.DrawLinen(cloth, .4f);
        canvas.StrokePath(cloth, Colour.Ink, 3);
        using var stitches = Brush.Line(Colour.Lamp.Fade(.45f), 2);
        stitches.PathEffect = SKPathEffect.CreateDash([12, 9], 0);
        canvas.DrawRect(SKRect.Inflate(Box, -10, -Band - 7), stitches);
        using var fringe = Brush.Line(Colour.Brass, 3);
        for (float x = 5; x < Size.X; x += 11) canvas.DrawLine(x, Size.Y, x + MathF.Sin(x) * 2, Size.Y + 15, fringe);
    }

    void PaintBand(SKCanvas canvas, float top)
    {
        int count = (int)MathF.Round(Size.X / Patch);
        float width = Size.X / count;
        for (int i = 0; i < count; i++)
        {
            using var patch = Outlines.Box(SKRect.Create(i * width, top, width, Band));
            using var lozenge = Outlines.Star((i + .5f) * width, top + Band / 2, Band * .36f, 4);
            canvas.FillPath(patch, Threads[i % Threads.Length]);
            canvas.StrokePath(patch, Colour.Ink, 2);
            canvas.FillPath(lozenge, i % 2 == 0 ? Colour.Ink : Colour.Glow);
        }
    }
}

/// <summary>A round spider's web that fades towards its edge.</summary>
sealed record WebFace(Vector2 Size) : Ornament(Size)
{
    const int Spokes = 14, Rings = 9;

    public override void Paint(SKCanvas canvas)
    {
        using var disc = Outlines.Circle(Middle.X, Middle.Y, Middle.X);
        canvas.FillPath(disc, Brush.Ball(Middle.X, Middle.Y, Middle.X, Colour.Flame.Fade(.6f), Colour.Ember.Fade(.2f), Colour.Ember.Fade(0)));
        for (int ring = 1; ring <= Rings; ring++)
        {
            using var thread = Brush.Line(Colour.Lamp.Fade(.75f * (Rings + 1 - ring) / Rings), 2);
            for (int spoke = 0; spoke < Spokes; spoke++)
            {
                canvas.DrawLine(Knot(spoke, ring - 1), Knot(spoke, ring), thread);
                canvas.DrawLine(Knot(spoke, ring), Knot(spoke + 1, ring), thread);
            }
        }
    }

    SKPoint Knot(int spoke, int ring)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * spoke / Spokes);
        return new(Middle.X * (1 + cos * ring / Rings), Middle.Y * (1 + sin * ring / Rings));
    }
}

/// <summary>The background of a speech bubble that points down at the speaker.</summary>
sealed record BubbleFace(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 44;

    public override void Paint(SKCanvas canvas)
    {
        using var plate = Outlines.Plate(Box, CornerRadius.Button);
        using var point =
            Outlines.Smooth([new(Middle.X + 60, Size.Y - 4), new(Middle.X + 104, Size.Y - 4), new(Middle.X + 56, Size.Y + 28)], [true, true, true]);
        using var paper = plate.Op(point, SKPathOp.Union);
        canvas.DrawShadow(paper, 14, 5);
        canvas.FillPath(paper, Brush.Down(Box, Colour.Glow, Colour.Paper, Colour.PaperShade));
        canvas.DrawMetal(paper, Metals.Gold, 3);
    }
}
