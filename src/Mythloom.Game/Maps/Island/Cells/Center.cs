using System.Numerics;

namespace Mythloom.Game.Maps.Island;

/// <summary>One cell of the island: the Voronoi polygon around a site.</summary>
public sealed class Center
{
    public readonly List<Center> neighbors = [];
    public readonly List<Edge> borders = [];

    /// <summary>Clockwise around the site.</summary>
    public readonly List<Corner> corners = [];

    public int index;
    public Vector2 point;
    public bool water, ocean, coast, border;
    public Biome biome;
    public float elevation, moisture;

    /// <summary>Inlets leave such cells out.</summary>
    public bool isRegionBorder;

    public bool PointInside(float x, float y)
    {
        bool isInside = false;
        for (int i = 0, j = corners.Count - 1; i < corners.Count; j = i++)
        {
            var (a, b) = (corners[i].point, corners[j].point);
            if (a.Y < y != b.Y < y && a.X + (y - a.Y) / (b.Y - a.Y) * (b.X - a.X) < x) isInside = !isInside;
        }
        return isInside;
    }
}
