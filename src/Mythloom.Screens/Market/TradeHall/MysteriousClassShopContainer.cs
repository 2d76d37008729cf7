using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;

namespace Mythloom.Screens.TradeHall;

/// <summary>The Secret Library as a page of Anansi's hall.</summary>
public sealed class MysteriousClassShopContainer : TradeShopPopupContent
{
    readonly ClassShelf _shelf;

    public MysteriousClassShopContainer(MysteriousMerchantPopup hall) : base(hall, "secret_library_title", ClassShelf.Look) => _shelf = new(hall.Scene, Page);

    public override bool IsUnlocked => FeatureUnlockAPI.IS_UNLOCK_SECRET_LIBRARY;

    public override void Show() => _shelf.OnResetItem();

    public override string UnlockConditionKey() => Gates.LibraryCondition();

    public override void OnRefused() =>
        Popup.ShowLock(this, (Texts.General("go_to_mode", Texts.General("endless")), static () => MysteriousMerchantPopup.GoTo(Gates.Endless)));
}
