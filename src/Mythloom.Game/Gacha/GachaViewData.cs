using Mythloom.Game.App;

namespace Mythloom.Game.Gacha;

public enum GachaBannerType : byte { Beginner = 0, LimitedBanner = 1, PremiumBanner = 2, PackBanner = 3, MerchantBanner = 4 }

/// <summary>Names the banner on which the summon screen opens.</summary>
/// <param name="ID">The id of the pack for the card-pack banner, or of the record for a limited banner.</param>
public sealed record GachaViewData(GachaBannerType BannerType, int ID = -1) : ViewParam<GachaViewData>(ViewIndex.GachaView);
