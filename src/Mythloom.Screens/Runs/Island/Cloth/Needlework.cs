using System.Numerics;
using Mythloom.Game.Maps.Island;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>Converts outlines of the island to panel coordinates (y points down), and draws stitches along them.</summary>
static class Needlework
{
    /// <summary>For a panel of this size whose pivot is its centre, <see cref="Map.FromView"/> is the inverse of <see cref="Map.ToScreenPosition"/>.</summary>
    public static readonly Vector2 PanelSize = new(1888, 1062);

    public static SKPoint OnPanel(this Vector2 mapPoint)
    {
        // The sea extends beyond the map, where ToScreenPosition clamps its result.
        var inside = Map.ToScreenPosition(mapPoint);
        float beyond = mapPoint.X - Math.Clamp(mapPoint.X, 0, Map.Width), unit = Map.ToScreenPosition(Vector2.UnitY).X - Map.ToScreenPosition(default).X;
        return new(inside.X, PanelSize.Y - inside.Y + beyond * unit);
    }

    public static SKPath Area(IEnumerable<IEnumerable<Vector2>> loops)
    {
        using SKPathBuilder path = new() { FillType = SKPathFillType.EvenOdd };
        foreach (var loop in loops) path.AddPoly([.. loop.Select(OnPanel)], true);
        return path.Detach();
    }

    public static SKPath Line(IEnumerable<SKPoint> points)
    {
        using SKPathBuilder path = new();
        path.AddPoly([.. points], false);
        return path.Detach();
    }

    public static SKRect BoxOf(IEnumerable<IEnumerable<Vector2>> loops, float margin)
    {
        using var area = Area(loops);
        return SKRect.Inflate(area.Bounds, margin, margin);
    }

    /// <summary>Draws a dashed line of stitches.</summary>
    public static void RunningStitch(this SKCanvas canvas, SKPath line, SKColor colour, float width, float length, float gap)
    {
        using var thread = Brush.Line(colour, width);
        using (thread.PathEffect = SKPathEffect.CreateDash([length, gap], 0)) canvas.DrawPath(line, thread);
    }

    /// <summary>Draws slanted stitches across a line, each with a small shadow.</summary>
    public static void WhipStitch(this SKCanvas canvas, SKPath line, SKColor colour, float reach = 5, float step = 13)
    {
        using SKPathMeasure measure = new(line);
        using SKPaint shadow = Brush.Line(Colour.Ink.Fade(.4f), 3.2f), thread = Brush.Line(colour, 2.3f);
        do
        {
            int count = (int)(measure.Length / step);
            for (int i = 0; i < count; i++)
            {
                measure.GetPositionAndTangent(measure.Length * i / count, out var at, out var along);
                SKPoint half = new((along.X * .35f - along.Y) * reach, (along.Y * .35f + along.X) * reach), down = new(.6f, 1.3f);
                canvas.DrawLine(at - half + down, at + half + down, shadow);
                canvas.DrawLine(at - half, at + half, thread);
            }
        }
        while (measure.NextContour());
    }

    /// <summary>Fills a rectangle with a repeated pattern of fine stitches.</summary>
    public static void Quilt(this SKCanvas canvas, SKRect box, Quilting pattern, SKColor colour, float side = 48)
    {
        float scale = canvas.TotalMatrix.ScaleX;
        int pixels = Math.Max(1, (int)(side * scale));
        using var tile = SKSurface.Create(new SKImageInfo(pixels, pixels));
        tile.Canvas.Scale(pixels / 48f);
        using (var lines = Pattern(pattern)) tile.Canvas.RunningStitch(lines, colour, 1.4f * 48 / side, 3.5f, 3);
        using var image = tile.Snapshot();
        using var tiles = image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, SKMatrix.CreateScale(1 / scale, 1 / scale));
        using SKPaint paint = new() { Shader = tiles };
        canvas.DrawRect(box, paint);
    }

    /// <summary>Draws a decoration as a small piece of cloth that stands at a point.</summary>
    /// <param name="size">Length of its longer side. A negative value mirrors it.</param>
    public static void Applique(this SKCanvas canvas, (SKPath Paper, SKPath Lit) thing, SKPoint foot, float size, SKColor dye, SKColor light)
    {
        var own = thing.Paper.Bounds;
        float scale = size / Math.Max(own.Width, own.Height);
        var place = SKMatrix.CreateScaleTranslation(scale, Math.Abs(scale), foot.X - own.MidX * scale, foot.Y - own.Bottom * Math.Abs(scale));
        using SKPath shape = thing.Paper.Moved(place), lit = thing.Lit.Moved(place);
        using (var shadow = Brush.Fill(Colour.Ink.Fade(.24f))) canvas.DrawOval(foot.X + 2, foot.Y, shape.Bounds.Width * .5f + 3, 4, shadow);
        canvas.StrokePath(shape, dye.Deep.Farther(.55f), 3.2f);
        canvas.StrokePath(shape, dye, .9f);
        canvas.FillPath(shape, Brush.Down(shape.Bounds, dye.Mix(light, .32f), dye, dye.Mix(dye.Deep, .55f)));
        canvas.FillPath(lit, light);
    }

    /// <summary>The pattern for a tile of 48 units.</summary>
    static SKPath Pattern(Quilting pattern) => SKPath.ParseSvgPathData(pattern switch
    {
        Quilting.Waves => "M0 24A24 22 0 0 1 48 24M9 24A15 13 0 0 1 39 24"
            + "M-24 48A24 22 0 0 1 24 48A24 22 0 0 1 72 48M-15 48A15 13 0 0 1 15 48M33 48A15 13 0 0 1 63 48",
        Quilting.Leaves => "M0 24A24 24 0 0 1 48 24A24 24 0 0 1 0 24M0 24A24 24 0 0 0 24 0A24 24 0 0 0 48 24A24 24 0 0 0 24 48A24 24 0 0 0 0 24",
        Quilting.Dunes => "M0 8Q12 -2 24 8T48 8M0 24Q12 14 24 24T48 24M0 40Q12 30 24 40T48 40",
        Quilting.Peaks => "M0 20L24 2L48 20M0 30L24 12L48 30M0 46L24 28L48 46",
        Quilting.Rings => "M24 4L44 24L24 44L4 24ZM24 15L33 24L24 33L15 24Z",
        Quilting.Rays => "M0 5H48M0 17H30M0 29H48M18 41H48",
        _ => "M0 12H48M0 36H48M12 0V48M36 0V48",
    });
}
