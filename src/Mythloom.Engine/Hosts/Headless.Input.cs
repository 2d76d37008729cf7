using System.Numerics;

namespace Mythloom.Engine;

/// <summary>Where the driver points: the middle of a node, or a place in pixels from the lower left.</summary>
public readonly record struct Spot(Node? Node, Vector2 Place)
{
    public static implicit operator Spot(Node node) => new(node, default);

    public static implicit operator Spot(Vector2 place) => new(null, place);
}

/// <summary>The player's hands. Every call runs the frames that its gesture takes.</summary>
public sealed partial class Headless
{
    readonly List<string> _openedLinks = [];
    bool _isMinimised;

    /// <summary>The pages that the game wanted to show in a browser.</summary>
    public IReadOnlyList<string> OpenedLinks => _openedLinks;

    /// <summary>Moves the pointer there.</summary>
    public void Hover(Spot spot)
    {
        Pointer.Move(Find(spot));
        Step();
    }

    /// <summary>Presses and holds until <see cref="Release"/>.</summary>
    public void Press(Spot spot)
    {
        Pointer.Move(Find(spot));
        Pointer.Press();
        Step();
    }

    public void Release()
    {
        Pointer.Release();
        Step();
    }

    /// <param name="hold">Seconds between press and release; without any they fall into two frames in a row.</param>
    public void Tap(Spot spot, double hold = 0)
    {
        Press(spot);
        Run(hold);
        Release();
    }

    /// <summary>Presses, moves and lets go.</summary>
    public void Drag(Spot from, Spot to, double seconds = 0.2)
    {
        Vector2 start = Find(from), end = Find(to, mayBeCovered: true);
        Press(start);
        int frames = Math.Max(1, (int)Math.Round(seconds / StepSeconds));
        for (int i = 1; i <= frames; i++) Hover(Vector2.Lerp(start, end, (float)i / frames));
        Release();
    }

    /// <summary>Turns the wheel; up is positive.</summary>
    public void Wheel(Spot spot, float steps)
    {
        Pointer.Move(Find(spot));
        Pointer.Wheel(new(0, steps));
        Step();
    }

    /// <summary>Types into the field that has the keyboard.</summary>
    public void Type(string text)
    {
        Keyboard.Type(text);
        Step();
    }

    public void Press(Key key, bool shift = false, bool command = false)
    {
        Keyboard.Press(new(key, shift, command));
        Step();
    }

    /// <summary>A minimised window: the date goes on, the frames don't.</summary>
    public void Minimise()
    {
        _isMinimised = true;
        Pause();
    }

    /// <summary>Undoes <see cref="Minimise"/> with the next frame.</summary>
    public void Restore() => _isMinimised = false;

    /// <summary>Turns to another window, or back.</summary>
    public void Focus(bool isFocused) => SetFocus(isFocused);

    /// <exception cref="InvalidOperationException">A player could not point at the node now.</exception>
    static Vector2 Find(Spot spot, bool mayBeCovered = false)
    {
        if (spot.Node is not { } node) return spot.Place;
        if (!node.Active) throw new InvalidOperationException($"{node.Path} is not on the stage.");
        var (bottomLeft, _, topRight, _) = node.ScreenCorners;
        var place = (bottomLeft + topRight) / 2;
        if (!Stage.Root.Covers(place)) throw new InvalidOperationException($"{node.Path} lies outside the window, at {place}.");
        if (!mayBeCovered && Stage.Root.FindHit(place) is { } hit && LiesOver(hit, node))
            throw new InvalidOperationException($"{node.Path} is covered by {hit.Path}.");
        return place;
    }

    internal override void OpenLink(string address) => _openedLinks.Add(address);

    static bool LiesOver(Node upper, Node lower)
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
