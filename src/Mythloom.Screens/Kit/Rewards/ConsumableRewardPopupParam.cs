using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Rewards;

/// <param name="callback">When the popup has gone, before whoever closed it hears of that.</param>
public sealed class ConsumableRewardPopupParam(List<PlayerConsumableItem> listReward, Action? callback = null) : PopupParam
{
    public List<PlayerConsumableItem> listReward { get; } = listReward;

    public Action? callback { get; } = callback;
}
