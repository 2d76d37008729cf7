using Mythloom.Game.App;
using Mythloom.Game.Events;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>The ways in which a run can end or be left. Only the first end counts.</summary>
public abstract partial class BaseGameplayMode
{
    /// <summary>Whether the mode has a way to end a run early and keep what was gained.</summary>
    public virtual bool CanRetreat => false;

    /// <summary>Whether the boss has fallen who stands only at the end. Such a run is won, however the player ends it.</summary>
    protected virtual bool IsWon => DataAPIController.GetData<int>(DataPath.ADVENTURE_BOSS_KILLED) > 0;

    /// <summary>The run is lost. Changes since the last checkpoint are discarded.</summary>
    public void OnLose()
    {
        if (TryEnd()) Lose();
    }

    /// <summary>The run is won. All changes are kept.</summary>
    public void OnWin()
    {
        if (TryEnd()) Win();
    }

    /// <summary>The player uses the mode's way to end the run early.</summary>
    public void OnRetreat()
    {
        if (CanRetreat && TryEnd()) Retreat();
    }

    /// <summary>The player abandons the run.</summary>
    public virtual void OnAbandon()
    {
        // A boss who is just falling counts.
        if (!IsOver) Provider.CombatController.FinishNow();
        if (!IsOver && IsWon)
        {
            FinishWonRun();
            return;
        }
        if (!TryEnd()) return;
        DropUnsavedPlay();
        Lose();
    }

    /// <summary>The player returns to the home screen and can resume the run later.</summary>
    public virtual void OnExitToMainMenu() => LeaveRun(static () => BootLoader.GoToMain(ViewIndex.HomeView));

    /// <summary>Ends a run whose last boss has fallen. His treasure may be left, but his stage counts.</summary>
    protected virtual void FinishWonRun() => OnWin();

    protected virtual void Lose() => ReturnToMainSave(isKept: false);

    protected virtual void Win() => ReturnToMainSave(isKept: true);

    protected virtual void Retreat() => ReturnToMainSave(isKept: true);

    /// <summary>Leaves the run's scene, for every mode and whether or not the run has ended. The last checkpoint is kept.</summary>
    /// <param name="loadNext">Loads the next scene, once the current view has gone.</param>
    protected void LeaveRun(Action loadNext)
    {
        if (_isLeft) return;
        _isLeft = true;
        TryEnd();
        DropUnsavedPlay();
        ReleaseRun();
        Dispose(false);
        Provider.IngameViewUIManager.Close(loadNext);
    }

    /// <summary>Disposes the state of the run and its user interface. Called before the run's record is removed, possibly twice.</summary>
    protected virtual void ReleaseRun()
    {
        World.Dispose();
        Provider.IngameUIController.Dispose();
    }

    /// <summary>
    /// Marks the run as over and closes its dialogue, so that events no longer receive the player's choices. Returns false if it was over already.
    /// </summary>
    bool TryEnd()
    {
        if (IsOver) return false;
        IsOver = true;
        DialogueUIController.instance.ForceCloseUIDialogue();
        return true;
    }

    void DropUnsavedPlay()
    {
        // First, because it writes the hero's present health, which is dropped with the rest.
        Provider.CombatController.OnStopCombat();
        ReturnToMainSave(isKept: false);
    }

    void ReturnToMainSave(bool isKept)
    {
        DataAPIController.SwitchToMainData(isKept);
        UnRegisteringEvent();
    }
}
