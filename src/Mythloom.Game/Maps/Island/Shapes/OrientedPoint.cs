using System.Numerics;

namespace Mythloom.Game.Maps.Island;

/// <summary>A point of a road with the road's direction; zero at its end.</summary>
public readonly record struct OrientedPoint(Vector2 pos, Vector2 forward)
{
    /// <summary>Degrees, counter-clockwise from the x axis.</summary>
    [UnusedByGame]
    public float rot => float.RadiansToDegrees(MathF.Atan2(forward.Y, forward.X));
}
