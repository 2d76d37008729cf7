using Mythloom.Game.App;

namespace Mythloom.Game.Gacha;

/// <param name="datas">Heroes, in the order in which they are shown.</param>
public sealed record GachaPoolOverviewPopupParam(List<int> datas) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.GachaPoolOverviewPopup;
}
