using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Screens.Endless;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Expeditions;

/// <summary>Offers the two rewards of a successful expedition.</summary>
public sealed class AutoModeEndRunRewardContainer : Node
{
    readonly TwoRewardsPanel btnContainer;
    ExpeditionRewards? _rewards;

    public AutoModeEndRunRewardContainer()
    {
        Fill = true;
        Add(new PopupShade(.97f), btnContainer = new(OnLeave));
    }

    /// <summary>Shows the oldest rewards that wait, or hides the panel if there are none.</summary>
    public void ShowWaiting()
    {
        _rewards = ExpeditionRewards.Waiting;
        On = _rewards is not null;
        if (_rewards is null) return;
        btnContainer.Show(_rewards, Texts.General("expedition_home"), Texts.General("leave_shop"));
        btnContainer.SlideIn(new(0, -50));
    }

    /// <summary>The player cannot leave before claiming the free reward.</summary>
    public void OnLeave()
    {
        if (_rewards is not { Claimed: > 0 }) return;
        _rewards.Leave();
        ShowWaiting();
    }
}
