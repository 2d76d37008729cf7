using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Widens the stems of letters toward head and foot, as if they were cut with a knife. Any thread may call it.</summary>
public static class Carving
{
    /// <summary>The size at which the letters are cut.</summary>
    internal const float Size = 200;

    const float Capitals = Size * TextMeasure.Capitals, Step = 6;
    const int CurveSteps = 10;

    static readonly Dictionary<(SKTypeface, ushort), SKPath?> Cut = [];

    /// <summary>The outline of a word in one line, its foot at 0,0, for signs that are more than text.</summary>
    public static SKPath Word(string text, float size, float tracking = 0)
    {
        var face = Fonts.Narrow;
        // Without these, each system rounds the widths in its own way.
        using var font = new SKFont(face, Size) { Hinting = SKFontHinting.None, LinearMetrics = true };
        ushort[] glyphs = font.GetGlyphs(text);
        float[] widths = font.GetGlyphWidths(glyphs);
        using var word = new SKPathBuilder();
        float x = 0;
        for (int i = 0; i < glyphs.Length; i++)
        {
            if (Letter(face, glyphs[i]) is { } letter) word.AddPath(letter, x, 0);
            x += widths[i] + Size * tracking;
        }
        using var outline = word.Detach();
        return outline.Moved(SKMatrix.CreateScale(size / Size, size / Size));
    }

    /// <summary>
    /// Null for a letter without ink. The outline is shared: do not change it. Letters of other scripts stay as they are: their fonts already look cut, and
    /// their strokes are too fine.
    /// </summary>
    internal static SKPath? Letter(SKTypeface face, ushort glyph)
    {
        lock (Cut)
        {
            if (Cut.TryGetValue((face, glyph), out var known)) return known;
            using var font = new SKFont(face, Size) { Hinting = SKFontHinting.None };
            using var outline = font.GetGlyphPath(glyph);
            return Cut[(face, glyph)] = outline == null || outline.IsEmpty ? null : face == Fonts.Narrow ? Flare(outline) : new(outline);
        }
    }

    internal static SKPath Flare(SKPath outline)
    {
        using var carved = new SKPathBuilder { FillType = outline.FillType };
        var ring = new List<SKPoint>();
        Span<SKPoint> points = stackalloc SKPoint[4];
        using var verbs = outline.CreateRawIterator();
        SKPathVerb verb;
        while ((verb = verbs.Next(points)) != SKPathVerb.Done)
            switch (verb)
            {
                case SKPathVerb.Move:
                    CutRing(ring, carved);
                    ring.Add(points[0]);
                    break;
                case SKPathVerb.Line:
                    AddLine(ring, points[0], points[1]);
                    break;
                case SKPathVerb.Quad:
                    for (int i = 1; i <= CurveSteps; i++) ring.Add(OnCurve(points[0], points[1], points[2], i / (float)CurveSteps));
                    break;
                case SKPathVerb.Cubic:
                    for (int i = 1; i <= CurveSteps; i++)
                    {
                        float share = i / (float)CurveSteps;
                        ring.Add(Between(OnCurve(points[0], points[1], points[2], share), OnCurve(points[1], points[2], points[3], share), share));
                    }
                    break;
                case SKPathVerb.Close:
                    if (ring.Count > 0) AddLine(ring, ring[^1], ring[0]);
                    CutRing(ring, carved);
                    break;
            }
        CutRing(ring, carved);
        return carved.Detach();
    }

    static void AddLine(List<SKPoint> ring, SKPoint from, SKPoint to)
    {
        int steps = Math.Max(1, (int)((to - from).Length / Step));
        for (int i = 1; i <= steps; i++) ring.Add(Between(from, to, i / (float)steps));
    }

    static void CutRing(List<SKPoint> ring, SKPathBuilder carved)
    {
        if (ring.Count > 1 && (ring[0] - ring[^1]).Length < .01f) ring.RemoveAt(ring.Count - 1);
        for (int i = 0; i < ring.Count && ring.Count > 2; i++)
        {
            var point = ring[i];
            float before = Outward(ring[(i + ring.Count - 1) % ring.Count], point), after = Outward(point, ring[(i + 1) % ring.Count]);
            var moved = new SKPoint(point.X + (Math.Abs(before) > Math.Abs(after) ? before : after) * Push(-point.Y / Capitals), point.Y);
            if (i == 0) carved.MoveTo(moved);
            else carved.LineTo(moved);
        }
        if (ring.Count > 2) carved.Close();
        ring.Clear();
    }

    /// <summary>How far the stem's side moves out, by the height over the baseline: 1 is the top of the capitals. Accents above them stay apart.</summary>
    static float Push(float height)
    {
        if (height > 1.08f) return 0;
        float end = height < 0 ? Math.Max(0, 1 + 5 * height) : Math.Min(1, Math.Abs(2 * height - 1));
        return 12.5f * MathF.Pow(end, 3.2f) - 4.5f;
    }

    /// <summary>The part of the edge's outward direction that points to the right. Outlines run clockwise.</summary>
    static float Outward(SKPoint from, SKPoint to) => (to.Y - from.Y) / Math.Max((to - from).Length, .001f);

    static SKPoint Between(SKPoint from, SKPoint to, float share) => new(from.X + (to.X - from.X) * share, from.Y + (to.Y - from.Y) * share);

    static SKPoint OnCurve(SKPoint from, SKPoint handle, SKPoint to, float share) => Between(Between(from, handle, share), Between(handle, to, share), share);
}
