using Mythloom.Game.Config;

namespace Mythloom.Game.Gacha;

/// <summary>A hero banner that is paid only with the currency in its record.</summary>
public sealed class NormalBanner(int idConfig = NormalBanner.ID_CONFIG_BANNER) : HeroBanner(idConfig)
{
    public const int ID_CONFIG_BANNER = 1;

    /// <summary>The arguments of its help text: "100", then the shares of the three tiers.</summary>
    [UnusedByGame]
    public string[] GachaRates => ["100", .. GetOdds(null).Tiers.Select(share => $"{share:0.0}")];

    protected override void Report(int pulls) => Count(TaskType.SummonShardTime, pulls);
}
