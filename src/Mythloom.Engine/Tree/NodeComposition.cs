namespace Mythloom.Engine;

public static class NodeComposition
{
    /// <summary>Adds children within an expression, so that a branch reads like the picture it makes.</summary>
    public static T With<T>(this T node, params ReadOnlySpan<Node> children) where T : Node
    {
        foreach (var child in children) node.Add(child);
        return node;
    }
}
