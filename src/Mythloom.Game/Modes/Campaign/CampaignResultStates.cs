using Mythloom.Game.App;

namespace Mythloom.Game.Modes;

/// <summary>Shows the result of a finished run, and then its rewards, which are already given.</summary>
public abstract class CampaignResultState(bool isWon) : IState
{
    BaseGameplayMode _mode = null!;

    public bool canTransitionToSelf => false;

    public void Initialize(FSMSystem parent) => _mode = (BaseGameplayMode)parent;

    public void OnEnter(object[] data)
    {
        if (data is not [int map, int points, Action showRewards, RunStop stop]) return;
        _mode.Provider.IngameUIController.ShowRelicNConsumeButton(false);
        _mode.Provider.IngameViewUIManager.OnSwitchView(ViewIndex.CampaignModeOverView, showRewards, map, isWon, points, stop);
    }
}

public sealed class CampaignWiningEventState() : CampaignResultState(isWon: true);

public sealed class CampaignLosingEventState() : CampaignResultState(isWon: false);
