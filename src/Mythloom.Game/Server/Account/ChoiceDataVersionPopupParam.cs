using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Game.Server;

/// <summary>Two saves, one of which the player chooses to keep.</summary>
/// <param name="dataServer">Null if the cloud copy cannot be read.</param>
/// <param name="isChoiceServerCallback">Called with true for the local copy, false for the cloud copy.</param>
/// <param name="onHideByHand">Runs when the popup is closed without a choice.</param>
public sealed record ChoiceDataVersionPopupParam(
    PlayerData? dataServer, string timeSaveDataInServer, PlayerData? dataLocal, string timeSaveDataInLocal, Action<bool> isChoiceServerCallback,
    Action? onHideByHand) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.ChoiceDataVersionPopup;
}
