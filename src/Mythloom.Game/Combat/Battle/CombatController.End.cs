using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The end of a battle, and the change to the enemy's next phase.</summary>
public partial class CombatController
{
    const float SlowMotion = 0.6f, SlowSeconds = 1;

    float? _timeScaleBefore;

    /// <summary>The next step of the battle's end, once it has begun. It waits until the last one has been shown.</summary>
    Action? _nextStep;

    /// <summary>Set once per battle: when there is a winner, and when the battle is closed.</summary>
    bool _isDecided, _isMatchOver;

    /// <summary>Called when the player has seen that a unit has no health left.</summary>
    public void PhaseEnded(IUnit winner)
    {
        if (_isDecided) return;
        StopShowing();
        playerUnit.CollectAchievementData();
        bool isEnemyDown = enemyUnit.unitHealthManager.CurrentHP <= 0, isHeroDown = playerUnit.unitHealthManager.CurrentHP <= 0;
        if (isEnemyDown) enemyUnit.OnDead();
        if (isHeroDown && TurnOwner == TargetType.Enemy && !playerUnit.IsOutOfCombat())
        {
            Jobs.Init();
            UnitFeedbackJobManager.instance.Init();
            playerUnit.TrySwitchForm();
            enemyUnit.StopExecute();
            OnSwapPlayerPhase();
            return;
        }
        if (isHeroDown) playerUnit.OnDead();
        _isDecided = true;
        SetButtonEndTurn(false);
        if (isEnemyDown || isHeroDown) EndSlowly(winner);
        else CombatListerner!.CombatOverPreprocess(winner);
    }

    /// <summary>Ends the battle with this winner, regardless of the remaining health.</summary>
    public void ForcePhaseEnded(IUnit winner)
    {
        if (_isDecided) return;
        ReportForcedEnd();
        _isDecided = true;
        SetButtonEndTurn(false);
        StopShowing();
        (winner.self == TargetType.Self ? (UnitIngame)enemyUnit : playerUnit).OnDead();
        EndSlowly(winner);
    }

    /// <summary>Called when an effect has killed a unit outright: shows it and ends the battle.</summary>
    public void UnitExecuted(ILogData job, IUnit winner)
    {
        // Only the first kill counts.
        if (IsExecutionStopped()) return;
        if (GameManager.isDummyModeOn)
        {
            UnitFeedbackJobManager.instance.Execute([job], null);
            return;
        }
        _isUpdating = false;
        // As after any other last blow, nothing answers the card any more.
        Jobs.Close();
        ContinueAfter(shown => UnitFeedbackJobManager.instance.Execute([job], shown), () => EndByKill(winner));
    }

    /// <summary>Closes a battle that is decided, without showing the rest of its end. For players who leave meanwhile, so that their victory counts.</summary>
    public void FinishNow()
    {
        while (_nextStep is not null) TakeNextStep();
    }

    /// <summary>Takes a step of the battle's end when the last one has been shown, or earlier if <see cref="FinishNow"/> is called.</summary>
    internal void ContinueAfter(Action<Action> show, Action next)
    {
        _nextStep = next;
        show(InThisBattle(TakeNextStep));
    }

    /// <summary>
    /// Closes the battle and saves the result. Called by whoever started the battle, usually in response to <see
    /// cref="ICombatListerner.CombatOverPreprocess"/>.
    /// </summary>
    public void CombatEnded(TargetType winner)
    {
        if (_isMatchOver) return;
        _isMatchOver = _isDecided = true;
        OnEndMatch(isWin: winner == TargetType.Self);
    }

    void OnEndMatch(bool isWin)
    {
        var listener = CombatListerner!;
        if (listener.IsReapplyDataIntoMain) DataAPIController.SetData(playerUnit.unitHealthManager.GetCurrentHpNonMod(), DataPath.CURRENT_HP_DATA_CHARACTER);
        DataAPIController.SetData(PhaseType.GameOver, DataPath.CURRENT_COMBAT_PHASE);
        DataAPIController.SetData(isWin, DataPath.IS_WIN_COMBAT);
        // Before the checkpoint, because a run that is resumed at its treasure does not pass here again.
        if (isWin) listener.OnDefeatedCharacter(enemyUnit.ID);
        DataAPIController.SaveTempData();
        playerUnit.Dispose(false);
        enemyUnit.Dispose(false);
        Hand.Dispose();
        GotoState(_combatStates[PhaseType.GameOver]);
    }

