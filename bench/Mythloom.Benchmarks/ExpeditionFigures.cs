using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Tests.Save;

namespace Mythloom.Benchmarks;

/// <summary>How long simulating expeditions takes, and their rewards.</summary>
static class ExpeditionFigures
{
    const int Goal = 50, Trips = 200;

    public static void Run()
    {
        using SavedGame game = new();
        double start = ThreadClock.Seconds;
        for (int slot = 0; slot < AutoModeData.MAX_SLOT; slot++) Simulate(diff: 9);
        Report.Under("the first twelve expeditions", (ThreadClock.Seconds - start) * 1000, Goal, "ms");
        foreach (int diff in (int[])[1, 5, 9])
        {
            var kinds = Enumerable.Range(0, Trips).SelectMany(_ => Simulate(diff))
                .GroupBy(item => item.itemType == ItemType.Currency ? $"{(CurrencyType)item.id}" : $"{item.itemType}");
            foreach (var kind in kinds) Report.Print($"a success at difficulty {diff}", kind.Sum(item => item.amount) / (double)Trips, kind.Key);
        }
    }

    static List<Item> Simulate(int diff) => AutoModeSimulation.Simulate(new(17, diff, AutoRunState.SUCCESS)).Rewards;
}
