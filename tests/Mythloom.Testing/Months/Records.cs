namespace Mythloom.Tests.Months;

/// <summary>How a run ended, and after how many stages.</summary>
public sealed record Outcome(bool IsWon, int Stages);

/// <summary>
/// How runs went, by how far the hero's level lay above the advised one. Thinking about every card of months takes too long: when enough runs of a kind
/// were fought out, the next ones end as those did.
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

    /// <summary>Null while such a run has to be fought out.</summary>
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
