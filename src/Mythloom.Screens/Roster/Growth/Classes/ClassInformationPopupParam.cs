using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Growth;

/// <summary>A class at one of its levels.</summary>
/// <param name="manager">Without one the popup only informs.</param>
/// <param name="onCloseCallback">Runs when the popup closes after the class was unlocked in it.</param>
public sealed class ClassInformationPopupParam(
    ConfigInitCardDeckRecord dataRecord, ClassSelectionUIElement.State state, ISelectClass? manager, Action? onCloseCallback = null) : PopupParam
{
    public ConfigInitCardDeckRecord dataRecord { get; set; } = dataRecord;

    public ClassSelectionUIElement.State state { get; set; } = state;

    public ISelectClass? manager { get; } = manager;

    public Action? OnCloseCallback { get; } = onCloseCallback;
}
