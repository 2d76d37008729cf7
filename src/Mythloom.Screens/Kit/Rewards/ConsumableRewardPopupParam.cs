using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Rewards;

/// <param name="callback">Called after the popup has closed, before the code that closed it is notified.</param>
public sealed class ConsumableRewardPopupParam(List<PlayerConsumableItem> listReward, Action? callback = null) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.ConsumableRewardPopup;

    public List<PlayerConsumableItem> listReward { get; } = listReward;

    public Action? callback { get; } = callback;
}
