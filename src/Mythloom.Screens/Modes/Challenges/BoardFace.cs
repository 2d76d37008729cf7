using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Challenges;

/// <summary>A framed board hanging from a cord, with the icon of a class.</summary>
/// <param name="Size">Includes the cord above the frame.</param>
sealed record BoardFace(Vector2 Size, Artwork? Sign, Soul Colours, bool IsLocked, bool IsMastered) : Ornament(Size)
{
    /// <summary>Shares of the width.</summary>
    public const float CordHeight = .16f, NameHeight = .36f;

    static readonly SKColor Wood = new(0xFF8A5230);

    protected override float Reach => Size.X * .16f;

    public override void Paint(SKCanvas canvas)
    {
        float unit = Size.X, top = unit * CordHeight, rim = unit * .05f;
        PaintCord(canvas, top + rim, unit);
        SKRect outer = new(0, top, Size.X, Size.Y), inner = SKRect.Inflate(outer, -rim, -rim);
        using var frame = Outlines.Plate(outer, unit * .05f);
        canvas.DrawShadow(frame, 16, 7, .6f);
        if (IsMastered) canvas.DrawGlow(frame, Colour.Lamp, unit * .1f, .9f);
        canvas.FillPath(frame, Brush.Down(outer, Wood.Hot, Wood, Wood.Deep));
        canvas.DrawLinen(frame, .5f);
        canvas.StrokePath(frame, Colour.Ink, 3);
        using var slate = Outlines.Plate(inner, unit * .045f);
        PaintSlate(canvas, slate, inner);
        if (IsLocked) PaintLampOut(canvas, frame);
        canvas.DrawMetal(slate, IsLocked ? Metals.Iron : IsMastered ? Metals.Gold : Metals.Copper, unit * .012f);
    }

    void PaintCord(SKCanvas canvas, float bottom, float unit)
    {
        float nail = unit * .03f;
        using var cord = Outlines.Smooth([new(unit * .2f, bottom), new(Middle.X, nail), new(unit * .8f, bottom)], [true, true, true]);
        canvas.StrokePath(cord, Colour.Ink, unit * .03f);
        canvas.StrokePath(cord, IsLocked ? Colour.Haze : Colour.PaperShade, unit * .014f);
        using var head = Outlines.Circle(Middle.X, nail, nail);
        canvas.FillPath(head, IsLocked ? Colour.Haze : Colour.Brass);
        canvas.StrokePath(head, Colour.Ink, 2);
    }

    void PaintSlate(SKCanvas canvas, SKPath slate, SKRect inner)
    {
        float foot = inner.Bottom - Size.X * NameHeight, y = (inner.Top + foot) / 2;
        canvas.Save();
        canvas.ClipPath(slate, SKClipOperation.Intersect, true);
        canvas.FillPath(slate, Colours.Papers[4]);
        for (int ring = 3; ring >= 0; ring--)
        {
            using var paper = Outlines.Star(Middle.X, y, Size.X * (.3f + .105f * ring), 14 + 2 * ring, .9f, turn: 11 * ring);
            canvas.DrawShadow(paper, 8, 2, .4f);
            canvas.FillPath(paper, Colours.Papers[ring]);
        }
        canvas.FillPath(slate, Brush.Down(foot - Size.X * .08f, foot + Size.X * .06f, Colour.Ink.Fade(0), Colour.Ink.Fade(.88f)));
        canvas.DrawLinen(slate);
        if (Sign is { } sign)
        {
            canvas.Translate(Middle.X, y);
            canvas.Scale(Size.X * .8f / sign.Box.Width);
            canvas.Translate(-sign.Box.MidX, -sign.Box.MidY);
            sign.Paint(canvas);
        }
        canvas.Restore();
    }
}
