using System.Numerics;

namespace Mythloom.Game.Maps.Island;

/// <summary>The edge between two cells. One that lies wholly outside the map has no corners.</summary>
public sealed class Edge
{
    public required Center d0, d1;
    public Corner? v0, v1;
    public Vector2 midpoint;
    public int index, river;
}
