using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The main phase: the unit whose turn it is acts. A restart during the player's turn continues here.</summary>
/// <param name="botFinish">Raised when the enemy has finished its actions.</param>
public sealed class CombatMainPhase(VoidEventChannel botFinish) : CombatPhase
{
    const int DiceOfFate = BuffBehavior.DICE_OF_FATE_ID, FateShift = BuffBehavior.FATE_SHIFT, WinningSum = 4;

    const float OracleSeconds = 1;

    static readonly string OracleKey = StringUtility.ToBuffKey(BuffBehavior.ORACLE_ID), DiceOfFateKey = StringUtility.ToBuffKey(DiceOfFate);

    public override void Initialize(FSMSystem parent)
    {
        base.Initialize(parent);
        botFinish.OnEventRaised = this.parent.OnEndTurn;
    }

    public override void Dispose() => botFinish.OnEventRaised = null;

    public override void OnEnter()
    {
        parent.SetButtonEndTurn(false);
        bool isResumed = DataAPIController.GetData<PhaseType>(DataPath.CURRENT_COMBAT_PHASE) == PhaseType.MainPhase;
        if (!isResumed) DataAPIController.SetData(PhaseType.MainPhase, DataPath.CURRENT_COMBAT_PHASE);
        if (parent.TurnOwner != TargetType.Enemy)
        {
            parent.SetSeed(DataAPIController.GetData<int>(DataPath.DRAW_SEED_DATA_CHARACTER_IN_COMBAT), isSave: false);
            if (!isResumed) Checkpoint(parent.playerUnit);
            parent.enemyUnit.StartPredict();
        }
        ResolveStartTurnEffect((UnitIngame)parent.GetUnitSelf(parent.TurnOwner)).Forget();
    }

    /// <summary>Runs all effects at the start of a turn before the unit may act.</summary>
    public async Task ResolveStartTurnEffect(UnitIngame turnOwner)
    {
        bool isAbleToTakeTurn = true;
        var session = parent.Session;
        try
        {
            turnOwner.GetUnitTarget(TargetType.Enemy).passiveManager.OnStartTurnTarget();
            int oracleLevel = turnOwner.GetStackBuff(OracleKey);
            if (oracleLevel >= 1) await TriggerOracle(turnOwner, oracleLevel);
            isAbleToTakeTurn = turnOwner.OnTakeTurn();
            CombatEnvironmentController.instance.TriggerCondition(PassiveConditionType.StartTurn, default, parent.TurnOwner, TargetType.Both);
            if (isAbleToTakeTurn && parent.TurnOwner == TargetType.Self && turnOwner.GetStackBuff(DiceOfFateKey) >= 1)
            {
                parent.BlockJob(null);
                // An effect at the start of the turn may have decided the battle.
                if (parent.IsExecutionStopped()) return;
                while (parent.Shown.Banner.IsShowingBG) await Wait.NextFrame.With(session);
                await TriggerDiceOfFate(turnOwner);
                return;
            }
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // The turn must go on, otherwise neither side could act any more.
            Log.Exception(error, "A turn began with an error.");
            isAbleToTakeTurn = true;
        }
        parent.BlockJob(() => Begin(turnOwner, isAbleToTakeTurn));
    }

    /// <summary>Rolls a die for mana. With a chance that depends on the level, the player also gets a stack of the buff for better dice.</summary>
    public async Task TriggerOracle(UnitIngame turnOwner, int oracleLevel)
    {
        var session = parent.Session;
        UnitFeedbackJobManager.instance.ExecuteImmediately("class_404", turnOwner, turnOwner);
        await parent.Pace(OracleSeconds);
        var dice = await turnOwner.RollADice(null);
        session.ThrowIfCancellationRequested();
        foreach (int die in dice) turnOwner.AddCounter(UnitCounterType.DiceRolled, die, 1);
        parent.MiniBlockJob(null);
        turnOwner.OnAddMana(dice[^1], default);
        parent.Shown.View.ManaTrigger();
        if (parent.combatRNG.NextDouble() < OracleChance(oracleLevel))
        {
            int given = turnOwner.passiveManager.InitBuff(FateShift, 1, EffectSource.General);
            turnOwner.TriggerPassiveCondition(PassiveConditionType.ReceiveEffect, default,
                Effects.ActiveEffectPassiveParam.Buff(TargetType.Self, FateShift, given));
        }
        parent.BlockJob(null);
    }

    /// <summary>Rolls two dice. A sum of four wins the battle.</summary>
    public async Task TriggerDiceOfFate(UnitIngame turnOwner)
    {
        var session = parent.Session;
        parent.BlockJob(null);
        var rolls = await turnOwner.RollA2D6Dice();
        session.ThrowIfCancellationRequested();
        foreach (var roll in rolls)
        {
            turnOwner.AddCounter(UnitCounterType.DiceRolled, roll.x, 1);
            turnOwner.AddCounter(UnitCounterType.DiceRolled, roll.y, 1);
        }
        if (rolls[^1].x + rolls[^1].y == WinningSum)
        {
            parent.ForcePhaseEnded(turnOwner);
            return;
        }
        Begin(turnOwner, isAbleToTakeTurn: true);
        parent.BlockJob(null);
    }

    static double OracleChance(int level) => level switch
    {
        1 => 0.3f,
        2 => 0.6f,
        3 => 1,
        _ => 0,
    };

    static void Checkpoint(PlayerUnit hero)
    {
        hero.CollectAchievementData();
        hero.ResetTurnCounter();
        hero.playerComboManager.SaveData();
        hero.SaveDeckData();
        BattleHost.Mode.SaveCurrentGameState();
    }

    void Begin(UnitIngame turnOwner, bool isAbleToTakeTurn)
    {
        parent.SetButtonEndTurn(isAbleToTakeTurn && parent.TurnOwner == TargetType.Self);
        turnOwner.OnActiveTurn(isAbleToTakeTurn);
        parent.OnFinishTurn();
    }
}
