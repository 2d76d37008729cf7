using Newtonsoft.Json;

// In a namespace of its own, because most files mean the node of the stage.
namespace Mythloom.Game.Save.NodeMapGen;

/// <summary>The paths across the island of one loop: layers of places, and those visited so far.</summary>
public sealed class NodeMap : SaveRecord<NodeMap>
{
    /// <summary>The layers from the camp upwards. The index within a layer says nothing about the column: find places by their point.</summary>
    public List<List<Node>> nodes;

    public List<Node> path;

    public NodeMap() : this([], []) { }

    public NodeMap(List<List<Node>> nodes, List<Node> path)
    {
        this.nodes = nodes;
        this.path = path;
    }

    public Node? GetCurrent() => path.LastOrDefault();

    [UnusedByGame]
    public Node GetFirst() => nodes[0][0];

    public Node? GetNode(Point point) => nodes.SelectMany(layer => layer).FirstOrDefault(node => node.Point == point);

    /// <summary>Whether this map is still reachable, or is the current one.</summary>
    [UnusedByGame]
    public bool IsMapAvailable(int idNode) => Reachable().Any(node => node.IdNode == idNode);

    public bool IsMapAvailable(Point point) => Reachable().Any(node => node.Point == point);

    IEnumerable<Node> Reachable()
    {
        var open = new Queue<Node>(path.TakeLast(1));
        var visited = new HashSet<Node>();
        while (open.TryDequeue(out var node))
        {
            if (!visited.Add(node)) continue;
            yield return node;
            foreach (var point in node.Outgoing)
                if (GetNode(point) is { } next) open.Enqueue(next);
        }
    }
}

/// <summary>A place on the way. Places with the same point are equal.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class Node : SaveRecord<Node>, IEquatable<Node>
{
    const int FinalBoss = 501;

    [JsonProperty] readonly Point point;
    [JsonProperty] List<Point> incoming = [];
    [JsonProperty] List<Point> outgoing = [];
    [JsonProperty] readonly int idNode;
    [JsonProperty] readonly int blueprintID;

    public Node() { }

    public Node(int idNode, Point point) : this(idNode, FinalBoss, point) { }

    public Node(int idNode, int blueprintID, Point point)
    {
        this.idNode = idNode;
        this.blueprintID = blueprintID;
        this.point = point;
    }

    public Point Point => point;

    [UnusedByGame]
    public List<Point> Incoming => incoming;

    public List<Point> Outgoing => outgoing;

    /// <summary>The map played here; -1 at the goal.</summary>
    public int IdNode => idNode;

    /// <summary>The boss that is shown for it.</summary>
    public int BlueprintID => blueprintID;

    public bool HasNoConnections => incoming.Count == 0 && outgoing.Count == 0;

    public void AddIncoming(Point from) => AddOnce(incoming, from);

    public void AddOutgoing(Point to) => AddOnce(outgoing, to);

    public void RemoveIncoming(Point from) => incoming.Remove(from);

    public void RemoveOutgoing(Point to) => outgoing.Remove(to);

    public bool Equals(Node? other) => other is not null && point == other.point;

    public override bool Equals(object? obj) => Equals(obj as Node);

    public override int GetHashCode() => point.GetHashCode();

    public override string ToString() => point.ToString();

    static void AddOnce(List<Point> points, Point point)
    {
        if (!points.Contains(point)) points.Add(point);
    }
}

/// <summary>Column and layer of a place.</summary>
[method: JsonConstructor]
public readonly struct Point(int x, int y) : IEquatable<Point>
{
    public readonly int x = x;
    public readonly int y = y;

    public bool Equals(Point other) => x == other.x && y == other.y;

    public override bool Equals(object? obj) => obj is Point other && Equals(other);

    public override int GetHashCode() => y ^ unchecked(x * 397);

    public override string ToString() => $"({x}, {y})";

    public static bool operator ==(Point a, Point b) => a.Equals(b);

    public static bool operator !=(Point a, Point b) => !a.Equals(b);
}