    /// <summary>Reports the victory and shows the rewards.</summary>
    public virtual void OnWin()
    {
        Dispose(false);
        ReportVictory();
        BattleHost.Run.SetIDEnemy(-1);
        FixCombatListener = null;
        var tier = DataAPIController.GetData<EnemyTier>(DataPath.MONSTER_TIER);
        var quests = QuestnAchievementController.instance;
        if (tier == EnemyTier.EliteMonster) quests.Add(TaskType.DefeatEliteEnemy, 1, true);
        else if (tier == EnemyTier.Monster) quests.Add(TaskType.DefeatMonsterEnemy, 1, true);
        Shown.View.SetTreasure(this);
    }

    /// <summary>Called when the rewards are taken or left. Makes the victory permanent.</summary>
    public void OnFinishSelectingReward()
    {
        if (GameManager.CurrentGameMode != GameMode.Tutorial) AudioController.instance.ContinuePlayPreviousAudio();
        DataAPIController.SwitchToMainData(true);
        if (CombatListerner is not { } listener) return;
        int battle = _battle;
        listener.OnFinishCombat();
        if (battle == _battle && CombatListerner == listener) LeaveCombat();
    }

    /// <summary>Ends the battle without a winner, at the request of whoever started it.</summary>
    public void OnStopCombat()
    {
        // Also needed for a finished battle, whose rewards may still be open.
        LeaveCombat();
        // Otherwise a banner that is still visible would start a turn afterwards, or continue a battle that is only being resumed.
        _battle++;
        if (isDispose) return;
        playerUnit.Dispose(false);
        enemyUnit.Dispose(false);
        UnitFeedbackJobManager.instance.Abort();
        PredictionManager.instance.Dispose();
        BattleHost.Run.SetIDEnemy(-1);
        Dispose(false);
    }

    public override void Dispose(bool isAutoDisposed)
    {
        if (isDispose) return;
        base.Dispose(isAutoDisposed);
        StopRoutines();
        EndSession();
        Hand.Dispose();
    }

    /// <summary>Replaces the enemy by its next phase. When that has appeared, <see cref="OnSwapEnemyPhase"/> continues the battle.</summary>
    public void PrepareNewEnemyPhase(DataEnemyInCombat data)
    {
        _isDecided = false;
        UnitFeedbackJobManager.instance.Init();
        Jobs.Init();
        // The unit's managers read their values from the save.
        DataAPIController.SetData(data, DataPath.DATA_ENEMY_IN_COMBAT);
        enemyUnit.OnSwapPhase(data, isResetPassive: true, isForceUpdateGraphic: false);
        enemyUnit.SaveCounters();
        ApplyCursesToPlayerUnit(isReapplyCurse: true);
        BattleHost.Run.SetIDEnemy(enemyUnit.ID);
    }

    public void OnSwapEnemyPhase()
    {
        Hand.CleanUp();
        enemyUnit.UpdateGraphic(enemyUnit.ID);
        _isUpdating = true;
        // The old enemy may have been defeated at the start or end of a turn, but a turn can only be ended from the main phase.
        currentState = _combatStates[PhaseType.MainPhase];
        if (TurnOwner == TargetType.Self)
        {
            OnEndTurn();
            return;
        }
        // The interrupted turn ends for the new enemy, and its own turn begins.
        var environment = CombatEnvironmentController.instance;
        environment.TriggerCondition(PassiveConditionType.EndTurn, default, TurnOwner, TargetType.Enemy);
        if (TurnOwner == DataAPIController.GetData<TargetType>(DataPath.END_ROUND_OWNER))
            environment.TriggerCondition(PassiveConditionType.EndRound, default, TurnOwner, TargetType.Enemy);
        playerUnit.passiveManager.OnStartTurnTarget();
        environment.TriggerCondition(PassiveConditionType.StartTurn, default, TargetType.Enemy, TargetType.Enemy);
        enemyUnit.OnActiveTurn(enemyUnit.OnTakeTurn());
        BlockJob(null);
    }

