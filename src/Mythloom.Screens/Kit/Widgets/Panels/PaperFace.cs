using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The light background of a spoken line.</summary>
/// <param name="PointsTo">The side of the speaker: -1 left, 1 right, 0 if there is none.</param>
sealed record PaperFace(Vector2 Size, int PointsTo = 0) : Ornament(Size)
{
    const float Point = 98, ShortPoint = 44, HalfWidth = 40, Overlap = 10;

    /// <summary>Distance from the middle of the paper to a speaker above it, if there is one.</summary>
    public float? SpeakerAbove { get; init; }

    bool HasPoint => PointsTo != 0 || SpeakerAbove is not null;

    protected override float Reach => 60 + (PointsTo != 0 ? Point : HasPoint ? ShortPoint : 0);

    /// <summary>It rises out of the dark, so nobody sees that its first frames only have the sketch.</summary>
    protected override bool MayComeLate => true;

    protected override bool IsAwaited => true;

    public override void Sketch(SKCanvas canvas, float alpha)
    {
        using var plate = Outlines.Plate(Box, CornerRadius.Popup);
        canvas.FillPath(plate, Colour.Paper.Fade(alpha));
    }

    public override void Paint(SKCanvas canvas)
    {
        using var plate = Outlines.Plate(Box, CornerRadius.Popup);
        using var point = Outlines.Smooth(CornersOfPoint(), [true, true, true]);
        using var paper = HasPoint ? plate.Op(point, SKPathOp.Union) : new(plate);
        canvas.DrawShadow(paper, 34, 12, .7f);
        canvas.DrawGlow(paper, Colour.Lamp, 40, .6f);
        canvas.FillPath(paper, Brush.Ball(Middle.X, Middle.Y, Size.X * .69f, Colour.Glow.Mix(SKColors.White, .45f), Colour.Paper, Colour.PaperShade));
        canvas.DrawLinen(paper, .25f);
        canvas.DrawMetal(paper, Metals.Gold, 4);
    }

    SKPoint[] CornersOfPoint()
    {
        if (SpeakerAbove is { } above) return Upright(above);
        return [At(-10, -48), At(Point, -26), At(-10, 26)];
    }

    /// <summary>Near the end of the paper the point leans outwards, because it has no room on the corner.</summary>
    SKPoint[] Upright(float x)
    {
        float room = Middle.X - 2 * CornerRadius.Popup - HalfWidth, rooted = Middle.X + Math.Clamp(x, -room, room);
        return [new(rooted - HalfWidth, Overlap), new(Middle.X + Math.Clamp(x, -Middle.X, Middle.X), -ShortPoint), new(rooted + HalfWidth, Overlap)];
    }

    SKPoint At(float outward, float down) => new(Middle.X + PointsTo * (Middle.X + outward), Middle.Y + down);
}
