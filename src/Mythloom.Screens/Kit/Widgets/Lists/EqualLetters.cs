using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>For equal rows: none of them has smaller letters only because its own text is longer.</summary>
static class EqualLetters
{
    /// <summary>Gives the labels one letter size, the largest at which each text fits. Call it when all of them have their text and size.</summary>
    public static void ShareLetterSize(this IReadOnlyCollection<Label> labels, float largest)
    {
        foreach (var label in labels) label.AutoSize = (Theme.Type.Smallest, largest);
        float shared = labels.Select(static label => label.LetterSize).DefaultIfEmpty(largest).Min();
        foreach (var label in labels) label.AutoSize = (Math.Min(Theme.Type.Smallest, shared), shared);
    }
}
