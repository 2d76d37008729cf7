using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

// The end of an attempt. The slot is updated before anything is shown.
public sealed partial class DungeonGameplayMode
{
    public override bool CanRetreat => true;

    /// <summary>Keeps the attempt in its slot, and opens the lobby at that slot.</summary>
    public override void OnExitToMainMenu() => LeaveRun(() => BootLoader.GoToMain(new DungeonLobbyViewData(_slot)));

    public override void OnDefeatedCharacter(int idCharacter) => OfferGivingUp();

    internal void ShowResult(DungeonResult result) => LeaveRun(() => BootLoader.GoToMain(result));

    protected override void FinishWonRun() => FinishStageEvent();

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

    /// <summary>Giving up ends the attempt only until the boss has fallen, so the question changes then.</summary>
    void OfferGivingUp() => Ui.OverrideSettingPopupAbandonAction(IsWon ? null : () => Ui.ConfirmDungeonAbandon(Run.attempt.amount, OnAbandon));

    void OnCompleteRun(Func<int, DungeonResult> settle)
    {
        // Must come first, because the header reads the run's record while it is displayed.
        ReleaseRun();
        var result = settle(_slot);
        DataAPIController.UpdateSeed();
        // If the run is abandoned during its opening animation, no state was entered yet.
        isDispose = false;
        GotoState(completingRunState, result);
    }
}
