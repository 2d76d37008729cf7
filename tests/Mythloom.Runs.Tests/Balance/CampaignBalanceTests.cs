namespace Mythloom.Tests.Balance;

/// <summary>Detects changes of rules or tables that have a large influence on a map. The benchmark "balance" plays enough runs to measure it.</summary>
public class CampaignBalanceTests
{
    const int Runs = 30;

    /// <summary>Maps 4 and 5 are twice as long.</summary>
    const int LongRuns = 10;

    /// <summary>
    /// The deviation that can be caused by chance with so few runs: percentage points of won runs, a share of the lost Health, and points of it where
    /// fights cost hardly any.
    /// </summary>
    const float LuckyPoints = 9, LuckyShare = .15f, LuckyHealth = 4;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4, LongRuns)]
    [InlineData(5, LongRuns)]
    public void At_the_advised_level_a_map_is_as_hard_and_its_fights_as_long_as_they_are_meant(int map, int runs = Runs)
    {
        var goal = BalanceGoal.All.Single(goal => goal.Map == map);
        Survey[] surveys = [.. BalanceGoal.Heroes.Select(hero => Survey.Of(map, hero, goal.Level, runs, style: BalanceGoal.Style))];
        float luck = MathF.Sqrt((float)Runs / runs);
        Assert.InRange(goal.WonAt(goal.Level).Average(), BalanceGoal.LeastWon, BalanceGoal.MostWon);
        Assert.Equal(goal.WonAt(goal.Level).Average(), surveys.Average(survey => survey.Won), (double)BalanceGoal.Points + LuckyPoints * luck);
        foreach (var (tier, meant) in goal.Fights)
        {
            float turns = meant.Average(fight => fight.Turns), lost = meant.Average(fight => fight.Lost);
            Assert.Equal(turns, surveys.Average(survey => survey.Against(tier).Turns), turns * BalanceGoal.Share);
            Assert.Equal(lost, surveys.Average(survey => survey.Against(tier).HealthLost),
                Math.Max(lost * (BalanceGoal.Share + LuckyShare * luck), LuckyHealth));
        }
    }
}
