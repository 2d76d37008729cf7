using System.Diagnostics;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Tests.Save;

namespace Mythloom.Benchmarks;

/// <summary>A million pulls of each banner with the console's simulation: how long they take, and how well the results match the displayed chances.</summary>
static class SummonFigures
{
    const int Pulls = 1_000_000, Seconds = 5;
    const double Deviations = 4.5;

    public static void Run()
    {
        using SavedGame game = new();
        Measure("premium banner", GachaSimulation.OfNormalBanner(PremiumBanner.PREMIUM_ID_CONFIG_BANNER, null));
        Measure("beginner banner", GachaSimulation.OfNormalBanner(BeginnerBanner.ID_CONFIG_BANNER, null));
        Measure("mixed pack", GachaSimulation.OfPack(1));
        Measure("merchant's bag", GachaSimulation.OfSpecialBanner(SpecialBanner.IdBanner));
        Measure("class pack", GachaSimulation.OfPack(101));
        int[] wished = [.. WishlistPopupParam.PremiumWishlistParam().pool.Take(5)];
        Measure("wishlist", GachaSimulation.OfNormalBanner(PremiumBanner.PREMIUM_ID_CONFIG_BANNER, wished));
        foreach (var limited in ConfigController.ConfigGachaBanner.Records.Where(static banner => banner.id != SpecialBanner.IdBanner))
            Measure($"limited banner {limited.id}", GachaSimulation.OfSpecialBanner(limited.id));
    }

    static void Measure(string banner, GachaSimulation? simulation)
    {
        ArgumentNullException.ThrowIfNull(simulation, banner);
        var watch = Stopwatch.StartNew();
        for (int i = 0; i < Pulls; i++) simulation.Pull();
        Report.Under($"{banner}: a million pulls", watch.Elapsed.TotalSeconds, Seconds, "s");
        Report.Under($"{banner}: worst fit to the chances shown", simulation.LargestDeviation, Deviations, "standard deviations");
    }
}
