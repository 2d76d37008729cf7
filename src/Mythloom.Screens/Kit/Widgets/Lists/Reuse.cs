namespace Mythloom.Screens.Widgets;

/// <summary>For lists whose length changes: their nodes are kept, since a new one has to be painted first.</summary>
static class Reuse
{
    /// <summary>So many of the nodes, switched on, with their places. What is missing is made, what is left over is switched off.</summary>
    public static IEnumerable<(int Index, T Node)> Use<T>(this List<T> nodes, int count, Func<T> make) where T : Node
    {
        while (nodes.Count < count) nodes.Add(make());
        foreach (var (i, node) in nodes.Index()) node.On = i < count;
        return nodes.Take(count).Index();
    }
}
