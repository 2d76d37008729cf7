namespace Mythloom.Screens.Dungeons;

/// <summary>A state of the dungeon lobby. It is entered with the index of a slot, which it reads from the save.</summary>
abstract class LobbyPanel : Node, IState<DungeonLobbyView>, IStateWith<int>
{
    protected LobbyPanel() => (Fill, On) = (true, false);

    public bool CanTransitionToSelf => true;

    protected DungeonLobbyView Lobby { get; private set; } = null!;

    public void Initialize(FSMSystem<DungeonLobbyView> parent) => Lobby = parent.Context;

    public void OnEnter(int slot)
    {
        On = true;
        Show(slot);
    }

    public virtual void OnEnterFromSameState(int slot) => OnEnter(slot);

    public void OnExit() => On = false;

    /// <summary>Called by the back button and Escape.</summary>
    public abstract void OnBack();

    protected abstract void Show(int slot);
}
