namespace Mythloom.Screens.Dungeons;

/// <summary>The panels of the lobby, at most one of which is visible.</summary>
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

    /// <summary>Registers the panels last, so that none is entered before the first call of OnSetup.</summary>
    public override void Initialize(DungeonLobbyView context)
    {
        base.Initialize(context);
        RegisterState(DungeonRunSelectionState);
        RegisterState(DungeonRunInfoState);
        RegisterState(HeroSelectionView);
    }
}