    /// <summary>Continues after the hero survived the enemy's turn by losing the second form. That turn is over.</summary>
    void OnSwapPlayerPhase()
    {
        Hand.CleanUp();
        _isUpdating = true;
        BlockJob(null);
        if (TurnOwner == TargetType.Enemy) OnEndTurn();
        else if (!IsIn(PhaseType.MainPhase)) GoToMainPhase();
    }

    void StopShowing()
    {
        PredictionManager.instance.Dispose();
        UnitFeedbackJobManager.instance.Dispose();
        _isUpdating = false;
    }

    /// <summary>Slows the game down while the last hit is shown.</summary>
    void EndSlowly(IUnit winner)
    {
        enemyUnit.StopActing();
        if (winner.self == TargetType.Self && CombatListerner is { IsLastEnemy: true }) AudioController.instance.PlaySFX(Shown.VictoryAudio);
        if (Shown.IsPaced)
        {
            _timeScaleBefore = Clock.TimeScale;
            Clock.TimeScale *= SlowMotion;
        }
        ContinueAfter(shown => After(SlowSeconds, shown), () =>
        {
            RestoreTime();
            CombatListerner?.CombatOverPreprocess(winner);
        });
    }

    void EndByKill(IUnit winner)
    {
        // The queue was closed against answers to the card, and no passive has heard of the end of the battle yet.
        Jobs.Init();
        // The same card may have cost the hero's life.
        if (GetWinner(out var survivor) && survivor!.self == TargetType.Enemy)
        {
            Jobs.ManualEnd();
            PhaseEnded(survivor);
        }
        else ForcePhaseEnded(winner);
    }

    void TakeNextStep()
    {
        var next = _nextStep;
        _nextStep = null;
        next?.Invoke();
    }

    /// <summary>Lets the hero's passives act at the end of a battle that is decided by something else than health, and drops all other effects.</summary>
    void ReportForcedEnd()
    {
        bool isReported = Jobs.IsDisposed;
        // The remaining steps of the card must not run after the end of the battle.
        Jobs.ManualEnd();
        if (isReported) return;
        Jobs.Init();
        playerUnit.TriggerPassiveCondition(PassiveConditionType.CombatEnded, default, 0f);
        Jobs.ManualEnd();
    }

    /// <summary>Restores the speed unless it was changed in the meantime, for example by a pause.</summary>
    void RestoreTime()
    {
        if (_timeScaleBefore is { } before && Clock.TimeScale == before * SlowMotion) Clock.TimeScale = before;
        _timeScaleBefore = null;
    }

    void LeaveCombat()
    {
        CombatListerner = null;
        _roundListener = null;
        FixCombatListener = null;
        GameManager.ActiveCombatState(false);
        // The death of an enemy starts one more forecast after the battle has stopped showing them.
        PredictionManager.instance.Dispose();
    }

    static void ReportVictory()
    {
        var quests = QuestnAchievementController.instance;
        quests.Add(TaskType.WinBattles, 1, true);
        quests.Add(TaskType.DefectEnemyID, 1, true, BattleHost.Run.EnemyID);
        var classes = DataAPIController.GetData<int[]?>(DataPath.CURRENT_ADVENT_CLASS) ?? [];
        for (int i = 0; i < classes.Length; i++)
        {
            int root = ConfigInitCardDeckRecord.RootOf(classes[i]);
            if (i == 0) quests.Add(TaskType.DefectEnemyWithAsMainClass, 1, true, root);
            quests.Add(TaskType.DefeatEnemyWithClass, 1, true, root);
        }
        quests.Add(TaskType.WinBattleWithCharacter, 1, true, BattleHost.Run.IdCharacter);
    }
}
