using System.Numerics;

namespace Mythloom.Spare;

/// <summary>A dashed cubic Bézier curve. The z coordinate is ignored.</summary>
public sealed class BezierDraw : Polyline
{
    public BezierDraw(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float lineThickness, int pointCount = 48)
    {
        Thickness = lineThickness;
        SetDashes(lineThickness * 2, lineThickness * 2);
        var points = Enumerable.Range(0, pointCount).Select(i => GetBezierPt(a, b, c, d, i / (pointCount - 1f)));
        if (pointCount > 1) SetPoints([.. points.Select(point => new Vector2(point.X, point.Y))]);
    }

    public static Vector3 GetBezierPt(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t)
    {
        float rest = 1 - t;
        return rest * rest * rest * a + 3 * rest * rest * t * b + 3 * rest * t * t * c + t * t * t * d;
    }
}
