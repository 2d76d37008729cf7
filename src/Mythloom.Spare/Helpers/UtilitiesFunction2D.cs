using System.Numerics;

namespace Mythloom.Spare;

/// <summary>Places and directions in the plane.</summary>
public static partial class UtilitiesFunction2D
{
    public static readonly IReadOnlyList<Vector2> EightDir = [new(0, 1), new(0, -1), new(1, 0), new(-1, 0), new(1, 1), new(-1, 1), new(1, -1), new(-1, -1)];

    /// <summary>Whether the point lies inside the corners, the last of which is joined to the first.</summary>
    public static bool IsPointInPolygon(IReadOnlyList<Vector2> polygon, Vector2 p)
    {
        Vector2 low = polygon[0], high = low;
        for (int i = 1; i < polygon.Count; i++) (low, high) = (Vector2.Min(low, polygon[i]), Vector2.Max(high, polygon[i]));
        if (p.X < low.X || p.X > high.X || p.Y < low.Y || p.Y > high.Y) return false;

        bool inside = false;
        var from = polygon[^1];
        for (int i = 0; i < polygon.Count; i++)
        {
            var to = polygon[i];
            if (p.Y < from.Y != p.Y < to.Y && p.X < (from.X - to.X) * (p.Y - to.Y) / (from.Y - to.Y) + to.X) inside = !inside;
            from = to;
        }
        return inside;
    }

    /// <summary>Whether the point lies on the same side of all edges of an open row of corners.</summary>
    public static bool IsInPolygon2D(IReadOnlyList<Vector2> shapes, Vector2 point)
    {
        List<float> sides = [];
        for (int k = 0; k < shapes.Count - 1; k++)
        {
            Vector2 from = shapes[k], to = shapes[k + 1];
            float side = (point.Y - from.Y) * (to.X - from.X) - (point.X - from.X) * (to.Y - from.Y);
            if (side == 0) return true;
            sides.Add(side);
        }
        return sides.TrueForAll(side => side > 0) || sides.TrueForAll(side => side < 0);
    }

    /// <summary>For scattered effects, which must not influence the random numbers of the rules.</summary>
    public static Vector2 RandomPosInCircle(float radius) => Chance.Looks.InsideUnitCircle() * radius;

    public static Vector2 GetRandomDir2D() => EightDir.Random(Chance.Looks);

    public static Int2 InverseVector(Int2 value) => new(value.y, value.x);
}
