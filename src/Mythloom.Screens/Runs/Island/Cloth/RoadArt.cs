using System.Numerics;
using Mythloom.Game.Maps.Island;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>A road as a dashed line of stitches. A blocked part is shown as a loose thread between two buttons.</summary>
/// <param name="State"><see cref="RegionState.Passed"/> once the hero has used it. The moving dashes of an available road are drawn separately.</param>
sealed record RoadArt(Road Road, RegionState State) : Artwork
{
    const int ThreadSteps = 48;

    readonly Uncompared<SKRect> _bounds = new(Needlework.BoxOf([Points(Road)], 24));

    public override SKRect Bounds => _bounds.Value;

    protected override bool MayComeLate => true;

    /// <summary>The points of the road from marker to marker, in panel coordinates.</summary>
    public static IEnumerable<SKPoint> Course(Road road) => Points(road).Select(Needlework.OnPanel);

    /// <summary>The parts of the road that are not blocked.</summary>
    public static SKPath Sewn(Road road) => Outlines.Join(road.Pieces.Select(piece => Needlework.Line(Smoothed(piece).Select(Needlework.OnPanel))));

    public override void Paint(SKCanvas canvas)
    {
        var colour = State switch
        {
            RegionState.Open => Colour.Glow,
            RegionState.Passed => MapVisualShapeParams.Travelled,
            RegionState.Missed => Colour.Haze,
            _ => MapVisualShapeParams.RoadColor,
        };
        using var sewn = Sewn(Road);
        if (State == RegionState.Open) canvas.StrokePath(sewn, Colour.Lamp, MapVisualShapeParams.roadStrokeThickness + 7);
        float bed = State switch { RegionState.Open => 1, RegionState.Missed => .3f, _ => .55f };
        canvas.StrokePath(sewn, (State == RegionState.Open ? Colour.OnFlame : Colour.Ink).Fade(bed), MapVisualShapeParams.roadStrokeThickness + 1);
        if (State == RegionState.Passed)
        {
            canvas.StrokePath(sewn, colour, 7);
            canvas.WhipStitch(sewn, colour.Hot, reach: 2.4f, step: 8);
        }
        else if (State != RegionState.Open)
            canvas.RunningStitch(sewn, colour, MapVisualShapeParams.roadThinkness - 1, MapVisualShapeParams.Stitch, MapVisualShapeParams.StitchGap);
        if (!Road.IsBroken) return;
        using var thread = Needlework.Line(LooseThread(Road).Select(Needlework.OnPanel));
        canvas.StrokePath(thread, Colour.Ink.Fade(.75f), 7);
        canvas.StrokePath(thread, colour, 3.2f);
        PaintButton(canvas, Road.Pieces[0][^1].OnPanel(), colour);
        PaintButton(canvas, Road.Pieces[1][0].OnPanel(), colour);
    }

    static IEnumerable<Vector2> Points(Road road) =>
        road.IsBroken ? [.. Smoothed(road.Pieces[0]), .. LooseThread(road), .. Smoothed(road.Pieces[1])] : Smoothed(road.Pieces[0]);

    static Vector2[] Smoothed(Vector2[] piece) => IslandShapes.Rounded(piece, 3);

    /// <summary>A curve that sags and has a loop in the middle.</summary>
    static IEnumerable<Vector2> LooseThread(Road road)
    {
        var (from, to) = (road.Pieces[0][^1], road.Pieces[1][0]);
        var along = from.DirectionTo(to);
        Vector2 aside = new(along.Y, -along.X);
        float length = Vector2.Distance(from, to), loop = Math.Min(1.6f, length * .2f);
        return Enumerable.Range(0, ThreadSteps + 1).Select(step =>
        {
            float share = step / (float)ThreadSteps, turn = Math.Clamp((share - .3f) / .4f, 0, 1);
            float ahead = share < .3f ? share / .3f * .46f : share > .7f ? .54f + (share - .7f) / .3f * .46f : .46f + .08f * turn;
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            return Vector2.Lerp(from, to, ahead) + aside * (MathF.Sin(ahead * MathF.PI) * length * .12f - (1 - cos) * loop) + along * sin * loop;
        });
    }

    static void PaintButton(SKCanvas canvas, SKPoint at, SKColor colour)
    {
        using var disc = Outlines.Circle(at.X, at.Y, 10);
        canvas.StrokePath(disc, Colour.Ink, 4);
        canvas.FillPath(disc, Brush.Ball(at.X - 3, at.Y - 4, 16, colour, colour.Mix(Colour.BrassDark, .6f)));
        using var hole = Brush.Fill(Colour.Ink);
        for (int i = 0; i < 4; i++) canvas.DrawCircle(at.X + i % 2 * 6.4f - 3.2f, at.Y + i / 2 * 6.4f - 3.2f, 1.7f, hole);
    }
}
