using Mythloom.Game.Combat;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>
/// Runs one battle of an event or a mode: starts it, receives the result and clears the stage. By default a defeat ends the run. A subclass can
/// change that, and can also implement <see cref="ICombatRoundListener"/> and <see cref="IFixCombatListener"/>, which are then registered with it.
/// </summary>
/// <param name="onFinish">Called after a victory, with the rewards taken and the record reset. The units are still displayed: see <see cref="Leave"/>.</param>
public class EventBattle(Action onFinish) : ICombatListerner
{
    public const float Covering = 1, Uncovering = .5f;

    public virtual bool IsReapplyDataIntoMain => true;

    public virtual bool IsHaveMulligan => true;

    /// <summary>The save path at which the run counts such victories; null if it doesn't count them.</summary>
    public string? Victories { get; init; }

    /// <summary>Whether the mode is told which enemy was defeated.</summary>
    public bool ReportsDefeated { get; init; } = true;

    protected static CombatController Combat => CombatController.instance;

    static BaseGameplayMode Mode => BaseGameplayMode.instance!;

    static IIngameUI Ui => IngameUIController.instance;

    /// <summary>Writes the save record of a new battle. The enemy is created after the hero, because creating it also stores who begins.</summary>
    public static void Prepare(Action createEnemy)
    {
        DataAdventureAPI.OnInitNewDataCombat();
        createEnemy();
        DataAPIController.SetData(PhaseType.AwakePhase, DataPath.CURRENT_COMBAT_PHASE);
    }

    /// <summary>Resets the battle's record.</summary>
    public static void Forget() => DataAPIController.SetData(new CombatData(), DataPath.COMBAT_DATA);

    /// <summary>
    /// Covers the stage, removes the units, and calls <paramref name="then"/> as the cover is lifted. From then on, 0 health ends the run again.
    /// </summary>
    /// <param name="keepsBackground">False restores the map's own background.</param>
    public static void Leave(Action then, bool keepsBackground = false)
    {
        IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView);
        Ui.BlockStageEventView(Mode.InThisRun(() =>
        {
            if (!keepsBackground) MapDataController.instance.SetOriginBG();
            Combat.DeactiveUnit();
            Mode.RegisteringEvent();
            Ui.UnlockStageEventView(null, Uncovering);
            then();
        }), Covering);
    }

    /// <summary>Starts the prepared battle, or resumes it at its saved phase.</summary>
    public void Start()
    {
        Combat.AssignCombatListener(this, this as ICombatRoundListener, this as IFixCombatListener);
        Mode.OnStartBattle();
    }

    public void CoverAndStart(float seconds = Covering) => Ui.BlockStageEventView(Mode.InThisRun(Start), seconds);

    /// <summary>Called when the units are set up and nothing has been played, so that a fixed queue of actions can be prepared.</summary>
    public virtual void OnBattlePrepared() { }

    public virtual void OnDefeatedCharacter(int enemyUnitID)
    {
        if (Victories is { } path) DataAPIController.ChangeAmountIntData(1, path, true);
        if (ReportsDefeated) Mode.OnDefeatedCharacter(enemyUnitID);
    }

    public virtual void CombatOverPreprocess(IUnit winner) => Combat.CombatEnded(winner.self);

    public virtual void CombatIsOver(bool isWin)
    {
        if (isWin) Combat.OnWin();
        else Mode.OnLose();
    }

    public virtual void OnFinishCombat()
    {
        Forget();
        onFinish();
    }
}
