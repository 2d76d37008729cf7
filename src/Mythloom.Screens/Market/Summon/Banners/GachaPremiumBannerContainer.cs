using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Summon;

/// <summary>The permanent hero banner, with the wishlist.</summary>
sealed class GachaPremiumBannerContainer : GachaBannerContainer
{
    const int MostFigures = 5;

    readonly WishlistContainer wishlistContainer;

    public GachaPremiumBannerContainer() : base(GachaBannerType.PremiumBanner, Soul.Blue.Papers[3], MaterialIconKind.StarShooting)
    {
        bannerMotion = new SimpleBannerMotion(Loom);
        Loom.Pity.Add(wishlistContainer = new WishlistContainer(ShowHeroes));
    }

    public override string GetBannerKey => PremiumBanner.BANNER_KEY;

    protected override PremiumBanner Banner { get; } = new();

    protected override string Title => Texts.General("diamond_summon");

    public override void OnSetup(int bannerParam)
    {
        Loom.Write(Title, Texts.General("diamond_summon_des"));
        wishlistContainer.Init(WishlistPopupParam.PremiumWishlistParam());
        ShowHeroes();
    }

    public override void OnClickShowRate() => ShowRates(Banner.Rates);

    /// <summary>Shows the wished heroes if the wishlist is active.</summary>
    void ShowHeroes() => Loom.ShowHeroes([.. Banner.Heroes.Take(MostFigures)]);
}
