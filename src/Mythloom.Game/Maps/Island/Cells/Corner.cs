/*
 * Holds a vertex of the cell graph with its links to cells, edges and other corners; Graph spreads
 * elevations along adjacent and chains outlines through protrudes.
 */
using System.Numerics;

namespace Mythloom.Game.Maps.Island;

/// <summary>A vertex shared by neighbouring cells.</summary>
public sealed class Corner
{
    public readonly List<Center> touches = [];
    public readonly List<Edge> protrudes = [];
    public readonly List<Corner> adjacent = [];

    public int index;
    public Vector2 point;
    public bool ocean, water, coast, border;
    public float elevation, moisture;
    public int river, watershed_size;
    public Corner? downslope, watershed;
}
