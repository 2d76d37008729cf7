using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Game.Server;

/// <summary>Two saves of which the player is to keep one.</summary>
/// <param name="dataServer">None if the cloud copy cannot be read.</param>
/// <param name="isChoiceServerCallback">Hears true for the local copy, false for the cloud copy.</param>
/// <param name="onHideByHand">Runs when the popup is closed without a choice.</param>
public sealed record ChoiceDataVersionPopupParam(
    PlayerData? dataServer, string timeSaveDataInServer, PlayerData? dataLocal, string timeSaveDataInLocal, Action<bool> isChoiceServerCallback,
    Action? onHideByHand) : IPopupParam;
