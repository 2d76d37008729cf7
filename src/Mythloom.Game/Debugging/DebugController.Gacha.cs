using System.Globalization;
using Mythloom.Game.App;
using Mythloom.Game.Gacha;
using Mythloom.Game.Services;

namespace Mythloom.Game.Debugging;

/// <summary>Summons without paying. A long simulation logs the displayed chances next to the actual results.</summary>
public sealed partial class DebugController
{
    /// <param name="wishlist">Hero ids with commas between them; empty for none.</param>
    [Command("gacha-sim")]
    public static void GachaSim(int id, int time, string wishlist = "")
    {
        int[]? wished = wishlist == "" ? null : Array.ConvertAll(wishlist.Split(','), hero => HeroRow(int.Parse(hero, CultureInfo.InvariantCulture)).id);
        Simulate(() => GachaSimulation.OfNormalBanner(id, wished), time, null);
    }

    [Command("pack-sim")]
    public static void PackGachaSim(int packId, int time) =>
        Simulate(() => GachaSimulation.OfPack(packId), time, static done => new(done.Cards, null, null));

    [Command("special-gacha-sim")]
    public static void SpecialGachaSim(int id, int time) =>
        Simulate(() => GachaSimulation.OfSpecialBanner(id), time, static done => new(done.Granted, heroItem: []));

    static void Simulate(Func<GachaSimulation?> create, int time, Func<GachaSimulation, RewardPopupParam>? rewards)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(time);
        var simulation = create() ?? throw new ArgumentException("No banner or pack with this id has anything to pull.");
        instance.StartRoutine(simulation.Run(time,
            rewards is null ? null : () => PopupController.instance.ShowPopup(rewards(simulation))));
    }
}
