using Mythloom.Game.Config;

namespace Mythloom.Game.Gacha;

/// <summary>The hero banner that is paid with its record's currency alone.</summary>
public sealed class NormalBanner(int idConfig = NormalBanner.ID_CONFIG_BANNER) : HeroBanner(idConfig)
{
    public const int ID_CONFIG_BANNER = 1;

    /// <summary>"100", then the shares of the three tiers, as its help text takes them.</summary>
    public string[] GachaRates => ["100", .. GetOdds(null).Tiers.Select(share => $"{share:0.0}")];

    protected override void Report(int pulls) => Count(TaskType.SummonShardTime, pulls);
}
