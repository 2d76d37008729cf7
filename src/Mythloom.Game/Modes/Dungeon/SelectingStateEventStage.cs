using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Maps;
using Mythloom.Game.Run;

namespace Mythloom.Game.Modes;

/// <summary>Shows the dungeon's map and receives the player's choice of a room.</summary>
public sealed class SelectingStateEventStage : IState
{
    const float Covering = .4f, Uncovering = .5f;

    DungeonGameplayMode _parent = null!;
    bool _isChoosing;

    public bool canTransitionToSelf => true;

    IIngameUI Ui => _parent.Provider.IngameUIController;

    public void Initialize(FSMSystem parent)
    {
        _parent = (DungeonGameplayMode)parent;
        _parent.MapVisualizer.OnRoomSelected += SelectNextRoom;
    }

    public void OnEnter() => ShowMap(isAnimated: true);

    public void OnEnterFromSameState() => ShowMap(isAnimated: false);

    public void OnExit()
    {
        _isChoosing = false;
        _parent.MapVisualizer.Hide();
    }

    public void Dispose() => _parent.MapVisualizer.OnRoomSelected -= SelectNextRoom;

    /// <summary>Ignores rooms that can't be entered, and a second choice while the stage is being covered.</summary>
    public void SelectNextRoom(Dungeon.Room room)
    {
        if (!_isChoosing || room.state != Dungeon.Room.State.Next) return;
        _isChoosing = false;
        Ui.BlockStageEventView(_parent.InThisRun(() => _parent.Provider.IngameViewUIManager.OnSwitchView(ViewIndex.EmptyView, _parent.InThisRun(() =>
        {
            // A battle uncovers the stage itself when its units are displayed.
            if (room.EventType.ToEnemyTier() is null) Ui.UnlockStageEventView(null, Uncovering);
            _parent.SelectRoom(room);
        }))), Covering);
    }

    void ShowMap(bool isAnimated)
    {
        _isChoosing = true;
        Ui.UnlockStageEventView(null, Uncovering);
        Ui.ShowHeader();
        Ui.OnShowDungeonMap();
        _parent.Dungeon.UpdateRevealedRooms();
        DungeonGameplayMode.IS_REVEAL = ClearSight.IsActive;
        _parent.MapVisualizer.ShowNavigation(isAnimated, canReveal: ClearSight.IsActive);
    }
}
