namespace Mythloom.Screens.Widgets;

/// <summary>A button or tab whose words shrink until they fit.</summary>
interface IWithWords
{
    /// <summary>The largest scale at which they fit, at most 1.</summary>
    float FittingScale { get; }

    float WordScale { set; }
}

/// <summary>For equal rows: none of them has smaller letters only because its own text is longer.</summary>
static class EqualLetters
{
    /// <summary>
    /// Gives the words of a button and its equally high neighbours one scale, at which the longest fit. Call it when the words or the size have changed, and
    /// when the button appears.
    /// </summary>
    /// <param name="neighbours">By default all buttons of the same parent.</param>
    public static void ShareScale<T>(this T changed, IEnumerable<T>? neighbours = null) where T : Node, IWithWords
    {
        neighbours ??= changed.Parent?.Children.OfType<T>() ?? [changed];
        List<T> row = [.. neighbours.Where(other => other.On && other.Height == changed.Height)];
        float scale = row.Select(static button => button.FittingScale).DefaultIfEmpty(1).Min();
        foreach (var button in row) button.WordScale = scale;
    }

    /// <summary>Gives the labels one letter size, the largest at which each text fits. Call it when all of them have their text and size.</summary>
    public static void ShareLetterSize(this IReadOnlyCollection<Label> labels, float largest)
    {
        foreach (var label in labels) label.AutoSize = (Theme.Type.Smallest, largest);
        float shared = labels.Select(static label => label.LetterSize).DefaultIfEmpty(largest).Min();
        foreach (var label in labels) label.AutoSize = (Math.Min(Theme.Type.Smallest, shared), shared);
    }
}
