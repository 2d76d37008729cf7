using System.Numerics;

namespace Mythloom.Game.Maps.Island;

/// <summary>The edge between two cells. Without corners if it lies completely outside the map.</summary>
public sealed class Edge
{
    public required Center d0, d1;
    public Corner? v0, v1;
    public Vector2 midpoint;
    public int index, river;
}
