using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Plays a card or a turn on the forecast units.</summary>
public sealed partial class PredictionManager
{
    const int Wet = BuffBehavior.WET_BUFF_ID, LongFight = 303;

    static readonly string WetKey = StringUtility.ToBuffKey(Wet), DazzledKey = StringUtility.ToBuffKey(BuffBehavior.DAZZLE_BUFF_ID);

    /// <summary>What the forecast that is running has found so far.</summary>
    ExecutersPredictData executerData = new();

    /// <summary>Says what a card of the hand would do if it were played now.</summary>
    /// <param name="index">Its place in the hand.</param>
    public void Simulation(CardBehaviorData configData, int index, Action<ExecutersPredictData>? callback, TargetType owner)
    {
        ulong chance = Battle.combatRNG.State;
        try
        {
            PredictCard(configData, index, owner);
        }
        catch (Exception error)
        {
            Log.Error($"Cannot predict card at: {index} resaon: {error}");
            executerData = new() { isError = true };
        }
        finally
        {
            Battle.combatRNG.State = chance;
        }
        callback?.Invoke(executerData);
    }

    /// <summary>Says what the enemy's next turn will do, and what the start of the hero's then does to the hero.</summary>
    /// <param name="lsIdCard">The cards that it will play. They learn whether they can be.</param>
    public void EnemySimulation(List<CardBehaviorData> lsIdCard, List<MonsterActionData> lsAction, Action<ExecutersPredictData, ExecutersPredictData>? callback,
        TargetType owner)
    {
        ulong chance = Battle.combatRNG.State;
        ExecutersPredictData enemyResult;
        try
        {
            enemyResult = PredictEnemy(lsIdCard, lsAction, owner);
        }
        catch (Exception error)
        {
            Log.Error($"Cannot predict the enemy's turn: {error}");
            enemyResult = new() { isError = true, owner = owner };
            executerData = new() { isError = true, owner = TargetType.Self };
        }
        finally
        {
            Battle.combatRNG.State = chance;
        }
        callback?.Invoke(enemyResult, executerData);
    }

    /// <summary>The same at once whenever the enemy takes up new cards, unless nobody looks.</summary>
    public void ForceSimulation(List<CardBehaviorData> lsIdCard, List<MonsterActionData> lsAction, Action<ExecutersPredictData, ExecutersPredictData>? callback,
        TargetType owner)
    {
        if (Battle.Shown.IsPaced) EnemySimulation(lsIdCard, lsAction, callback, owner);
    }

    /// <summary>A unit has lost health, or won some when it is below 0.</summary>
    public void AddDamgeTo(float strength, TargetType targetType, DamageType damageType)
    {
        var result = executerData;
        if (result.owner == TargetType.Self && result.isOwnerDead) return;
        if (targetType == result.owner)
        {
            result.damageToOwner += strength;
            result.isHasDamageToOwner = true;
            result.isOwnerDead |= IsDown(targetType);
            return;
        }
        result.isTargetDead |= IsDown(targetType);
        if (damageType == DamageType.Normal)
        {
            result.damageToEnemy += strength;
            result.isHasDamageToEnemy = true;
        }
        else
        {
            result.damagePureToEnemy += strength;
            result.isHasPureDamageToEnemy = true;
        }
    }

    /// <summary>A unit's block has changed. What the opponent loses of it counts as damage.</summary>
    public void AddShieldToPlayer(float strength, TargetType targetType)
    {
        if (targetType == executerData.owner)
        {
            executerData.shieldToOwner += strength;
            executerData.isHasShield = true;
        }
        else if (strength < 0)
        {
            executerData.damageToEnemy -= strength;
            executerData.isHasDamageToEnemy = true;
        }
    }

    void PredictCard(CardBehaviorData card, int index, TargetType owner)
    {
        Begin(owner, turnOwner: TargetType.Self);
        if (PayIfMissed(card)) return;
        playerUnit.RemoveFromHand(card);
        int cardPlayed = owner == TargetType.Self ? DataAPIController.GetData<int>(DataPath.PLAYER_CARD_PLAYED_IN_TURN) : 0;
        Play(card, owner, index, Battle.playerUnit.CardNumber, cardPlayed, isRepeatedByItself: true);
        executerData.isTargetDead |= IsDown(TargetType.Enemy);
    }

    /// <summary>A card that misses does nothing, but is paid for.</summary>
    bool PayIfMissed(CardBehaviorData card)
    {
        if (!IsMissedByHero()) return false;
        playerUnit.ApplyCost(card.CostType, card.GetCost(), isAuto: false, card.record!.cost < 0, isMissed: true);
        return true;
    }

    bool IsMissedByHero() => TryMiss(playerUnit, enemyUnit) || playerUnit.CardPlayedInTurn == 0 && playerUnit.GetStackBuff(DazzledKey) > 0;

