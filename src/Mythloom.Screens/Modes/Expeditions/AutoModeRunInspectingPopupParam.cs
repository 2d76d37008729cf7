using Mythloom.Game.App;

namespace Mythloom.Screens.Expeditions;

public sealed class AutoModeRunInspectingPopupParam(int dataIndex) : PopupParam
{
    public int dataIndex { get; } = dataIndex;
}
