using Mythloom.Game.App;
using Mythloom.Game.Services;

namespace Mythloom.Screens.Storage;

/// <param name="startInventory">The selection of supplies to which the popup returns.</param>
public sealed record InventoryPresetPopupParam(SelectStartInventoryPopupParam startInventory) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.InventoryPresetPopup;

    public int maxWeight => Loadout.CapacityOf(startInventory.idCharacter);
}
