using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Simulates a card or a turn.</summary>
public sealed partial class PredictionManager
{
    static readonly string OracleKey = StringUtility.ToBuffKey(BuffBehavior.ORACLE_ID), DiceOfFateKey = StringUtility.ToBuffKey(BuffBehavior.DICE_OF_FATE_ID);

    /// <summary>The result of the running forecast.</summary>
    ExecutersPredictData executerData = new();

    /// <summary>Whether the hero dies. In a completed turn, his second form would save him.</summary>
    bool IsHeroLost => Jobs.IsHeroBeaten && (!Jobs.IsTurnCompleted || !Jobs.HasSecondForm);

    /// <summary>The displayed Health at the start of the forecast.</summary>
    float _shownOfHero, _shownOfEnemy;

    /// <summary>Forecasts the result of playing a card from the hand now.</summary>
    /// <param name="index">Index of the card in the hand.</param>
    public void Simulation(CardBehaviorData configData, int index, Action<ExecutersPredictData>? callback, TargetType owner)
    {
        ulong chance = Battle.combatRNG.State;
        try
        {
            var (enemy, cost) = PredictTurnAfter(configData, chance);
            Begin(owner);
            PlayFromHand(configData);
            Jobs.AddBlock(null);
            CompareHealth();
            (executerData.isOwnerDead, executerData.isTargetDead) = (Jobs.IsHeroBeaten, Jobs.IsEnemyBeaten);
            if (!Jobs.IsDisposed) (executerData.enemyAfterwards, executerData.turnAfterwards) = (enemy, cost);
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

    /// <summary>
    /// Forecasts everything until the hero's next turn if the hero ends this one now. The first result is the enemy's, the second says what it costs the hero.
    /// Both say who would die.
    /// </summary>
    /// <param name="lsIdCard">The cards that the enemy will play. The forecast stores in them whether they can be played, and whether they miss.</param>
    public void EnemySimulation(List<CardBehaviorData> lsIdCard, List<MonsterActionData> lsAction, Action<ExecutersPredictData, ExecutersPredictData>? callback,
        TargetType owner)
    {
        ulong chance = Battle.combatRNG.State;
        ExecutersPredictData cost;
        try
        {
            PredictEnemy(lsIdCard, lsAction, owner, isTurnCompleted: true);
            var turn = executerData;
            // A second form ends the enemy's turn, but not necessarily the danger. The displayed cards keep what the first forecast has stored in them.
            if (Jobs.IsHeroBeaten && !IsHeroLost) PredictEnemy(lsIdCard.ConvertAll(static card => card.Clone()), lsAction, owner, isTurnCompleted: false);
            cost = CostOfTurn(executerData.shown.targetLoss);
            turn.isOwnerDead = Jobs is { IsEnemyBeaten: true, IsHeroBeaten: false };
            executerData = turn;
        }
        catch (Exception error)
        {
            Log.Error($"Cannot predict the enemy's turn: {error}");
            executerData = new() { isError = true, owner = owner };
            cost = new() { isError = true, owner = TargetType.Self };
        }
        finally
        {
            Battle.combatRNG.State = chance;
        }
        callback?.Invoke(executerData, cost);
    }

    /// <summary>
    /// The owner of a card in the state in which one of its steps will run, so that the card's numbers are those of the forecast: if the hero plays it now, or
    /// if he ends his turn now and the enemy plays it. Valid until the next forecast. Null if the card isn't ahead.
    /// </summary>
    /// <param name="steps">How many steps of the card come before.</param>
    public IUnit? FindUnitPlaying(CardBehaviorData card, int steps)
    {
        if (Battle.playerUnit.GetHand()?.Contains(card) == true) return Find(playerUnit, () => PlayFromHand(card, steps));
        var actions = Battle.enemyUnit.NextActions;
        int place = Battle.enemyUnit.CurrentCardBehaviorData.IndexOf(card);
        return place < 0 || place >= actions.Count ? null
            : FindAfterTurn(enemyUnit, place, () => PlayEnemyCard(card.Clone(), actions[place], place + 1, actions.Count, steps));
    }

    /// <summary>The same for the hero when he has paid for a skill.</summary>
    public IUnit? FindHeroUsing(ConfigAdditionalSkillRecord skill) => Find(playerUnit, () =>
    {
        playerUnit.ApplyCost(skill.costType, SkillBehavior.GetCost(skill, playerUnit), isAuto: false, isUseSpecialCost: skill.cost < 0, isMissed: false);
        Jobs.AddBlock(null);
    });

    /// <summary>The same for the hero at the start of his next turn, if he ends this one now.</summary>
    public IUnit? FindHeroNextTurn() => FindAfterTurn(playerUnit, int.MaxValue, () =>
    {
        if (Jobs.IsDisposed) return;
        PassTurn();
        // The hero's effects come before those of the enemy.
        StartTurn(playerUnit, TargetType.Self);
    });

    /// <summary>Ends the hero's turn first. Null if the enemy's cards are not complete yet.</summary>
    /// <param name="count">How many of them are played.</param>
    IUnit? FindAfterTurn(SimulatorUnitIngame unit, int count, Action play)
    {
        var (cards, actions) = (Battle.enemyUnit.CurrentCardBehaviorData, Battle.enemyUnit.NextActions);
        return cards.Count < actions.Count ? null : Find(unit, () =>
        {
            EndHeroTurn(isCompleted: true);
            PlayHeldCards(Battle.playerUnit.GetHand() ?? []);
            // The displayed cards keep what the forecast of the whole turn has stored in them.
            PlayEnemyTurn(cards.ConvertAll(static each => each.Clone()), actions, count);
            play();
        });
    }

    IUnit? Find(SimulatorUnitIngame unit, Action play)
    {
        if (Battle.TurnOwner != TargetType.Self) return null;
        ulong chance = Battle.combatRNG.State;
        try
        {
            Begin(unit.self);
            play();
            return unit;
        }
        catch (Exception error)
        {
            Log.Error($"Cannot predict a number: {error}");
            return null;
        }
        finally
        {
            Battle.combatRNG.State = chance;
        }
    }

    /// <summary><see cref="EnemySimulation"/> as soon as the enemy has new cards. Does nothing in a battle without a screen.</summary>
    public void ForceSimulation(List<CardBehaviorData> lsIdCard, List<MonsterActionData> lsAction, Action<ExecutersPredictData, ExecutersPredictData>? callback,
        TargetType owner)
    {
        if (Battle.Shown.IsPaced) EnemySimulation(lsIdCard, lsAction, callback, owner);
    }

    /// <summary>Adds a hit to the forecast, before it changes anything.</summary>
    internal void AddHit(DamageTable hit, TargetType targetType)
    {
        var result = executerData;
        // What the hero's own effects take from him in a turn is no work of the enemy.
        if (targetType == result.owner || result.owner == TargetType.Enemy && hit.owner != result.owner) return;
        float strength = hit.strength + hit.spared;
        // Burn acts at the start of the hero's next turn, when the Block that he has now is gone.
        bool isBlockGone = result.owner == TargetType.Enemy && playerUnit.armorManager is PredictionUnitArmorManager { IsGone: true };
        if (hit.damageType == DamageType.Normal && !isBlockGone)
        {
            result.damageToEnemy += strength;
            result.isHasDamageToEnemy = true;
        }
        else
        {
            result.damagePureToEnemy += strength;
            result.isHasPureDamageToEnemy |= strength > 0 || !isBlockGone;
        }
    }

    /// <summary>Adds a loss of health to the forecast, after the unit has suffered it; a negative value is a gain.</summary>
    public void AddDamgeTo(float strength, TargetType targetType)
    {
        var result = executerData;
        if (targetType != result.owner) return;
        result.damageToOwner += strength;
        result.isHasDamageToOwner = true;
    }

    /// <summary>Adds a change of block to the forecast.</summary>
    /// <param name="points">The change of the displayed number.</param>
    public void AddShieldToPlayer(float strength, float points, TargetType targetType)
    {
        if (targetType == executerData.owner)
        {
            executerData.shieldToOwner += strength;
            executerData.shown.ownerBlock += points;
            executerData.isHasShield = true;
        }
        else if (strength < 0) executerData.shown.targetBlockLoss -= points;
    }

    /// <summary>Called when chance or a choice would decide what happens next.</summary>
    internal void LeaveOpen() => executerData.isOpen = true;

    /// <summary>Plays a card of the hero's hand.</summary>
    /// <param name="steps">How many of its steps run; null for all, and what follows them.</param>
    void PlayFromHand(CardBehaviorData card, int? steps = null)
    {
        var cards = playerUnit.Cards;
        int index = cards.Remove(ref card), given = card.record!.requiredDiscardTime;
        var copy = playerUnit.Copy(card);
        if (IsMissing(playerUnit))
        {
            executerData.isMissed = true;
            playerUnit.ApplyCost(copy.CostType, copy.GetCost(), isAuto: false, card.record.cost < 0, isMissed: true);
            if (!copy.IsEcho) cards.PutAway(copy);
            Count(playerUnit, copy);
            return;
        }
        if (card.CardEffects.Contains(CardEffect.CheckDice)) playerUnit.RollDice();
        PredictCardBehavior play = new(executerData);
        play.Init(TargetType.Self, copy, index, cards.CardNumber + 1, -1);
        if (given > 0)
        {
            // The cards that are given up come after it in the turn.
            playerUnit.CardActivedInTurn++;
            play.SetSubSource(cards.GiveUp(given, card.record.modifyHandType));
            playerUnit.AddCardPlayCounter(copy);
        }
        int times = copy.cardExecutingInfo.executeTime;
        cards.SpreadLightning(copy, index);
        if (steps is { } first)
        {
            play.Begin(first);
            return;
        }
        for (int i = 0; i < times && !Jobs.IsHeroBeaten; i++)
        {
            if (times > 1) cards.Show();
            play.OnExecute(Vector2.Zero, isAuto: i > 0, isPlayed: true, isFirstExecute: i == 0);
        }
        executerData.isMissed = play.IsDodged;
        Jobs.AddBlock(null);
        // An echo that acts by itself stays.
        if (!copy.IsEcho) cards.PutAway(copy);
        if (given <= 0) Count(playerUnit, copy);
        cards.Choose();
    }

    /// <summary>A unit misses when it is wet, which dries it, or with its first card when it is dazzled.</summary>
    bool IsMissing(SimulatorUnitIngame unit)
    {
        bool isMissing = false;
        unit.CheckWet(() => unit.CheckDazzle(null, () => isMissing = true), () =>
        {
            isMissing = true;
            unit.Dry();
            Jobs.AddBlock(null);
        });
        return isMissing;
    }

    static void Count(SimulatorUnitIngame unit, CardBehaviorData played)
    {
        unit.AddCardPlayCounter(played);
        unit.CardActivedInTurn++;
    }

    void PredictEnemy(List<CardBehaviorData> cards, List<MonsterActionData> actions, TargetType owner, bool isTurnCompleted)
    {
        Begin(owner);
        EndHeroTurn(isTurnCompleted);
        if (Battle.TurnOwner == TargetType.Self) PlayHeldCards(Battle.playerUnit.GetHand() ?? []);
        else CurrentTurn++;
        PlayRound(cards, actions);
        CompareHealth();
    }

    /// <summary>
    /// Forecasts everything until the hero's next turn if he plays this card and then ends his turn. The results are those of
    /// <see cref="EnemySimulation"/> after the card.
    /// </summary>
    (ExecutersPredictData Enemy, ExecutersPredictData Cost) PredictTurnAfter(CardBehaviorData card, ulong chance)
    {
        var cost = PlayOn(isTurnCompleted: true);
        var enemy = executerData;
        if (Jobs.IsHeroBeaten && !IsHeroLost) cost = PlayOn(isTurnCompleted: false);
        enemy.isOwnerDead = Jobs is { IsEnemyBeaten: true, IsHeroBeaten: false };
        Battle.combatRNG.State = chance;
        return (enemy, cost);

        ExecutersPredictData PlayOn(bool isTurnCompleted)
        {
            Battle.combatRNG.State = chance;
            Begin(TargetType.Self);
            PlayFromHand(card);
            Jobs.AddBlock(null);
            EndHeroTurn(isTurnCompleted);
            float before = ShownPoints.Of(playerUnit.unitHealthManager.CurrentHP);
            executerData = new() { owner = TargetType.Enemy };
            PlayHeldCards(playerUnit.Cards.GetHand());
            // The displayed cards keep what the forecast of the turn has stored in them.
            PlayRound(Battle.enemyUnit.CurrentCardBehaviorData.ConvertAll(static card => card.Clone()), Battle.enemyUnit.NextActions);
            return CostOfTurn(before - ShownPoints.Signed(playerUnit.unitHealthManager.CurrentHP));
        }
    }

    /// <summary>What the turn that was just played costs the hero.</summary>
    ExecutersPredictData CostOfTurn(float lost) => new()
    {
        owner = TargetType.Self, isOwnerDead = IsHeroLost, isFormLost = Jobs.IsFormLost, isOpen = executerData.isOpen, isHasDamageToOwner = lost != 0,
        shown = new() { ownerLoss = lost },
    };

    /// <summary>Plays the enemy's turn and the start of the hero's.</summary>
    void PlayRound(List<CardBehaviorData> cards, List<MonsterActionData> actions)
    {
        bool hasEnemyActed = PlayEnemyTurn(cards, actions);
        if (Jobs.IsDisposed && Jobs.IsSecondFormNeeded) Jobs.ResumeWithoutForm();
        if (Jobs.IsDisposed || IsHeroLost) return;
        PassTurn();
        if (playerUnit.Cards.IsAllowToDraw) playerUnit.Cards.OnDraw(playerUnit.GetDrawTime());
        playerUnit.ResetTurnCounter();
        bool isHeroActing = StartTurn(playerUnit);
        playerUnit.Cards.Choose();
        if (isHeroActing) return;
        // Another turn of the enemy follows. Only if it has lost this one, its cards are the same.
        LeaveOpen();
        if (hasEnemyActed || Jobs.IsDisposed || IsHeroLost) return;
        PlayHeldCards(playerUnit.Cards.GetHand());
        PlayRound(cards, actions);
    }

    /// <summary>From here on, random effects are chosen as in the battle, which has its next seed already.</summary>
    void EndHeroTurn(bool isCompleted)
    {
        Jobs.BeginTurn(isCompleted);
        Battle.combatRNG.State = Battle.NextChance;
    }

    /// <summary>Some cards act by themselves if they are still in hand at the end of the hero's turn, others disappear.</summary>
    void PlayHeldCards(IEnumerable<CardBehaviorData> held)
    {
        playerUnit.Cards.NoticeDrawn(CardEffect.Reserve);
        playerUnit.Cards.ActivateHeld(CardEffect.Reserve, held);
        playerUnit.Cards.RemoveFleeting(held);
        playerUnit.Cards.Choose();
    }

    /// <summary>Returns false if the enemy's turn is skipped.</summary>
    /// <param name="count">How many of the cards are played.</param>
    bool PlayEnemyTurn(List<CardBehaviorData> cards, List<MonsterActionData> actions, int count = int.MaxValue)
    {
        PassTurn();
        enemyUnit.ResetTurnCounter();
        Jobs.IsEnemyActing = true;
        bool isAbleToTakeTurn = StartTurn(enemyUnit);
        foreach (var card in cards) (card.IsMissing, card.IsPutOff, card.IsIdle) = (!isAbleToTakeTurn, !isAbleToTakeTurn, false);
        count = Math.Min(count, actions.Count);
        for (int i = 0; isAbleToTakeTurn && i < count && !Jobs.IsDisposed; i++) PlayEnemyCard(cards[i], actions[i], i + 1, actions.Count);
        Jobs.IsEnemyActing = false;
        return isAbleToTakeTurn;
    }

    /// <summary>Ends the turn and passes it to the other side.</summary>
    void PassTurn()
    {
        var ended = TurnOwner;
        Jobs.AddBlock(null);
        TurnOwner = ended == TargetType.Self ? TargetType.Enemy : TargetType.Self;
        Jobs.GetUnitSelfOf(TurnOwner).OnItsTurn();
        Jobs.OnFinishEndTurn(TurnOwner);
        Jobs.AddBlock(null);
        foreach (var (step, side) in CombatEnvironmentController.LongFightSteps(CurrentTurn++))
            Jobs.ApplyExecuter(null, [new(step, 1, false)], side, default, Vector2.Zero);
        Jobs.AddBlock(null);
        this.TriggerCondition(PassiveConditionType.EndTurn, default, ended, TargetType.Both);
        if (ended == DataAPIController.GetData<TargetType>(DataPath.END_ROUND_OWNER))
            this.TriggerCondition(PassiveConditionType.EndRound, default, ended, TargetType.Both);
        Jobs.AddBlock(null);
    }

    /// <summary>Returns false if the unit's turn is skipped.</summary>
    /// <param name="side">Whose effects react to it.</param>
    bool StartTurn(SimulatorUnitIngame unit, TargetType side = TargetType.Both)
    {
        if (unit == playerUnit) Battle.combatRNG.State = Battle.NextChance;
        unit.GetUnitTarget(TargetType.Enemy).passiveManager.OnStartTurnTarget();
        if (unit.GetStackBuff(OracleKey) > 0) unit.RollDice();
        bool isAbleToTakeTurn = unit.OnTakeTurn();
        this.TriggerCondition(PassiveConditionType.StartTurn, default, TurnOwner, side);
        Jobs.AddBlock(null);
        if (isAbleToTakeTurn && unit == playerUnit && unit.GetStackBuff(DiceOfFateKey) > 0) unit.RollDice();
        return isAbleToTakeTurn;
    }

    /// <param name="place">The number of the card among those of the turn, from 1.</param>
    /// <param name="steps">How many of its steps run; null for all, and what follows them.</param>
    void PlayEnemyCard(CardBehaviorData card, MonsterActionData action, int place, int count, int? steps = null)
    {
        card.IsPlayable = enemyUnit.IsPlayable(card);
        if (!card.IsPlayable) return;
        enemyUnit.actionData = action;
        var copy = enemyUnit.Copy(card);
        card.IsMissing = IsMissing(enemyUnit);
        if (!card.IsMissing)
        {
            PredictCardBehavior play = new(executerData);
            play.Init(TargetType.Enemy, copy, place, count, -1);
            if (steps is { } first)
            {
                play.Begin(first);
                return;
            }
            int times = copy.cardExecutingInfo.executeTime;
            for (int i = 0; i < times; i++) play.OnExecute(Vector2.Zero, isAuto: false, isPlayed: true, isFirstExecute: true);
            (card.IsMissing, card.IsIdle) = (play.IsDodged, play.IsIdle);
            Jobs.AddBlock(null);
        }
        Count(enemyUnit, copy);
    }

    /// <summary>Creates both units in their current state, in the hero's turn.</summary>
    void Begin(TargetType owner)
    {
        _currentUID = 0;
        TurnOwner = TargetType.Self;
        CurrentTurn = Battle.CurrentTurn;
        executerData = new() { owner = owner };
        playerPassiveCondition.Dispose();
        enemyPassiveCondition.Dispose();
        Jobs = new(playerUnit, enemyUnit);
        playerUnit.Init();
        enemyUnit.Init();
        Jobs.HasSecondForm = !Battle.playerUnit.IsOutOfCombat();
        // Changes made while the effects were restored do not belong to the forecast.
        executerData = new() { owner = owner };
        _shownOfHero = ShownPoints.Of(playerUnit.unitHealthManager.CurrentHP);
        _shownOfEnemy = ShownPoints.Of(enemyUnit.unitHealthManager.CurrentHP);
    }

    /// <summary>Completes the result with what the displays of Health will have lost.</summary>
    void CompareHealth()
    {
        // Below 0 after a deadly hit, so that all of it counts.
        float hero = _shownOfHero - ShownPoints.Signed(playerUnit.unitHealthManager.CurrentHP);
        float enemy = _shownOfEnemy - ShownPoints.Signed(enemyUnit.unitHealthManager.CurrentHP);
        ref var shown = ref executerData.shown;
        (shown.ownerLoss, shown.targetLoss) = executerData.owner == TargetType.Self ? (hero, enemy) : (enemy, hero);
        executerData.isHasDamageToOwner |= shown.ownerLoss != 0;
    }
}
