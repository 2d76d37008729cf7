namespace Mythloom.Game.Modes;

/// <summary>Shows the rewards of a finished attempt, then opens the result screen.</summary>
public sealed class CompletingRunState : IState, IStateWith<DungeonResult>
{
    DungeonGameplayMode _parent = null!;

    public bool canTransitionToSelf => false;

    public void Initialize(FSMSystem parent) => _parent = (DungeonGameplayMode)parent;

    public void OnEnter(DungeonResult result)
    {
        _parent.Provider.IngameUIController.ShowRelicNConsumeButton(false);
        _parent.Provider.IngameUIController.ShowDungeonRewards(result, () => _parent.ShowResult(result));
    }
}
