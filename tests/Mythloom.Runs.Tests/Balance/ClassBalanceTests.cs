namespace Mythloom.Tests.Balance;

/// <summary>Detects a class that can no longer win, or a change that influences all classes. The benchmark "classes" plays enough runs for balancing.</summary>
public class ClassBalanceTests
{
    const int Runs = 8, Map = 2;

    /// <summary>The deviation of the mean that can be caused by chance with so few runs.</summary>
    const float LuckyPoints = 8;

    [Fact]
    public void Every_class_wins_runs_on_the_second_map_and_all_together_as_often_as_meant()
    {
        int level = BalanceGoal.All.Single(goal => goal.Map == Map).Level;
        var won = ClassGoal.Roots.ToDictionary(root => root,
            root => Survey.Of(Map, ClassGoal.HeroOf(root), level, Runs, mainClass: root, style: PlayStyle.Thorough).Won);

        Assert.DoesNotContain(won, each => each.Value < 25);
        Assert.InRange(won.Values.Average(), ClassGoal.LeastWon - LuckyPoints, ClassGoal.MostWon + LuckyPoints);
    }
}
