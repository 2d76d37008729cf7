using Mythloom.Game.App;

namespace Mythloom.Screens.Expeditions;

public sealed class AutoModeRunInspectingPopupParam(int dataIndex) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.AutoModeRunInspectingPopup;

    public int dataIndex { get; } = dataIndex;
}
