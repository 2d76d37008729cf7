using System.Numerics;

namespace Mythloom.Spare;

public static class HexMetric
{
    /// <summary>Counter-clockwise around the origin, from the corner on the positive x axis.</summary>
    public static Vector2[] GetHexagonCorners(float outerRadius)
    {
        float half = outerRadius / 2, height = outerRadius * 0.8660254f;
        return [new(outerRadius, 0), new(half, height), new(-half, height), new(-outerRadius, 0), new(-half, -height), new(half, -height)];
    }
}
