using Mythloom.Game.App;
using Mythloom.Game.Events;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>The ways in which a run ends or is left. The first one counts.</summary>
public abstract partial class BaseGameplayMode
{
    /// <summary>Whether the mode has a way to end a run early and keep what it brought.</summary>
    public virtual bool CanRetreat => false;

    /// <summary>The run is lost. What happened since the last checkpoint doesn't count.</summary>
    public void OnLose()
    {
        if (TryEnd()) Lose();
    }

    /// <summary>The run is won, and everything in it counts.</summary>
    public void OnWin()
    {
        if (TryEnd()) Win();
    }

    /// <summary>The player ends the run by a way that it offers.</summary>
    public void OnRetreat()
    {
        if (CanRetreat && TryEnd()) Retreat();
    }

    /// <summary>The player gives the run up.</summary>
    public virtual void OnAbandon()
    {
        if (!TryEnd()) return;
        DropUnsavedPlay();
        Lose();
    }

    /// <summary>The player goes home and may come back.</summary>
    public virtual void OnExitToMainMenu() => LeaveRun(static () => BootLoader.GoToMain(ViewIndex.HomeView));

    protected virtual void Lose() => Settle(isKept: false);

    protected virtual void Win() => Settle(isKept: true);

    protected virtual void Retreat() => Settle(isKept: true);

    /// <summary>The way out of a run's scene for every mode, decided or not. The last checkpoint stays.</summary>
    /// <param name="loadNext">Loads the next scene, once the current view has gone.</param>
    protected void LeaveRun(Action loadNext)
    {
        if (_isLeft) return;
        _isLeft = true;
        TryEnd();
        DropUnsavedPlay();
        ReleaseRun();
        Dispose(false);
        Provider.IngameViewUIManager.OnSwitchView(ViewIndex.EmptyView, loadNext);
    }

    /// <summary>Takes down the world and all that shows it. It comes before the run's record is removed, and may come twice.</summary>
    protected virtual void ReleaseRun()
    {
        World.Dispose();
        Provider.IngameUIController.Dispose();
    }

    /// <summary>Marks the run as over and closes its dialogue, so that no event hears the player any more; false if it was over already.</summary>
    bool TryEnd()
    {
        if (IsOver) return false;
        IsOver = true;
        DialogueUIController.instance.ForceCloseUIDialogue();
        return true;
    }

    void DropUnsavedPlay()
    {
        Settle(isKept: false);
        Provider.CombatController.OnStopCombat();
    }

    void Settle(bool isKept)
    {
        DataAPIController.SwitchToMainData(isKept);
        UnRegisteringEvent();
    }
}
