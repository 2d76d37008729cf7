using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Simulates a card or a turn.</summary>
public sealed partial class PredictionManager
{
    const int Wet = BuffBehavior.WET_BUFF_ID, LongFight = 303;

    static readonly string WetKey = StringUtility.ToBuffKey(Wet), DazzledKey = StringUtility.ToBuffKey(BuffBehavior.DAZZLE_BUFF_ID);

    /// <summary>The result of the running forecast.</summary>
    ExecutersPredictData executerData = new();

    /// <summary>The Health that the displays would show at this point of the forecast.</summary>
    float _shownOfHero, _shownOfEnemy;

    /// <summary>Forecasts the result of playing a card from the hand now.</summary>
    /// <param name="index">Index of the card in the hand.</param>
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

    /// <summary>Forecasts the enemy's next turn, and the effects on the hero at the start of the following one.</summary>
    /// <param name="lsIdCard">The cards that the enemy will play. The forecast stores in them whether they can be played.</param>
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

    /// <summary>The same without delay, called when the enemy gets new cards. Does nothing in a battle without a screen.</summary>
    public void ForceSimulation(List<CardBehaviorData> lsIdCard, List<MonsterActionData> lsAction, Action<ExecutersPredictData, ExecutersPredictData>? callback,
        TargetType owner)
    {
        if (Battle.Shown.IsPaced) EnemySimulation(lsIdCard, lsAction, callback, owner);
    }

    /// <summary>Adds a loss of health to the forecast, after the unit has suffered it; a negative value is a gain.</summary>
    public void AddDamgeTo(float strength, TargetType targetType, DamageType damageType)
    {
        var result = executerData;
        if (result.owner == TargetType.Self && result.isOwnerDead) return;
        float points = FollowHealth(targetType, strength);
        if (targetType == result.owner)
        {
            result.damageToOwner += strength;
            result.shown.ownerLoss += points;
            result.isHasDamageToOwner = true;
            result.isOwnerDead |= IsDown(targetType);
            return;
        }
        result.isTargetDead |= IsDown(targetType);
        if (damageType == DamageType.Normal)
        {
            result.damageToEnemy += strength;
            result.shown.hitLoss += points;
            result.isHasDamageToEnemy = true;
        }
        else
        {
            result.damagePureToEnemy += strength;
            result.shown.pureLoss += points;
            result.isHasPureDamageToEnemy = true;
        }
    }

    /// <summary>Adds a change of block to the forecast. Block lost by the opponent counts as damage.</summary>
    /// <param name="points">The change of the displayed number.</param>
    public void AddShieldToPlayer(float strength, float points, TargetType targetType)
    {
        if (targetType == executerData.owner)
        {
            executerData.shieldToOwner += strength;
            executerData.shown.ownerBlock += points;
            executerData.isHasShield = true;
        }
        else if (strength < 0)
        {
            executerData.damageToEnemy -= strength;
            executerData.shown.blockLoss -= points;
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

    /// <summary>A card that misses has no effect but must still be paid.</summary>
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
        if (Battle.TurnOwner == TargetType.Self) PlayHeldCards(Battle.playerUnit.GetHand() ?? []);
        PlayEnemyTurn(cards, actions);
        var enemyResult = executerData;

        executerData = new() { owner = TargetType.Self };
        if (IsDown(TargetType.Self) || IsDown(TargetType.Enemy)) return enemyResult;
        PunishLongFight(turnsFromNow: 1);
        TurnOwner = TargetType.Self;
        playerUnit.OnItsTurn();
        this.TriggerCondition(PassiveConditionType.EndTurn, default, TargetType.Enemy, TargetType.Both);
        enemyUnit.passiveManager.OnStartTurnTarget();
        playerUnit.OnTakeTurn();
        this.TriggerCondition(PassiveConditionType.StartTurn, default, TargetType.Self, TargetType.Both);
        return enemyResult;
    }

    /// <summary>Some cards act by themselves if they are still in hand at the end of the hero's turn, others disappear.</summary>
    void PlayHeldCards(IEnumerable<CardBehaviorData> held)
    {
        foreach (var card in held)
        {
            bool isActing = card.CardEffects.Contains(CardEffect.Reserve);
            if (isActing || card.CardEffects.Contains(CardEffect.Fleeting)) playerUnit.RemoveFromHand(card);
            if (isActing) playerUnit.Activate(card);
        }
    }

    void PlayEnemyTurn(List<CardBehaviorData> cards, List<MonsterActionData> actions)
    {
        EndTurn(next: TargetType.Enemy);
        PunishLongFight(turnsFromNow: 0);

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

    /// <summary>Reduces the duration of the effects of both sides after either side's turn.</summary>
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

    /// <summary>Creates both units in their current state.</summary>
    void Begin(TargetType owner, TargetType turnOwner)
    {
        _currentUID = 0;
        TurnOwner = turnOwner;
        executerData = new() { owner = owner };
        playerPassiveCondition.Dispose();
        enemyPassiveCondition.Dispose();
        playerUnit.Init();
        enemyUnit.Init();
        // Changes made while the effects were restored do not belong to the forecast.
        executerData = new() { owner = owner };
        _shownOfHero = ShownPoints.Of(playerUnit.unitHealthManager.CurrentHP);
        _shownOfEnemy = ShownPoints.Of(enemyUnit.unitHealthManager.CurrentHP);
    }

    /// <summary>Returns by how many points the displayed Health of a unit has fallen since the last call. Of a deadly hit, all counts.</summary>
    float FollowHealth(TargetType side, float lost)
    {
        float health = GetUnitSelfOf(side).unitHealthManager.CurrentHP, now = ShownPoints.Of(health);
        ref float before = ref (side == TargetType.Self ? ref _shownOfHero : ref _shownOfEnemy);
        float points = health > 0 ? before - now : Math.Max(before, ShownPoints.Of(lost));
        before = now;
        return points;
    }

    /// <param name="isRepeatedByItself">For repetitions of the card. Only its first execution counts as a card played by the player.</param>
    void Play(CardBehaviorData card, TargetType owner, int index, int handCount, int cardPlayed, bool isRepeatedByItself)
    {
        PredictCardBehavior play = new(cardPlayed, executerData);
        // Effects can change the modifiers of the card.
        var copy = card.Clone();
        if (owner == TargetType.Enemy)
        {
            // The enemy's modifiers may have expired before its turn.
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

    /// <summary>Adds Wear to both sides if it is due at the end of a turn: 0 for the hero's, 1 for the enemy's after it.</summary>
    void PunishLongFight(int turnsFromNow)
    {
        // During the enemy's turn, the hero's turn is the next one.
        int amount = CombatEnvironmentController.LongFightStacksAfter(Battle.CurrentTurn + turnsFromNow + (Battle.TurnOwner == TargetType.Self ? 0 : 1));
        playerUnit.passiveManager.InitBuff(LongFight, amount, EffectSource.General);
        enemyUnit.passiveManager.InitBuff(LongFight, amount, EffectSource.General);
    }

    bool IsDown(TargetType side) => GetUnitSelfOf(side).unitHealthManager.CurrentHP <= 0;
}
