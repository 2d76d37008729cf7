using System.Text.RegularExpressions;
using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.RandomPlay;

/// <summary>
/// Checks for faults that must never occur, whatever the player does: a logged problem, a visible text key, a negative balance, a game that doesn't save
/// outside of a run.
/// </summary>
public sealed partial class Inspector
{
    readonly HashSet<string> _readTexts = [];
    Headless? _stage;
    int _readLines;

    /// <summary>The faults that have appeared since the last call.</summary>
    public IEnumerable<string> Check(Headless stage, Sight sight) => [.. Complaints(stage), .. RawTexts(sight), .. Debts(), .. Unsaved()];

    public IEnumerable<string> Complaints(Headless stage)
    {
        if (_stage != stage) (_stage, _readLines) = (stage, 0);
        while (_readLines < stage.Lines.Count)
            if (stage.Lines[_readLines++] is { Level: >= LogLevel.Warning } line)
                yield return $"{line.Level}: {line.Text} {line.Exception}";
    }

    IEnumerable<string> RawTexts(Sight sight) => sight.Labels
        .Where(label => _readTexts.Add(label.Text) && KeyOrPlaceholder.IsMatch(Tag.Replace(label.Text, " ")))
        .Select(static label => $"Raw text \"{label.Text}\" in {label.Path}");

    static IEnumerable<string> Debts() => Belongings.Read().Where(static entry => entry.Value < 0).Select(static entry => $"Balance below 0: {entry.Key}");

    /// <summary>Saving is switched on as the title screen is left.</summary>
    static IEnumerable<string> Unsaved()
    {
        bool isHome = !DataAPIController.IsModelNull && Sight.View != ViewIndex.AuthenView && RunScene.Current is null && !LoadingController.IsCovered;
        if (isHome && DataAPIController.IsUsingTemporaryData | !DataAPIController.IsSaveData) yield return "Nothing is saved outside of a run";
    }

    [GeneratedRegex(@"\b[A-Za-z][A-Za-z0-9]*_\w+|\{[\w.:-]+\}")]
    private static partial Regex KeyOrPlaceholder { get; }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag { get; }
}
