namespace Mythloom.Tests.Months;

/// <summary>The result of a run, and the number of stages played.</summary>
public sealed record Outcome(bool IsWon, int Stages);

/// <summary>
/// Results of this month's runs, grouped by how far the hero's level was above the recommended one. Playing every battle of several months would take too
/// long, so once there are enough results of a kind, further runs of the month get one of them.
/// </summary>
public sealed class Records
{
    const int Enough = 6, LeastMargin = -2, MostMargin = 3;

    readonly List<Dictionary<(string Mode, int Margin), List<Outcome>>> _months = [[]];

    public int FoughtOut => Months.Sum(month => month.FoughtOut);

    /// <summary>The runs of each month that were played out.</summary>
    public IEnumerable<(int Won, int FoughtOut)> Months =>
        _months.Select(month => month.Values.SelectMany(runs => runs).ToList()).Select(runs => (runs.Count(run => run.IsWon), runs.Count));

    public int Drawn { get; private set; }

    Dictionary<(string Mode, int Margin), List<Outcome>> Known => _months[^1];

    /// <summary>Earlier results no longer count, because heroes, classes and decks have grown.</summary>
    public void BeginMonth() => _months.Add([]);

    public void Add(string mode, int margin, Outcome outcome)
    {
        if (!Known.TryGetValue(KeyOf(mode, margin), out var runs)) Known[KeyOf(mode, margin)] = runs = [];
        runs.Add(outcome);
    }

    /// <summary>Null if such a run still has to be played out.</summary>
    public Outcome? Draw(string mode, int margin)
    {
        if (!Known.TryGetValue(KeyOf(mode, margin), out var runs) || runs.Count < Enough) return null;
        Drawn++;
        return runs[Chance.Range(0, runs.Count)];
    }

    public override string ToString() => string.Join(", ", _months.SelectMany(month => month).GroupBy(entry => entry.Key, entry => entry.Value)
        .OrderBy(kind => kind.Key).Select(kind => (kind.Key.Mode, kind.Key.Margin, Runs: kind.SelectMany(runs => runs).ToList()))
        .Select(kind => $"{kind.Mode} {kind.Margin:+0;-0;0}: {kind.Runs.Count(run => run.IsWon)} of {kind.Runs.Count}"));

    static (string, int) KeyOf(string mode, int margin) => (mode, Math.Clamp(margin, LeastMargin, MostMargin));
}
