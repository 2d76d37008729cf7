using System.Numerics;
using NetTopologySuite.Geometries;

namespace Mythloom.Game.Maps.Island;

/// <summary>Plane geometry for the island.</summary>
public static class Vector2Extensions
{
    const float Tolerance = .00001f;

    /// <summary>Returns the first point for 1 and the second for 0.</summary>
    [UnusedByGame]
    public static Vector2 Interpolate(Vector2 pt1, Vector2 pt2, float f) => Vector2.Lerp(pt2, pt1, f);

    /// <summary>Segments that only share an end point don't intersect.</summary>
    public static bool AreLinesIntersecting(Vector2 l1_p1, Vector2 l1_p2, Vector2 l2_p1, Vector2 l2_p2, bool shouldIncludeEndPoints)
    {
        var (first, second, apart) = (l1_p2 - l1_p1, l2_p2 - l2_p1, l1_p1 - l2_p1);
        float turn = Cross(first, second);
        return turn != 0 && IsWithin(Cross(first, apart) / turn) && IsWithin(Cross(second, apart) / turn);

        bool IsWithin(float share) => shouldIncludeEndPoints ? share is >= Tolerance and <= 1 - Tolerance : share is > Tolerance and < 1 - Tolerance;
    }

    /// <summary>The centroid of the area.</summary>
    public static Vector2 GetPolygonCenter(IReadOnlyList<Vector2> pts)
    {
        var (sum, area, before) = (Vector2.Zero, 0f, pts[^1]);
        foreach (var point in pts) (sum, area, before) = (sum + (point + before) * Cross(point, before), area + Cross(point, before), point);
        return sum / (3 * area);
    }

    /// <summary>A unit vector; zero between equal points.</summary>
    public static Vector2 DirectionTo(this Vector2 from, Vector2 to) => Vector2.Distance(from, to) > Tolerance ? Vector2.Normalize(to - from) : Vector2.Zero;

    internal static Vector2 ToVector(this Coordinate point) => new((float)point.X, (float)point.Y);

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
