using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Screens.Endless;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Expeditions;

/// <summary>Offers the two rewards of a successful expedition.</summary>
public sealed class AutoModeEndRunRewardContainer : Node
{
    readonly TwoRewardsPanel btnContainer;
    ExpeditionRewards _rewards = null!;

    public AutoModeEndRunRewardContainer()
    {
        Fill = true;
        Add(new PopupShade(.97f), btnContainer = new(OnLeave));
    }

    public void OnShow(int diff, List<int> pool)
    {
        (_rewards, On) = (new(diff, pool), true);
        btnContainer.Show(_rewards, Texts.General("expedition_home"), Texts.General("leave_shop"));
        btnContainer.SlideIn(new(0, -50));
    }

    /// <summary>The player cannot leave before claiming the free reward.</summary>
    public void OnLeave()
    {
        if (_rewards.Claimed > 0) On = false;
    }
}
