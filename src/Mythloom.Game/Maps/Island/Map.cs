using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save.NodeMapGen;

namespace Mythloom.Game.Maps.Island;

/// <summary>
/// Generates the island of a loop from its nodes and a seed, and converts between island positions and those of the map view. The same input always
/// gives the same island.
/// </summary>
public sealed class Map
{
    public const float Width = 90, Height = 160;

    const int NUM_LLOYD_RELAXATIONS = 4, _pointCount = 1000;
    const float _lakeThreshold = .1f;

    static readonly Vector2 View = GameSettingConfig.baseResolution;

    public static readonly Matrix3x2 MapMatrix = Matrix3x2.CreateScale(.9f) * Matrix3x2.CreateTranslation(80, 45);

    /// <summary>The inverse of <see cref="MapMatrix"/>, for points relative to the centre of the map.</summary>
    public static readonly Matrix3x2 MapTransformMatrx = Matrix3x2.CreateScale(1 / .9f) * Matrix3x2.CreateTranslation(View / 2);

    public readonly NodeMap nodeMap;

    public Map(NodeMap nodeMap, int seed)
    {
        this.nodeMap = nodeMap;
        SeededRandom random = new(seed);
        List<Vector2> sites = [.. Enumerable.Range(0, _pointCount).Select(_ => new Vector2(random.NextSingle() * Width, random.NextSingle() * Height))];
        for (int i = 0; i < NUM_LLOYD_RELAXATIONS; i++) sites = [.. Graph.RelaxPoints(sites, Width, Height)];
        foreach (var (y, layer) in nodeMap.nodes.Index())
            sites.AddRange(layer.Select((_, x) => new Vector2((x + .5f) * Width / layer.Count, (y + .5f) * Height / nodeMap.nodes.Count)));
        Graph = new(sites, nodeMap.nodes, new(sites, new(Width, Height)), (int)Width, (int)Height, _lakeThreshold, random);
    }

    public Graph Graph { get; }

    public Center? SelectedCenter { get; private set; }

    /// <summary>Relative to the lower left corner of the map view. The island's long side is horizontal.</summary>
    public static Vector2 ToScreenPosition(Vector2 mapPoint) =>
        Vector2.Transform(new Vector2(mapPoint.Y / Height, 1 - Math.Clamp(mapPoint.X / Width, 0, 1)) * View, MapMatrix);

    [UnusedByGame]
    public static Vector2 ToViewportPosition(Vector2 mapPoint) => new(mapPoint.Y / Height, mapPoint.X / Width);

    /// <summary>The island position for a point relative to the centre of the map view.</summary>
    public static Vector2 FromView(Vector2 point)
    {
        var share = Vector2.Transform(point, MapTransformMatrx) / View;
        return new(Width * (1 - Math.Clamp(share.Y, 0, 1)), Height * share.X);
    }

    [UnusedByGame]
    public void Click(Vector2 point)
    {
        SelectedCenter = Graph.CellAt(point);
        if (Graph.RegionOf(SelectedCenter) is { } region) Log.Information($"Region {region.node}");
    }
}
