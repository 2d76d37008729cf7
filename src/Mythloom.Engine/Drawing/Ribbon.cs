using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>A tapered band along a smooth line: limbs, blades, tails, horns, hair, wind.</summary>
public sealed class Ribbon
{
    /// <summary>Number of stations between two given points.</summary>
    const int Steps = 10;

    /// <summary>A place on the spine, the unit vector to its side, and half the width there.</summary>
    public readonly record struct Station(SKPoint Place, SKPoint Side, float HalfWidth)
    {
        internal SKPoint Edge(float side) => new(Place.X + Side.X * HalfWidth * side, Place.Y + Side.Y * HalfWidth * side);
    }

    public IReadOnlyList<Station> Stations => _stations;

    readonly Station[] _stations;

    /// <summary>Each point is a place and the full width there.</summary>
    public Ribbon(IReadOnlyList<(SKPoint Place, float Width)> points)
    {
        if (points.Count < 2) throw new FormatException("a ribbon needs two points");
        var stations = new List<Station>();
        for (int i = 0; i < points.Count - 1; i++)
        {
            bool last = i == points.Count - 2;
            for (int step = 0; step < (last ? Steps + 1 : Steps); step++) stations.Add(Between(points, i, step / (float)Steps));
        }
        _stations = [.. stations];
    }

    /// <summary>Points that continue a line as a scroll; a negative radius rolls it to the left.</summary>
    public static IEnumerable<(SKPoint Place, float Width)> Scroll((SKPoint Place, float Width) from, (SKPoint Place, float Width) to, float radius)
    {
        const int count = 9;
        float heading = MathF.Atan2(to.Place.Y - from.Place.Y, to.Place.X - from.Place.X), side = Math.Sign(radius), reach = Math.Abs(radius);
        float x = to.Place.X - MathF.Sin(heading) * reach * side, y = to.Place.Y + MathF.Cos(heading) * reach * side;
        for (int i = 1; i <= count; i++)
        {
            float share = i / (float)count, r = reach * (1 - .62f * share);
            float angle = heading - side * MathF.PI / 2 + side * share * 4.9f;
            float width = i == count ? Math.Max(to.Width * .55f, reach * .42f) : to.Width * (1 - .45f * share);
            yield return (new(x + r * MathF.Cos(angle), y + r * MathF.Sin(angle)), width);
        }
    }

    public SKPath Outline() => Outline(_stations);

    /// <summary>The outline around some stations, with round ends.</summary>
    public static SKPath Outline(ReadOnlySpan<Station> stations)
    {
        using var path = new SKPathBuilder();
        var (first, last) = (stations[0], stations[^1]);
        path.MoveTo(first.Edge(-1));
        foreach (var station in stations) path.LineTo(station.Edge(-1));
        Cap(last, 1);
        for (int i = stations.Length - 1; i >= 0; i--) path.LineTo(stations[i].Edge(1));
        Cap(first, -1);
        path.Close();
        return path.Detach();

        void Cap(Station station, float side)
        {
            if (station.HalfWidth <= 1) return;
            var end = station.Edge(side);
            path.ArcTo(station.HalfWidth, station.HalfWidth, 0, SKPathArcSize.Small, SKPathDirection.Clockwise, end.X, end.Y);
        }
    }

    /// <summary>Catmull-Rom between the points i and i + 1; the width eases from one to the other.</summary>
    static Station Between(IReadOnlyList<(SKPoint Place, float Width)> points, int i, float share)
    {
        SKPoint a = At(i - 1), b = At(i), c = At(i + 1), d = At(i + 2);
        var place = new SKPoint(Value(a.X, b.X, c.X, d.X, share), Value(a.Y, b.Y, c.Y, d.Y, share));
        var along = new SKPoint(Slope(a.X, b.X, c.X, d.X, share), Slope(a.Y, b.Y, c.Y, d.Y, share));
        float length = Math.Max(along.Length, .001f), eased = share * share * (3 - 2 * share);
        float width = points[i].Width + (points[i + 1].Width - points[i].Width) * eased;
        return new(place, new(-along.Y / length, along.X / length), width / 2);

        SKPoint At(int index) => points[Math.Clamp(index, 0, points.Count - 1)].Place;
    }

    static float Value(float a, float b, float c, float d, float t) =>
        .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);

    static float Slope(float a, float b, float c, float d, float t) =>
        .5f * (c - a + 2 * (2 * a - 5 * b + 4 * c - d) * t + 3 * (3 * b - a - 3 * c + d) * t * t);
}
