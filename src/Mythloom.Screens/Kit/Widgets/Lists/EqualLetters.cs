namespace Mythloom.Screens.Widgets;

/// <summary>A button, tab or label whose words shrink until they fit.</summary>
interface IWithWords
{
    /// <summary>The largest scale at which they fit, at most 1.</summary>
    float FittingScale { get; }

    float WordScale { set; }
}

/// <summary>For equal rows: none of them has smaller letters only because its own text is longer.</summary>
static class EqualLetters
{
    /// <summary>The elements of the same class and parent, with this one.</summary>
    public static IEnumerable<T> Row<T>(this T element) where T : Node => element.Parent?.Children.OfType<T>() ?? [element];

    /// <summary>
    /// Gives the words of a button and its equally high neighbours one scale, at which the longest fit. Call it when the words or the size have changed, and
    /// when the button appears.
    /// </summary>
    /// <param name="neighbours">By default all buttons of the same parent.</param>
    public static void FitWithNeighbours<T>(this T changed, IEnumerable<T>? neighbours = null) where T : Node, IWithWords
    {
        List<T> row = [.. (neighbours ?? changed.Row()).Where(other => other.On && other.Height == changed.Height)];
        float scale = row.Select(static button => button.FittingScale).DefaultIfEmpty(1).Min();
        foreach (var button in row) button.WordScale = scale;
    }
}