    ExecutersPredictData PredictEnemy(List<CardBehaviorData> cards, List<MonsterActionData> actions, TargetType owner)
    {
        Begin(owner, turnOwner: TargetType.Self);
        PlayEnemyTurn(cards, actions);
        var enemyResult = executerData;

        executerData = new() { owner = TargetType.Self };
        TurnOwner = TargetType.Self;
        playerUnit.OnItsTurn();
        enemyUnit.passiveManager.OnStartTurnTarget();
        playerUnit.OnTakeTurn();
        this.TriggerCondition(PassiveConditionType.StartTurn, default, TargetType.Self, TargetType.Both);
        return enemyResult;
    }

    void PlayEnemyTurn(List<CardBehaviorData> cards, List<MonsterActionData> actions)
    {
        EndTurn(next: TargetType.Enemy);
        PunishLongFight();

        TurnOwner = TargetType.Enemy;
        enemyUnit.ResetTurnCounter();
        enemyUnit.OnItsTurn();
        this.TriggerCondition(PassiveConditionType.EndTurn, default, TargetType.Self, TargetType.Both);
        playerUnit.passiveManager.OnStartTurnTarget();
        bool isAbleToTakeTurn = enemyUnit.OnTakeTurn();
        this.TriggerCondition(PassiveConditionType.StartTurn, default, TargetType.Enemy, TargetType.Both);
        for (int i = 0; isAbleToTakeTurn && i < actions.Count && !executerData.isOwnerDead; i++) PredictAction(cards[i], actions[i], i);
        EndTurn(next: TargetType.Self);
    }

    /// <summary>The effects of both sides age, whoever's turn it was.</summary>
    void EndTurn(TargetType next)
    {
        playerUnit.OnEndTurn(next);
        enemyUnit.OnEndTurn(next);
    }

    void PredictAction(CardBehaviorData card, MonsterActionData action, int index)
    {
        card.IsPlayable = enemyUnit.IsPlayable(card);
        if (!card.IsPlayable || index == 0 && enemyUnit.GetStackBuff(DazzledKey) > 0) return;
        try
        {
            enemyUnit.actionData = action;
            if (!TryMiss(enemyUnit, playerUnit)) Play(card, TargetType.Enemy, 0, index, index, isRepeatedByItself: false);
            enemyUnit.AddCardPlayCounter(card);
            enemyUnit.CardActivedInTurn++;
        }
        catch (Exception error)
        {
            Log.Warning($"Cannot predict: {card.id} resaon: {error.Message}");
            executerData.isError = true;
        }
    }

    /// <summary>Makes both units as they are now.</summary>
    void Begin(TargetType owner, TargetType turnOwner)
    {
        _currentUID = 0;
        TurnOwner = turnOwner;
        executerData = new() { owner = owner };
        playerPassiveCondition.Dispose();
        enemyPassiveCondition.Dispose();
        playerUnit.Init();
        enemyUnit.Init();
        // Changes made while the effects were restored are not part of the forecast.
        executerData = new() { owner = owner };
    }

    /// <param name="isRepeatedByItself">Only the first run of the card counts as played by the player.</param>
    void Play(CardBehaviorData card, TargetType owner, int index, int handCount, int cardPlayed, bool isRepeatedByItself)
    {
        PredictCardBehavior play = new(cardPlayed, executerData);
        // Effects may use up what lies on the card.
        var copy = card.Clone();
        if (owner == TargetType.Enemy)
        {
            // The enemy's modifiers may have run out by the time it acts.
            copy.owner = enemyUnit;
            copy.Refresh();
        }
        play.Init(owner, copy, index, handCount, -1);
        int times = copy.cardExecutingInfo.executeTime;
        for (int i = 0; i < times && !executerData.isOwnerDead; i++)
        {
            play.GetMana(GetUnitSelfOf(owner));
            play.OnExecute(Vector2.Zero, isAuto: isRepeatedByItself && i > 0, isPlayed: true, isFirstExecute: i == 0 || !isRepeatedByItself);
        }
    }

    static bool TryMiss(SimulatorUnitIngame unit, SimulatorUnitIngame opponent)
    {
        if (unit.GetStackBuff(WetKey) < UnitIngame.WetLimit) return false;
        unit.passiveManager.DeactiveBuff(Wet, UnitIngame.WetLimit);
        opponent.TriggerPassiveCondition(PassiveConditionType.EnemyMissedACard, default, TargetType.Enemy);
        return true;
    }

    /// <summary>The turn that is handed over may be one after which both sides suffer more.</summary>
    void PunishLongFight()
    {
        // While the enemy still acts, the hero's turn is the next one.
        int amount = CombatEnvironmentController.LongFightStacksAfter(Battle.CurrentTurn + (Battle.TurnOwner == TargetType.Self ? 0 : 1));
        playerUnit.passiveManager.InitBuff(LongFight, amount, EffectSource.General);
        enemyUnit.passiveManager.InitBuff(LongFight, amount, EffectSource.General);
    }

    bool IsDown(TargetType side) => GetUnitSelfOf(side).unitHealthManager.CurrentHP <= 0;
}
