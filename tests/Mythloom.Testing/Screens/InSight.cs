namespace Mythloom.Tests.Screens;

/// <summary>Finds what is currently visible on the stage.</summary>
public static class InSight
{
    public static IEnumerable<T> Seen<T>(Node? branch = null) where T : Node =>
        (branch ?? Stage.Root).Children.Where(child => child.On).SelectMany(child => child is T found ? Seen<T>(child).Prepend(found) : Seen<T>(child));

    /// <summary>The topmost visible node with this name.</summary>
    public static T? Named<T>(string name, Node? branch = null) where T : Node => Seen<T>(branch).LastOrDefault(node => node.Name == name);

    public static List<string> Words(Node? branch = null) => [.. Seen<Label>(branch).Select(label => label.Text)];
}
