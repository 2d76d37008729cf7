namespace Mythloom.Screens.Dungeons;

/// <summary>The lobby's panels, of which at most one is shown.</summary>
sealed class DungeonLobbyViewStateMachine : FSMSystem<DungeonLobbyView>
{
    public DungeonLobbyViewStateMachine(DungeonLobbyView lobby)
    {
        Fill = true;
        Add(DungeonRunSelectionState = new(), DungeonRunInfoState = new(), HeroSelectionView = new(lobby));
    }

    public DungeonRunSelectionLayout DungeonRunSelectionState { get; }

    public DungeonRunInfoLayout DungeonRunInfoState { get; }

    public HeroSelectionView HeroSelectionView { get; }

    /// <summary>The panels are registered afterwards, so that none is entered before the first set-up.</summary>
    public override void Initialize(DungeonLobbyView context)
    {
        base.Initialize(context);
        RegisterState(DungeonRunSelectionState);
        RegisterState(DungeonRunInfoState);
        RegisterState(HeroSelectionView);
    }
}
