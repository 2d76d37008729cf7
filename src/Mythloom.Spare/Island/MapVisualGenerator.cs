using System.Numerics;
using Mythloom.Game.Maps.Island;
using Mythloom.Game.Maps.NodeMapGen;
using Mythloom.Screens.Island;

namespace Mythloom.Spare;

/// <summary>A tool for debugging that shows the island of a first loop without a run.</summary>
public sealed class MapVisualGenerator : Node
{
    public MapVisualGenerator()
    {
        Fill = true;
        Add(test);
    }

    public EndlessMapViewSelectManager test { get; } = new();

    public Map? Map { get; private set; }

    /// <summary>Generates another island in the next frame.</summary>
    public bool Regenerate { get; set; } = true;

    public float PerlinCheckValue { get; set; } = .3f;

    /// <summary>Logs the owner of the map cell at a position of the window.</summary>
    public void Probe(Vector2 pixels)
    {
        if (test.CellAt(pixels) is { } cell) Map!.Graph.isTest(cell);
    }

    protected override void OnUpdate()
    {
        if (!Regenerate) return;
        (Regenerate, IslandShape.PERLIN_CHECK_VALUE) = (false, PerlinCheckValue);
        Map = new(MapGeneration.Gen(1), Chance.Looks.Next(int.MaxValue));
        test.Init(Map.Graph, Map.nodeMap, 0);
        test.OnShow(null, isNewLoop: false, null);
    }
}
