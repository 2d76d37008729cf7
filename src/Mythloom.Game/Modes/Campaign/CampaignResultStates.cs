namespace Mythloom.Game.Modes;

/// <summary>What a finished run was worth.</summary>
/// <param name="ShowRewards">Called when the result is visible.</param>
public sealed record CampaignEnd(int Map, int Points, RunStop Stop, Action ShowRewards);

/// <summary>Shows the result of a finished run, and then its rewards, which are already given.</summary>
public abstract class CampaignResultState(bool isWon) : IState, IStateWith<CampaignEnd>
{
    BaseGameplayMode _mode = null!;

    public bool canTransitionToSelf => false;

    public void Initialize(FSMSystem parent) => _mode = (BaseGameplayMode)parent;

    public void OnEnter(CampaignEnd data)
    {
        _mode.Provider.IngameUIController.ShowRelicNConsumeButton(false);
        _mode.Provider.IngameViewUIManager.OnSwitchView(new CampaignModeOverViewData(data.Map, isWon, data.Points, data.Stop), data.ShowRewards);
    }
}

public sealed class CampaignWiningEventState() : CampaignResultState(isWon: true);

public sealed class CampaignLosingEventState() : CampaignResultState(isWon: false);
