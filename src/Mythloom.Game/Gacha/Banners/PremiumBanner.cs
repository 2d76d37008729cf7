using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Gacha;

/// <summary>The hero banner that is always open. It uses tickets before currency, and supports the wishlist.</summary>
public sealed class PremiumBanner() : HeroBanner(PREMIUM_ID_CONFIG_BANNER)
{
    public const string BANNER_KEY = "premium_banner";

    /// <summary>The record whose Legendary heroes can be put on the wishlist, and the record used for pulls.</summary>
    public const int ID_CONFIG_BANNER = 2, PREMIUM_ID_CONFIG_BANNER = 3;

    public ProbabilityPopupParam Rates
    {
        get
        {
            var (rows, tiers, godRate) = GetOdds(Wishlist);
            return ProbabilityPopupParam.SummonCircle(rows, tiers, Wishlist is not null, godRate, 1 - godRate);
        }
    }

    protected override int[]? Wishlist =>
        DataAPIController.GetData<WishlistInfomation?>(DataPath.GACHA_WISHLIST_INFO, BANNER_KEY) is { isWishlistOn: true, listWishlistID: var wished }
        && !wished.Contains(WishlistPopupParam.Empty) ? wished : null;

    public override SummonPrice PriceOf(bool isMany) => new(Tickets(isMany ? MultiPull : 1), CostOf(isMany));

    protected override void Report(int pulls)
    {
        Count(TaskType.SummonCicleTime, pulls);
        Count(TaskType.SummonBanner, pulls, AnyBanner);
    }
}
