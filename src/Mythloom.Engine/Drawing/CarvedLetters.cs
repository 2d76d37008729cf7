using System.Collections.Concurrent;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Letters whose stems widen toward head and foot, as if cut with a knife. They are cut once for each glyph of a font, at
/// <see cref="Size"/>, with the baseline at y = 0; advances are those of the font plus <see cref="Tracking"/>.
/// </summary>
public static class CarvedLetters
{
    public const float Size = 200;

    /// <summary>Room added between letters, as a share of their size.</summary>
    public const float Tracking = .03f;

    /// <summary>Height of the capitals at this size.</summary>
    const float Capitals = 143;

    /// <summary>Straight edges get a point at least this often, so that they can bend.</summary>
    const float Spacing = 6;

    const int CurveSteps = 10;

    static readonly ConcurrentDictionary<(nint Face, ushort Glyph), SKPath> Cut = [];

    /// <summary>The outline is shared: do not change it.</summary>
    public static SKPath Outline(SKTypeface face, ushort glyph) => Cut.GetOrAdd((face.Handle, glyph), _ =>
    {
        using var font = new SKFont(face, Size) { Subpixel = true, Hinting = SKFontHinting.None };
        using var drawn = font.GetGlyphPath(glyph);
        return drawn == null ? new SKPath() : Carve(drawn);
    });

    /// <summary>A line of text that starts at 0,0 on its baseline.</summary>
    public static SKPath Outline(SKTypeface face, string text, float size, float tracking = Tracking)
    {
        using var font = new SKFont(face, Size) { Subpixel = true, Hinting = SKFontHinting.None };
        ushort[] glyphs = font.GetGlyphs(text);
        float[] widths = font.GetGlyphWidths(glyphs);
        using var line = new SKPathBuilder();
        float x = 0;
        for (int i = 0; i < glyphs.Length; i++)
        {
            line.AddPath(Outline(face, glyphs[i]), x, 0, SKPathAddMode.Append);
            x += widths[i] + tracking * Size;
        }
        using var path = line.Detach();
        return path.Moved(SKMatrix.CreateScale(size / Size, size / Size));
    }

    static SKPath Carve(SKPath drawn)
    {
        using var carved = new SKPathBuilder { FillType = drawn.FillType };
        var ring = new List<SKPoint>();
        var points = new SKPoint[4];
        using var verbs = drawn.CreateRawIterator();
        for (var verb = verbs.Next(points); verb != SKPathVerb.Done; verb = verbs.Next(points))
        {
            switch (verb)
            {
                case SKPathVerb.Move:
                    Close();
                    ring.Add(points[0]);
                    break;
                case SKPathVerb.Line:
                    Straight(points[0], points[1]);
                    break;
                case SKPathVerb.Quad:
                    for (int i = 1; i <= CurveSteps; i++) ring.Add(Curve(points, i / (float)CurveSteps));
                    break;
                case SKPathVerb.Close:
                    if (ring.Count > 0) Straight(ring[^1], ring[0]);
                    Close();
                    break;
            }
        }
        Close();
        return carved.Detach();

        void Straight(SKPoint from, SKPoint to)
        {
            int steps = Math.Max(1, (int)((to - from).Length / Spacing));
            for (int i = 1; i <= steps; i++) ring.Add(new(from.X + (to.X - from.X) * i / steps, from.Y + (to.Y - from.Y) * i / steps));
        }

        void Close()
        {
            if (ring.Count > 1 && (ring[0] - ring[^1]).Length < .01f) ring.RemoveAt(ring.Count - 1);
            if (ring.Count > 2)
            {
                for (int i = 0; i < ring.Count; i++)
                {
                    var flared = Flare(ring[(i + ring.Count - 1) % ring.Count], ring[i], ring[(i + 1) % ring.Count]);
                    if (i == 0) carved.MoveTo(flared);
                    else carved.LineTo(flared);
                }
                carved.Close();
            }
            ring.Clear();
        }
    }

    /// <summary>Moves a point sideways: outward at head and foot, a little inward at the waist.</summary>
    static SKPoint Flare(SKPoint before, SKPoint point, SKPoint after)
    {
        float x = Outward(before, point), next = Outward(point, after);
        if (Math.Abs(next) >= Math.Abs(x)) x = next;
        float height = -point.Y / Capitals;
        float end = height < 0 ? Math.Max(0, 1 + 5 * height) : Math.Min(1, Math.Abs(2 * height - 1));
        return new(point.X + x * (12.5f * MathF.Pow(end, 3.2f) - 4.5f), point.Y);
    }

    /// <summary>How far the normal points to the side. The outlines of the font run clockwise: outside is on the left hand.</summary>
    static float Outward(SKPoint from, SKPoint to) => (to.Y - from.Y) / Math.Max((to - from).Length, .001f);

    static SKPoint Curve(SKPoint[] p, float t)
    {
        float rest = 1 - t;
        return new(rest * rest * p[0].X + 2 * rest * t * p[1].X + t * t * p[2].X, rest * rest * p[0].Y + 2 * rest * t * p[1].Y + t * t * p[2].Y);
    }
}
