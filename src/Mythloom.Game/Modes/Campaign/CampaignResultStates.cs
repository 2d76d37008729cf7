using Mythloom.Game.App;

namespace Mythloom.Game.Modes;

/// <summary>The run is over and paid; its result is shown, and when that has been seen, what it brought.</summary>
public abstract class CampaignResultState(bool isWon) : IState
{
    BaseGameplayMode _mode = null!;

    public bool canTransitionToSelf => false;

    public void Initialize(FSMSystem parent) => _mode = (BaseGameplayMode)parent;

    public void OnEnter(object[] data)
    {
        if (data is not [int map, int points, Action showRewards]) return;
        _mode.Provider.IngameUIController.ShowRelicNConsumeButton(false);
        _mode.Provider.IngameViewUIManager.OnSwitchView(ViewIndex.CampaignModeOverView, showRewards, map, isWon, points);
    }
}

public sealed class CampaignWiningEventState() : CampaignResultState(isWon: true);

public sealed class CampaignLosingEventState() : CampaignResultState(isWon: false);
