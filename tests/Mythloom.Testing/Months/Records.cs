namespace Mythloom.Tests.Months;

/// <summary>The result of a run, and the number of stages played.</summary>
public sealed record Outcome(bool IsWon, int Stages);

/// <summary>
/// Results of earlier runs, grouped by how far the hero's level was above the recommended one. Playing every battle of several months would take too
/// long, so once there are enough results of a kind, further runs get one of them.
/// </summary>
public sealed class Records
{
    const int Enough = 6, LeastMargin = -2, MostMargin = 3;

    readonly Dictionary<(string Mode, int Margin), List<Outcome>> _known = [];

    public int FoughtOut => _known.Values.Sum(runs => runs.Count);

    public int Drawn { get; private set; }

    public void Add(string mode, int margin, Outcome outcome)
    {
        if (!_known.TryGetValue(KeyOf(mode, margin), out var runs)) _known[KeyOf(mode, margin)] = runs = [];
        runs.Add(outcome);
    }

    /// <summary>Null if such a run still has to be played out.</summary>
    public Outcome? Draw(string mode, int margin)
    {
        if (!_known.TryGetValue(KeyOf(mode, margin), out var runs) || runs.Count < Enough) return null;
        Drawn++;
        return runs[Chance.Range(0, runs.Count)];
    }

    public override string ToString() => string.Join(", ", _known.OrderBy(entry => entry.Key)
        .Select(entry => $"{entry.Key.Mode} {entry.Key.Margin:+0;-0;0}: {entry.Value.Count(run => run.IsWon)} of {entry.Value.Count}"));

    static (string, int) KeyOf(string mode, int margin) => (mode, Math.Clamp(margin, LeastMargin, MostMargin));
}
