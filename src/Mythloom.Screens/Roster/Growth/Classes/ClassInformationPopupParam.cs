using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Growth;

/// <summary>A class at one of its levels.</summary>
/// <param name="manager">If null, the popup is read-only.</param>
/// <param name="onCloseCallback">Called on closing if the class was unlocked in the popup.</param>
public sealed class ClassInformationPopupParam(
    ConfigInitCardDeckRecord dataRecord, ClassSelectionUIElement.State state, ISelectClass? manager, Action? onCloseCallback = null) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.ClassInformationPopup;

    public ConfigInitCardDeckRecord dataRecord { get; set; } = dataRecord;

    public ClassSelectionUIElement.State state { get; set; } = state;

    public ISelectClass? manager { get; } = manager;

    public Action? OnCloseCallback { get; } = onCloseCallback;
}
