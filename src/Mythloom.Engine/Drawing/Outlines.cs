using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>The functions that create the outlines of all shapes on the stage.</summary>
public static class Outlines
{
    /// <summary>The length of the curve handles of a smooth outline, as a share of each segment.</summary>
    const float SmoothReach = .36f;

    /// <summary>
    /// A closed outline through points, smooth except at the sharp ones. It always runs clockwise, because rows of punched holes are placed on its right, which
    /// is the inside.
    /// </summary>
    public static SKPath Smooth(SKPoint[] points, bool[] sharp)
    {
        if (TwiceArea(points) < 0)
        {
            Array.Reverse(points);
            Array.Reverse(sharp);
        }
        int count = points.Length;
        using var path = new SKPathBuilder();
        path.MoveTo(points[0]);
        for (int i = 0; i < count; i++)
        {
            int next = (i + 1) % count;
            var segment = points[next] - points[i];
            path.CubicTo(points[i] + Handle(i, segment), points[next] - Handle(next, segment), points[next]);
        }
        path.Close();
        return path.Detach();

        SKPoint Handle(int i, SKPoint segment)
        {
            if (sharp[i]) return Scaled(segment, .33f);
            var along = points[(i + 1) % count] - points[(i + count - 1) % count];
            return Scaled(along, segment.Length * SmoothReach / Math.Max(along.Length, .001f));
        }
    }

    /// <summary>A rectangle with round notches in its corners.</summary>
    public static SKPath Plate(SKRect box, float radius)
    {
        float r = Math.Min(radius, Math.Min(box.Width, box.Height) / 2);
        using var path = new SKPathBuilder();
        path.MoveTo(box.Left + r, box.Top);
        path.LineTo(box.Right - r, box.Top);
        ConcaveCorner(box.Right, box.Top + r);
        path.LineTo(box.Right, box.Bottom - r);
        ConcaveCorner(box.Right - r, box.Bottom);
        path.LineTo(box.Left + r, box.Bottom);
        ConcaveCorner(box.Left, box.Bottom - r);
        path.LineTo(box.Left, box.Top + r);
        ConcaveCorner(box.Left + r, box.Top);
        path.Close();
        return path.Detach();

        void ConcaveCorner(float x, float y) => path.ArcTo(r, r, 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, x, y);
    }

    public static SKPath Box(SKRect box) => Build(path => path.AddRect(box, SKPathDirection.Clockwise));

    public static SKPath Rounded(SKRect box, float radius) => Build(path => path.AddRoundRect(box, radius, radius, SKPathDirection.Clockwise));

    public static SKPath Pill(SKRect box) => Rounded(box, box.Height / 2);

    public static SKPath Circle(float x, float y, float radius) => Build(path => path.AddCircle(x, y, radius, SKPathDirection.Clockwise));

    /// <summary>A regular polygon, or a star if the inner radius is a share of the outer one.</summary>
    public static SKPath Star(float x, float y, float radius, int points, float inner = 1, float turn = -90)
    {
        int corners = inner < 1 ? 2 * points : points;
        return Build(path =>
        {
            for (int i = 0; i < corners; i++)
            {
                float angle = (turn + 360f * i / corners) * MathF.PI / 180;
                float reach = inner < 1 && i % 2 == 1 ? radius * inner : radius;
                var corner = new SKPoint(x + reach * MathF.Cos(angle), y + reach * MathF.Sin(angle));
                if (i == 0) path.MoveTo(corner);
                else path.LineTo(corner);
            }
            path.Close();
        });
    }

    /// <summary>A sheet with a window cut out.</summary>
    public static SKPath Sheet(SKRect box, SKPath window) => Build(path =>
    {
        path.AddRect(box, SKPathDirection.Clockwise);
        path.AddPath(window, SKPathAddMode.Append);
        path.FillType = SKPathFillType.EvenOdd;
    });

    /// <summary>Many outlines in one path, with overlapping areas filled.</summary>
    public static SKPath Join(IEnumerable<SKPath> outlines) => Build(path =>
    {
        foreach (var outline in outlines) path.AddPath(outline, SKPathAddMode.Append);
        path.FillType = SKPathFillType.Winding;
    });

    /// <summary>Many outlines merged into one without inner lines, whatever their directions.</summary>
    public static SKPath Melt(IReadOnlyList<SKPath> outlines)
    {
        SpareCores.StandBack();
        using var builder = new SKPath.OpBuilder();
        foreach (var outline in outlines) builder.Add(outline, SKPathOp.Union);
        var melted = new SKPath();
        if (builder.Resolve(melted) && !melted.IsEmpty) return melted;
        // The builder fails for some curves that nearly touch, but merging one pair at a time still works.
        return MeltInSteps(outlines);
    }

    /// <summary>
    /// Merges many large outlines, which can take a tenth of a second, with pauses for the frames. Always adds a single one: if two groups are merged that are
    /// merged themselves, parts get lost where curves nearly touch. Holes can run in any direction.
    /// </summary>
    public static SKPath MeltInSteps(IEnumerable<SKPath> outlines)
    {
        SKPath all = new();
        foreach (var outline in outlines)
        {
            SpareCores.StandBack();
            if (all.Op(outline, SKPathOp.Union) is not { } merged) continue;
            all.Dispose();
            all = merged;
        }
        return all;
    }

    public static SKPath Without(this SKPath path, SKPath hole) => path.Op(hole, SKPathOp.Difference) ?? path;

    public static SKPath Moved(this SKPath path, SKMatrix matrix)
    {
        var moved = new SKPath();
        path.Transform(matrix, moved);
        return moved;
    }

    public static SKPath Moved(this SKPath path, float x, float y) => path.Moved(SKMatrix.CreateTranslation(x, y));

    /// <summary>Mean thickness of a shape: the width of a rod, the radius of a disc.</summary>
    public static float Thickness(this SKPath path)
    {
        using var measure = new SKPathMeasure(path);
        float area = 0, length = 0;
        do
        {
            int steps = Math.Max(8, (int)(measure.Length / 4));
            var from = measure.GetPosition(0);
            for (int i = 1; i <= steps; i++)
            {
                var to = measure.GetPosition(measure.Length * i / steps);
                area += from.X * to.Y - to.X * from.Y;
                from = to;
            }
            length += measure.Length;
        }
        while (measure.NextContour());
        return length < .1f ? 0 : Math.Abs(area) / length;
    }

    static SKPath Build(Action<SKPathBuilder> draw)
    {
        using var path = new SKPathBuilder();
        draw(path);
        return path.Detach();
    }

    static float TwiceArea(SKPoint[] points)
    {
        float area = 0;
        for (int i = 0; i < points.Length; i++)
        {
            var next = points[(i + 1) % points.Length];
            area += points[i].X * next.Y - next.X * points[i].Y;
        }
        return area;
    }

    static SKPoint Scaled(SKPoint point, float factor) => new(point.X * factor, point.Y * factor);
}
