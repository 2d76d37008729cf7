using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Services;

namespace Mythloom.Screens.Shop;

/// <summary>The regular chain deal, available during its cycle.</summary>
public sealed class IAPShopChainDeal() : ChainDealPage("chain_deal", MaterialIconKind.LinkVariant, new(0xFF8A2C48), ChainDealAPI.Chain)
{
    protected override float SecondsLeft => ChainDealAPI.GetTime();

    public override bool IsOpen() => !ChainDealAPI.HasEnd;

    public override bool IsOutOfStock() => ChainDealAPI.IsOutOfStock();

    protected override void ClaimPack(ChainPackUIData data) => ChainDealAPI.ClaimPack(data);

    protected override void OnEnded() => Message.Notice("chain_deal_event_has_ended", () =>
    {
        if (!ChainDealAPI.HasRewardNotClaimed(out var rewards)) View.OnClickHide();
        else PopupController.instance.ShowPopup(new RewardPopupParam(rewards, [], View.OnClickHide));
    });
}
