using Mythloom.Game.Config;
using Mythloom.Tests.Balance;

namespace Mythloom.Benchmarks;

/// <summary>
/// What the fights of a survey cost, for each kind of enemy apart, with <see cref="BossGoal"/> in brackets and a "!" at what misses it. The share of
/// runs won can't tell: it stays the same when bosses become harmless and ordinary enemies deadly.
/// </summary>
static class FightFigures
{
    const string Columns = "  {0,-24}{1,7}{2,7}{3,16}  {4,-18}{5,8}  {6,-16}{7,18}  {8}";

    static readonly (string Name, Func<Fight, bool> IsOfKind)[] Kinds =
    [
        ("ordinary enemies", static fight => fight.Tier == EnemyTier.Monster),
        ("elites", static fight => fight.Tier == EnemyTier.EliteMonster),
        ("bosses", static fight => fight is { Tier: EnemyTier.Boss, IsLast: false }),
        ("last boss", static fight => fight is { Tier: EnemyTier.Boss, IsLast: true }),
    ];

    /// <param name="runs">The fights of each run.</param>
    /// <param name="others">Further kinds to show.</param>
    public static void Print(IEnumerable<List<Fight>> runs, params (string Name, Func<Fight, bool> IsOfKind)[] others)
    {
        List<List<Fight>> all = [.. runs];
        Console.WriteLine(Columns, "", "fights", "turns", "Health before", "Health lost, %", "median", "runs ended, %", "turns that hurt, %",
            "damage a turn by quarter of the enemy's Health, %");
        foreach (var (name, isOfKind) in Kinds.Concat(others))
        {
            FightTally tally = new(all, isOfKind);
            if (tally.Count == 0) continue;
            bool isBoss = tally.IsAgainstBosses;
            float?[] damage = [.. tally.DamageByQuarter];
            Console.WriteLine(Columns, name, tally.Count, $"{tally.Turns:0.0}", $"{tally.HealthBefore:0}",
                Judged(tally.ShareLost, BossGoal.LeastLost, BossGoal.MostLost), $"{tally.MedianLost:0}",
                Judged(tally.RunsEnded, BossGoal.LeastEnded, BossGoal.MostEnded), $"{tally.HurtfulTurns:0}",
                Quarters(tally) + (isBoss && damage[^1] < damage[0] ? "!" : ""));

            string Judged(float found, float least, float most) =>
                isBoss ? $"{found:0} [{least} to {most}]{(found >= least && found <= most ? "" : "!")}" : $"{found:0}";
        }
        foreach (var (name, isOfKind) in Kinds)
        {
            var monsters = all.SelectMany(static run => run).Where(isOfKind).Select(static fight => fight.Monster).Distinct().Order()
                .Select(monster => (Id: monster, Tally: new FightTally(all, fight => isOfKind(fight) && fight.Monster == monster)));
            string each = string.Join(", ", monsters.Select(static monster => $"{monster.Id}: {monster.Tally.ShareLost:0} ({monster.Tally.RunsEnded:0})"
                + (monster.Tally.IsAgainstBosses ? $" {Quarters(monster.Tally)}" : "")));
            if (each != "") Console.WriteLine($"  {name}, % of Health lost (of runs ended): {each}");
        }
    }

    static string Quarters(FightTally tally) => string.Join(" / ", tally.DamageByQuarter.Select(static share => $"{share:0}"));
}
