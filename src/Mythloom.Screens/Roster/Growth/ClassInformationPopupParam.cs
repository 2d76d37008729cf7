using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Growth;

/// <summary>A class at one of its levels.</summary>
/// <param name="manager">Without one the popup only informs.</param>
public sealed class ClassInformationPopupParam(ConfigInitCardDeckRecord dataRecord, ClassSelectionUIElement.State state, ISelectClass? manager) : PopupParam
{
    public ConfigInitCardDeckRecord dataRecord { get; set; } = dataRecord;

    public ClassSelectionUIElement.State state { get; set; } = state;

    public ISelectClass? manager { get; } = manager;
}
