using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

// The end of an attempt. It is settled in the slot before anything is shown.
public sealed partial class DungeonGameplayMode
{
    public override bool CanRetreat => true;

    /// <summary>The attempt stays in its slot, and the lobby opens there.</summary>
    public override void OnExitToMainMenu() => LeaveRun(() => BootLoader.GoToMain(ViewIndex.DungeonLobbyView, null, _slot));

    internal void ShowResult(DungeonResult result) => LeaveRun(() => BootLoader.GoToMain(ViewIndex.DungeonRunResultView, null, result));

    protected override void Win()
    {
        base.Win();
        Provider.CombatController.OnStopCombat();
        OnCompleteRun(DungeonRuns.Clear);
    }

    protected override void Lose()
    {
        Provider.CombatController.OnStopCombat();
        base.Lose();
        OnCompleteRun(DungeonRuns.GiveUpAttempt);
    }

    protected override void Retreat()
    {
        base.Retreat();
        Provider.CombatController.OnStopCombat();
        OnCompleteRun(DungeonRuns.Retreat);
    }

    protected override void ReleaseRun()
    {
        StopKeepingSlot();
        MapVisualizer.Hide();
        base.ReleaseRun();
    }

    void OnCompleteRun(Func<int, DungeonResult> settle)
    {
        // First: the header reads the run's record for as long as it is there.
        ReleaseRun();
        var result = settle(_slot);
        DataAPIController.UpdateSeed();
        // A run that is given up while it is still uncovered has not entered a state yet.
        isDispose = false;
        GotoState(completingRunState, result);
    }
}
