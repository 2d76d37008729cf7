using Mythloom.Game.Config;

namespace Mythloom.Tests.Balance;

/// <summary>Sums up the battles of one kind in simulated runs.</summary>
/// <param name="runs">The battles of each run.</param>
/// <param name="isOfKind">Which of them to count.</param>
public sealed class FightTally(IEnumerable<IReadOnlyList<Fight>> runs, Func<Fight, bool> isOfKind)
{
    readonly List<List<Fight>> _runs = [.. runs.Select(run => run.Where(isOfKind).ToList()).Where(static run => run.Count > 0)];

    public bool IsAgainstBosses => Fights.All(static fight => fight.Tier == EnemyTier.Boss);

    public int Count => _runs.Sum(static run => run.Count);

    /// <summary>The average number of the hero's turns.</summary>
    public float Turns => (float)Fights.Average(static fight => fight.Turns);

    /// <summary>On average, in points.</summary>
    public float HealthLost => Fights.Average(static fight => fight.HealthLost);

    /// <summary>On average, in percent of the hero's most Health.</summary>
    public float ShareLost => Shares.Average();

    /// <summary>The median. It is far lower where many fights cost nothing and a few almost everything.</summary>
    public float MedianLost => Shares.Order().ElementAt(Count / 2);

    /// <summary>The average Health with which the hero comes to these battles, in percent of the most Health.</summary>
    public float HealthBefore => 100 * Fights.Average(static fight => fight.HealthBefore / fight.MaxHealth);

    /// <summary>The share of the runs with such battles that were lost in one, in percent.</summary>
    public float RunsEnded => 100f * _runs.Count(static run => !run[^1].IsWon) / _runs.Count;

    /// <summary>The share of the enemies' turns that cost the hero Health, in percent.</summary>
    public float HurtfulTurns => 100f * Fights.Sum(static fight => fight.HurtfulTurns) / Math.Max(Fights.Sum(static fight => fight.EnemyTurns), 1);

    /// <summary>What the enemies deal in a turn, in percent of the hero's most Health, for each quarter of their own Health; null without such turns.</summary>
    public IEnumerable<float?> DamageByQuarter => Enumerable.Range(0, Fight.Quarters).Select(quarter =>
        Fights.Sum(fight => fight.TurnsIn(quarter)) is > 0 and var turns ? 100 * Fights.Sum(fight => fight.DamageIn(quarter)) / turns : (float?)null);

    IEnumerable<float> Shares => Fights.Select(static fight => 100 * fight.HealthLost / fight.MaxHealth);

    IEnumerable<Fight> Fights => _runs.SelectMany(static run => run);
}
