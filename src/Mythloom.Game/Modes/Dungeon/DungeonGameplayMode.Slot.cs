using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

// The run uses a save path of its own, but an attempt is resumed from its slot. All relevant data is therefore copied to the slot in the same frame.
public sealed partial class DungeonGameplayMode
{
    bool _isKeepingSlot;
    long _savedRevision;

    /// <summary>Copies the hero's position and the run's record into the slot.</summary>
    public void SaveCurrentDungeonData()
    {
        if (!_isKeepingSlot) return;
        var attempt = Run.attempt;
        attempt.currentNodeCoordinate = Dungeon.currentNodeCoordinate;
        attempt.visitedLocations = [.. Dungeon.visitedLocations.OrderBy(coordinate => coordinate.y)];
        attempt.adventureData = DataAPIController.GetData<AdventureData>(DataPath.DungeonMode.CURRENT_RUN_DATA_ADVENTURE_DATA);
        DataAPIController.SetRefData(DataPath.DungeonMode.DATA);
        _savedRevision = DataAPIController.Revision;
    }

    protected override void SystemLateUpdate() => SaveIfChanged();

    protected override void OnDestroyed()
    {
        StopKeepingSlot();
        base.OnDestroyed();
    }

    void KeepSlotCurrent()
    {
        _isKeepingSlot = true;
        DataAPIController.OnTempDataSettled += OnCheckpoint;
        DataAPIController.OnSavingIntoDevice += SaveIfChanged;
    }

    void StopKeepingSlot()
    {
        _isKeepingSlot = false;
        DataAPIController.OnTempDataSettled -= OnCheckpoint;
        DataAPIController.OnSavingIntoDevice -= SaveIfChanged;
    }

    /// <summary>Whether or not the changes were kept, the current save now has the valid state.</summary>
    void OnCheckpoint(bool isKept) => SaveCurrentDungeonData();

    void SaveIfChanged()
    {
        if (!DataAPIController.IsUsingTemporaryData && DataAPIController.Revision != _savedRevision) SaveCurrentDungeonData();
    }
}
