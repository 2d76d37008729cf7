using System.Numerics;
using System.Text.RegularExpressions;

namespace Mythloom.Engine;

/// <summary>
/// The target of a simulated pointer: the middle of a node, of the uppermost node with this text or name, or a place in pixels from the lower left.
/// </summary>
public readonly partial struct Spot
{
    readonly Node? _node;
    readonly string? _name;
    readonly Vector2 _place;

    Spot(Node? node, string? name, Vector2 place)
    {
        _node = node;
        _name = name;
        _place = place;
    }

    [UnusedByGame]
    public static implicit operator Spot(Node node) => new(node, null, default);

    /// <summary>What it reads or is called. Nobody sees whether a blank may end a line.</summary>
    [UnusedByGame]
    public static implicit operator Spot(string name) => new(null, WithPlainBlanks(name), default);

    public static implicit operator Spot(Vector2 place) => new(null, null, place);

    /// <exception cref="InvalidOperationException">A player could not currently point there.</exception>
    internal Vector2 Find(bool mayBeCovered = false)
    {
        var node = _node;
        if (_name != null) node = FindNamed(Stage.Root, _name) ?? throw new InvalidOperationException($"Nothing on the stage reads or is called \"{_name}\".");
        if (node == null) return _place;
        if (!node.Active) throw new InvalidOperationException($"{node.Path} is not on the stage.");
        var (bottomLeft, _, topRight, _) = node.ScreenCorners;
        var place = (bottomLeft + topRight) / 2;
        if (!Stage.Root.Covers(place)) throw new InvalidOperationException($"{node.Path} lies outside the window, at {place}.");
        if (!mayBeCovered && Stage.Root.FindHit(place) is { } hit && LiesOver(hit, node))
            throw new InvalidOperationException($"{node.Path} is covered by {hit.Path}.");
        return place;
    }

    static Node? FindNamed(Node branch, string name)
    {
        if (!branch.Active) return null;
        for (int i = branch.Children.Count - 1; i >= 0; i--)
            if (FindNamed(branch.Children[i], name) is { } found)
                return found;
        return branch.Name == name || (branch is Label label && WithPlainBlanks(Tag.Replace(label.Text, "")) == name) ? branch : null;
    }

    static string WithPlainBlanks(string text) => text.Replace('\u00A0', ' ');

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag { get; }

    internal static bool LiesOver(Node upper, Node lower)
    {
        List<Node> up = Line(upper), low = Line(lower);
        int shared = 0;
        while (shared < up.Count && shared < low.Count && up[shared] == low[shared]) shared++;
        return shared < up.Count && shared < low.Count && up[shared].Order > low[shared].Order;
    }

    static List<Node> Line(Node node)
    {
        List<Node> line = [];
        for (Node? next = node; next != null; next = next.Parent) line.Insert(0, next);
        return line;
    }
}
