using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save.NodeMapGen;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Maps.NodeMapGen;

/// <summary>Generates the node map of an endless loop: a start, five layers of maps to choose from, and the goal.</summary>
public static class MapGeneration
{
    /// <summary>The map id of the goal node.</summary>
    public const int GoalMap = -1;

    public const int GoalLayer = 6, StagesPerLayer = 10, FirstCamp = 11;

    const int LastCamp = 14, Columns = 4, Paths = 3;

    /// <summary>
    /// Of two crossing links, a random number below the first value removes both, below the second the one to the right, otherwise the one to the
    /// left.
    /// </summary>
    const float RemoveBoth = .2f, RemoveRightward = .6f;

    static readonly Point startNode = new(0, 0), finalNode = new(0, GoalLayer);

    /// <param name="loop">1 for the first difficulty.</param>
    public static NodeMap Gen(int loop)
    {
        var layers = GetInitNode(loop);
        SetUpConnections(layers, GeneratePaths());
        RemoveCrossConnections(layers);
        foreach (var layer in layers) layer.RemoveAll(node => node.HasNoConnections);
        return new(layers, []);
    }

    /// <summary>The map in which a loop starts.</summary>
    public static int GetLoopMap(int loop) => Math.Min(FirstCamp + loop - 1, LastCamp);

    /// <summary>All layers with every column, without links.</summary>
    public static List<List<Node>> GetInitNode(int loop)
    {
        int camp = GetLoopMap(loop);
        var candidates = ConfigController.ConfigMap.Records.FindAll(map => map.id != camp);
        List<List<Node>> layers = [[new(camp, GetIDBoss(camp), startNode)]];
        for (int y = 1; y < GoalLayer; y++)
        {
            layers.Add([]);
            for (int x = 0; x < Columns; x++)
            {
                int map = DrawMap(candidates, stage: StagesPerLayer * y + 1);
                layers[y].Add(new(map, GetIDBoss(map), new(x, y)));
            }
        }
        layers.Add([new(GoalMap, finalNode)]);
        return layers;
    }

    /// <summary>Three paths from the goal to the start, through different columns of the last layer.</summary>
    public static List<List<Point>> GeneratePaths()
    {
        List<int> columns = [.. Enumerable.Range(0, Columns)];
        columns.Shuffle();
        return [.. columns.Take(Paths).Select(List<Point> (x) => [finalNode, .. Path(new(x, GoalLayer - 1), 1, Columns, firstStepUnconstrained: false)!])];
    }

    /// <summary>A random path that moves at most one column per layer, ending at the start. Null if it starts on the target layer.</summary>
    public static List<Point>? Path(Point from, int toY, int width, bool firstStepUnconstrained)
    {
        if (from.y == toY)
        {
            Log.Error("Points are on same layers, return");
            return null;
        }
        List<Point> path = [from];
        while (path[^1] is var last && last.y != toY)
        {
            bool isFree = firstStepUnconstrained && last == from;
            List<int> columns = [.. Enumerable.Range(0, width).Where(x => isFree || Math.Abs(x - last.x) <= 1)];
            path.Add(new(UtilitiesFunction.GetRandomElementOfList(columns), last.y + Math.Sign(toY - from.y)));
        }
        path.Add(startNode);
        return path;
    }

    public static void SetUpConnections(List<List<Node>> layers, List<List<Point>> paths)
    {
        foreach (var (upper, lower) in paths.SelectMany(path => path.Zip(path.Skip(1)))) Link(GetNode(layers, lower)!, GetNode(layers, upper)!);
    }

    /// <summary>Where two links cross, adds the two straight ones and removes at least one of the crossing ones.</summary>
    public static void RemoveCrossConnections(List<List<Node>> layers)
    {
        for (int x = 0; x < Columns - 1; x++)
        {
            for (int y = 1; y <= GoalLayer; y++)
            {
                if (GetNode(layers, new(x, y - 1)) is not { } left || GetNode(layers, new(x + 1, y - 1)) is not { } right) continue;
                if (GetNode(layers, new(x, y)) is not { } top || GetNode(layers, new(x + 1, y)) is not { } topRight) continue;
                if (!left.Outgoing.Contains(topRight.Point) || !right.Outgoing.Contains(top.Point)) continue;

                Link(left, top);
                Link(right, topRight);
                float draw = Chance.Value;
                if (draw < RemoveRightward) Unlink(left, topRight);
                if (draw is < RemoveBoth or >= RemoveRightward) Unlink(right, top);
            }
        }
    }

    /// <summary>Looks nodes up by index, so it only works while the layers still have every column.</summary>
    public static Node? GetNode(List<List<Node>> layers, Point point) => layers.ElementAtOrDefault(point.y)?.ElementAtOrDefault(point.x);

    /// <summary>Maps made for this stage are used once. If there are none left, any other is chosen, perhaps repeatedly.</summary>
    static int DrawMap(List<ConfigMapRecord> candidates, int stage)
    {
        var fitting = candidates.FindAll(map => map.stageRange.x <= stage && stage <= map.stageRange.y);
        var drawn = UtilitiesFunction.GetRandomElementOfList(fitting.Count > 0 ? fitting : candidates)
            ?? throw new InvalidOperationException($"No map is left for stage {stage}.");
        if (fitting.Count > 0) candidates.Remove(drawn);
        return drawn.id;
    }

    static int GetIDBoss(int map) =>
        new MonsterGenerator(ConfigController.ConfigMapPools.GetRecordByKeySearch(map)!.idMonsterCollection).GetEnemyID(EnemyTier.Boss);

    static void Link(Node lower, Node upper)
    {
        lower.AddOutgoing(upper.Point);
        upper.AddIncoming(lower.Point);
    }

    static void Unlink(Node lower, Node upper)
    {
        lower.RemoveOutgoing(upper.Point);
        upper.RemoveIncoming(lower.Point);
    }
}
