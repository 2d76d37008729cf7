namespace Mythloom.Game.Modes;

/// <summary>The attempt is settled: shows what it won, and leads to the result screen.</summary>
public sealed class CompletingRunState : IState
{
    DungeonGameplayMode _parent = null!;

    public bool canTransitionToSelf => false;

    public void Initialize(FSMSystem parent) => _parent = (DungeonGameplayMode)parent;

    public void OnEnter(object[] data)
    {
        var result = (DungeonResult)data[0];
        _parent.Provider.IngameUIController.ShowRelicNConsumeButton(false);
        _parent.Provider.IngameUIController.ShowDungeonRewards(result, () => _parent.ShowResult(result));
    }
}
