namespace Mythloom.Screens.Widgets;

/// <summary>For lists whose length changes: reuses their nodes, because new ones have to be painted first.</summary>
static class Reuse
{
    /// <summary>Returns the requested number of nodes with their indices. Missing ones are created, surplus ones are switched off.</summary>
    public static IEnumerable<(int Index, T Node)> Use<T>(this List<T> nodes, int count, Func<T> make) where T : Node
    {
        while (nodes.Count < count) nodes.Add(make());
        foreach (var (i, node) in nodes.Index()) node.On = i < count;
        return nodes.Take(count).Index();
    }
}
