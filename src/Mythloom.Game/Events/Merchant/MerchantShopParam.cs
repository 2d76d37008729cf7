using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A merchant and his offer.</summary>
public sealed record MerchantShopParam(IMerchantShopManager Manager, MerchantEventData Offer)
    : ViewParam<MerchantShopParam>(ViewIndex.MerchantShopView);
