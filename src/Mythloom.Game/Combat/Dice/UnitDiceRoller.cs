using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Rolls dice for a unit in a battle. One buff rolls each 1 again, another lets the player ask for a higher result.</summary>
public sealed class UnitDiceRoller : IDiceRoller
{
    const string RewrittenDestiny = "rewritten_destiny", FateShift = "fate_shift";

    readonly IUnit _unit;
    readonly CardBehaviorData? _cardData;
    readonly DiceRollingType _diceRollingType;

    /// <summary>All results in order.</summary>
    readonly List<Int2> _results = [];
    readonly List<DiceEffect> _effectTags = [];
    int _currentStack;

    public UnitDiceRoller(IUnit unit, DiceRollingType diceRollingType) : this(unit, null, diceRollingType) { }

    /// <param name="cardData">The card whose condition checks the dice.</param>
    public UnitDiceRoller(IUnit unit, CardBehaviorData? cardData, DiceRollingType diceRollingType)
    {
        _unit = unit;
        _cardData = cardData;
        _diceRollingType = diceRollingType;
        _currentStack = unit.GetStackBuff(BuffBehavior.FATE_SHIFT_KEY);
        LoadEffectTags();
    }

    public RollDiceResult RollDiceResult { get; private set; }

    static SeededRandom Random => CombatController.instance.combatRNG;

    bool IsRewritten => _unit.GetStackBuff(BuffBehavior.REWRITTEN_DESTINY_KEY) > 0;

    /// <summary>Returns all results in order.</summary>
    public async Task<List<Int2>> Start()
    {
        await IDiceTable.Current.Roll(this, _diceRollingType);
        _unit.Ledger.Count(TaskType.RollDiceInBattle, _results.Count);
        return _results;
    }

    public void LoadEffectTags()
    {
        _effectTags.Clear();
        if (IsRewritten) _effectTags.Add(new(RewrittenDestiny, 0));
        if (_currentStack > 0) _effectTags.Add(new(FateShift, _currentStack));
    }

    public Int2 GetResult()
    {
        _unit.TriggerPassiveCondition(PassiveConditionType.RollDice, default, 1f);
        int first = Die();
        return StoreResult(new(first, _diceRollingType == DiceRollingType.D6_2 ? Die() : -1));
    }

    public ReRollDecision DecideIfTheResultValid(Int2 result)
    {
        bool isFirst = result.x == 1, isSecond = result.y == 1;
        if (!isFirst && !isSecond || !IsRewritten) return new(false, result);
        int x = isFirst ? Die() : result.x;
        return new(true, StoreResult(new(x, isSecond ? Die() : result.y)), RewrittenDestiny, [isFirst, isSecond]);
    }

    public bool IsAbleToReroll(Int2 currentRs) =>
        !RollDiceUtility.IsMaxResult(_diceRollingType, currentRs) && _unit.GetStackBuff(BuffBehavior.FATE_SHIFT_KEY) > 0;

    public ReRollDecision Reroll(Int2 latestResult)
    {
        if (!IsAbleToReroll(latestResult)) return new(false, latestResult);
        _currentStack--;
        _unit.TriggerPassiveCondition(PassiveConditionType.RollDice, default, 1f);
        _unit.passiveManager.DeactiveBuff(BuffBehavior.FATE_SHIFT, 1);
        CombatController.instance.MiniBlockJob(null);
        var better = StoreResult(RollDiceUtility.RollHigher(_diceRollingType, latestResult));
        SubtractStackEffect();
        return new(true, better, FateShift);
    }

    public void Confirm() { }

    public List<DiceEffect> GetEffectTags() => _effectTags;

    /// <summary>Shows that one roll for a higher result is used up.</summary>
    public void SubtractStackEffect()
    {
        for (int i = 0; i < _effectTags.Count; i++) _effectTags[i] = new(_effectTags[i].Key, _effectTags[i].Stack - 1);
    }

    public int CurrentStack() => _currentStack;

    public Artwork? IconReRollSprite() => ResourceLoader.instance.GetEffectIconSprite(FateShift);

    /// <summary>Checks a die against the first dice condition of a card.</summary>
    public static RollDiceResult GetDiceResults(IUnit unit, CardBehaviorData? cardData, int result)
    {
        if (DiceCondition(cardData?.record) is not { } condition) return RollDiceResult.None;
        bool isMet = CheckCondition.CheckConditionExecuter(unit.TurnOwner, cardData, condition, isEdge: false, isForetell: false, result);
        return isMet ? RollDiceResult.Success : RollDiceResult.Failure;
    }

    static ConfigConditionExecuterRecord? DiceCondition(ConfigCardDataRecord? card)
    {
        if (card is null) return null;
        foreach (var mod in card.defaultCardMod)
        {
            if (ConfigController.ConfigCardBehaviorModifier.GetRecordByKeySearch(mod.x) is { modifierType: CardBehaviorModifierType.ConditionalEffect } record
                && ConditionOf((int)record.parameter[0]) is { } condition) return condition;
        }
        foreach (var step in card.executerData)
            if (ConditionOf(step.idCondition) is { } condition) return condition;
        return null;

        static ConfigConditionExecuterRecord? ConditionOf(int id) =>
            id > 0 && ConfigController.ConfigConditionExecuter.GetRecordByKeySearch(id) is { type: ExecuterConditionType.CheckDice } condition
                ? condition
                : null;
    }

    Int2 StoreResult(Int2 result)
    {
        _results.Add(result);
        RollDiceResult = GetDiceResults(_unit, _cardData, result.x);
        return result;
    }

    static int Die() => Random.Next(1, 7);
}
