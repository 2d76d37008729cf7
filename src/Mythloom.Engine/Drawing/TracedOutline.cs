using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// An outline that frames draw directly on a machine without a graphics card. Each band of the window sorts all points of it, and strokes and joined shapes
/// have most of theirs inside, where nobody sees them. So another thread paints the shape once and follows its edge, which leaves a fifth.
/// </summary>
sealed class TracedOutline(SKPath outline) : IPainting
{
    /// <summary>Pixels per unit at which the edge is followed.</summary>
    const float Scale = 2;

    /// <summary>How far the result may lie beside the edge, in units.</summary>
    const float Tolerance = .12f;

    /// <summary>Empty pixels around the shape.</summary>
    const int Margin = 2;

    /// <summary>The least value of a pixel inside the shape.</summary>
    const int Inside = 128;

    /// <summary>Marks a pixel whose left edge was followed. One step of 256 moves the edge too little to matter.</summary>
    const byte Followed = 1;

    volatile SKPath? _traced;
    bool _isAsked;

    /// <summary>The original until the other one is ready. Main thread only.</summary>
    public SKPath Path
    {
        get
        {
            if (!_isAsked && !Artworks.OnDemand)
            {
                _isAsked = true;
                Painters.Ahead.Add(this);
            }
            return _traced ?? outline;
        }
    }

    public void Paint()
    {
        var path = Trace(outline);
        // The bounds are computed here, because several threads draw it.
        if (!path.Bounds.IsEmpty) _traced = path;
    }

    internal static SKPath Trace(SKPath outline)
    {
        var box = outline.Bounds;
        SKImageInfo size = new((int)MathF.Ceiling(box.Width * Scale) + 2 * Margin, (int)MathF.Ceiling(box.Height * Scale) + 2 * Margin, SKColorType.Alpha8);
        using SKBitmap shape = new(size, size.Width);
        using (SKCanvas canvas = new(shape))
        {
            canvas.Clear();
            canvas.Translate(Margin, Margin);
            canvas.Scale(Scale);
            canvas.Translate(-box.Left, -box.Top);
            canvas.FillPath(outline, SKColors.Black);
        }
        using var pixels = shape.PeekPixels();
        using SKPathBuilder traced = new();
        var place = SKMatrix.CreateTranslation(.5f - Margin, .5f - Margin).PostConcat(SKMatrix.CreateScale(1 / Scale, 1 / Scale))
            .PostConcat(SKMatrix.CreateTranslation(box.Left, box.Top));
        FollowEdges(pixels.GetPixelSpan<byte>(), size.Width, edge =>
        {
            for (int i = 0; i < edge.Count; i++) edge[i] = place.MapPoint(edge[i]);
            AddCorners(edge, traced);
        });
        return traced.Detach();
    }

    /// <summary>Reports each closed edge, holes in the opposite direction: where the value between two neighbouring pixels passes the half.</summary>
    static void FollowEdges(Span<byte> pixels, int width, Action<List<SKPoint>> report)
    {
        foreach (ref byte pixel in pixels) pixel &= unchecked((byte)~Followed);
        List<SKPoint> edge = [];
        for (int start = width + 1; start < pixels.Length - width; start++)
        {
            if (pixels[start] < Inside || pixels[start - 1] >= Inside || (pixels[start] & Followed) != 0) continue;
            edge.Clear();
            int inside = start, outside = start - 1;
            do
            {
                if (outside == inside - 1) pixels[inside] |= Followed;
                float way = (pixels[inside] - Inside + .5f) / (pixels[inside] - pixels[outside]);
                edge.Add(new(float.Lerp(inside % width, outside % width, way), float.Lerp(inside / width, outside / width, way)));
                int side = outside - inside, ahead = side == -1 ? width : side == width ? 1 : side == 1 ? -width : -1;
                if (pixels[inside + ahead] < Inside) outside = inside + ahead;
                else if (pixels[outside + ahead] < Inside) (inside, outside) = (inside + ahead, outside + ahead);
                else inside = outside + ahead;
            }
            while (inside != start || outside != start - 1);
            report(edge);
        }
    }

    /// <summary>Leaves out all points that lie on the line between others.</summary>
    static void AddCorners(List<SKPoint> edge, SKPathBuilder path)
    {
        var start = edge[0];
        int farthest = edge.IndexOf(edge.MaxBy(point => SKPoint.DistanceSquared(start, point)));
        edge.Add(start);
        path.MoveTo(start);
        AddBetween(0, farthest);
        path.LineTo(edge[farthest]);
        AddBetween(farthest, edge.Count - 1);
        path.Close();

        void AddBetween(int from, int to)
        {
            var line = edge[to] - edge[from];
            float length = MathF.Max(line.Length, .001f), most = Tolerance;
            int corner = -1;
            for (int i = from + 1; i < to; i++)
            {
                var way = edge[i] - edge[from];
                float distance = MathF.Abs(way.X * line.Y - way.Y * line.X) / length;
                if (distance > most) (corner, most) = (i, distance);
            }
            if (corner < 0) return;
            AddBetween(from, corner);
            path.LineTo(edge[corner]);
            AddBetween(corner, to);
        }
    }
}
