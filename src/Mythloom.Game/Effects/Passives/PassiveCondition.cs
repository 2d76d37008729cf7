using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>Decides when a passive acts: listens to the events of its side, filters and counts them.</summary>
public class PassiveCondition(TargetType owner)
{
    protected PassiveConditionType defaultConditionType;
    protected List<int> conditionParam = null!;
    protected PassiveConditionEventChannel passiveConditionEventChannel = null!;

    /// <summary>The accepted range of values; (0, 0) accepts everything. When counting, the number needed.</summary>
    protected Int2 conditionRange;

    protected float currentConditionValue;
    protected Action<ExecuteStepData, object?> onQualified = null!;

    /// <summary>Counts events or adds up their amounts until the range is reached.</summary>
    protected bool isStackCondition;

    protected readonly TargetType owner = owner;

    bool _isResetEachTurn;

    /// <summary>Identifies the passive on its unit.</summary>
    public uint guid { get; private set; }

    /// <summary>Conditions with a higher priority are notified first.</summary>
    public byte Priority { get; private set; }

    public float CurrentConditionValue => currentConditionValue;

    /// <summary>
    /// The count and the number needed; null if every event counts by itself. Lost Health has fractions: its count is the nearest whole number, but never full.
    /// </summary>
    public (int Done, int Needed)? Progress =>
        isStackCondition && Needed > 1 ? (Math.Min((int)MathF.Round(currentConditionValue % Needed), Needed - 1), Needed) : null;

    public virtual PassiveConditionType conditionType => defaultConditionType;

    public static PassiveCondition Create(PassiveConditionType type, IUnit owner) => type switch
    {
        PassiveConditionType.CheckHPByPercent => new CheckHPByPercentCondition(owner),
        PassiveConditionType.PlayspecificCard => new PlaySpecificCardCondition(owner.self),
        PassiveConditionType.PlayCardByType => new PlayCardByTypeCondition(owner.self, PassiveConditionType.PlayCard),
        PassiveConditionType.ActiveCardByType => new PlayCardByTypeCondition(owner.self, PassiveConditionType.ActiveCardByType),
        PassiveConditionType.EnemyPlayCardByType => new EnemyExecuteCardByTypeCondition(owner.self),
        PassiveConditionType.ExecuteSpecificCard => new ExecuteSpecificCardCondition(owner.self),
        PassiveConditionType.ActiveEffect or PassiveConditionType.ReceiveEffect => new ActiveEffectCondition(owner.self),
        PassiveConditionType.ReceiveEffectWithSide => new ReceiveEffectWithSideCondition(owner.self),
        PassiveConditionType.NonDuplicatedDeck => new NonDuplicatedDeckCondition(owner),
        PassiveConditionType.LosingAmountHP => new LosingAmountHPCondition(owner),
        _ => new PassiveCondition(owner.self),
    };

    public virtual void Init(uint guid, ConfigPassiveDataRecord record, PassiveConditionEventChannel channel, Action<ExecuteStepData, object?> onQualified)
    {
        this.guid = guid;
        this.onQualified = onQualified;
        defaultConditionType = record.passiveCondition;
        conditionParam = record.passiveConditionParam;
        conditionRange = record.rangeCondition;
        isStackCondition = record.isStackCondition;
        _isResetEachTurn = record.conditionStackAttribute.HasFlag(ConditionStackAttribute.ResetStackAfterEndTurn);
        Priority = record.priority;
        passiveConditionEventChannel = channel;
        switch (conditionType)
        {
            case PassiveConditionType.EndItsTurn:
                channel.RegisterEvent(PassiveConditionType.EndTurn, this);
                break;
            case PassiveConditionType.StartItsTurn or PassiveConditionType.StartEnemyTurn:
                channel.RegisterEvent(PassiveConditionType.StartTurn, this);
                break;
            case PassiveConditionType.CardAddedOrDrawn:
                channel.RegisterEvent(PassiveConditionType.CardAdded, this);
                channel.RegisterEvent(PassiveConditionType.CardDrawn, this);
                break;
            default:
                channel.RegisterEvent(conditionType, this);
                break;
        }
    }

    /// <summary>Restores a saved count.</summary>
    public virtual void Restore(float value) => currentConditionValue = value;

    public virtual void UnregisterEvent() => passiveConditionEventChannel.UnregisterEvent(conditionType, this);

    /// <summary>Called at the start of either side's turn.</summary>
    public void OnStartTurn()
    {
        if (_isResetEachTurn) currentConditionValue = 0;
    }

    public virtual void TryTrigger(ExecuteStepData stepData, TargetType side)
    {
        switch (conditionType)
        {
            case PassiveConditionType.StartItsTurn or PassiveConditionType.EndItsTurn:
                if (side == owner) onQualified(stepData, side);
                break;
            case PassiveConditionType.StartEnemyTurn:
                if (side != owner) onQualified(stepData, side);
                break;
            default:
                if (isStackCondition) CountOne(stepData, side);
                else if (IsPassing((int)side)) onQualified(stepData, side);
                break;
        }
    }

    public virtual void TryTrigger(ExecuteStepData stepData, float value) => AddUp(stepData, value, value);

    /// <summary>Parameters: the element, the passive that caused the hit; below 0 for any.</summary>
    public virtual void TryTrigger(ExecuteStepData stepData, DamageTable hit)
    {
        if (Param(0, -1) >= 0 && (int)hit.elementType != Param(0, -1)) return;
        if (Param(1, -1) > 0 && stepData.idSourcePassive != Param(1, -1)) return;
        AddUp(stepData, hit.strength, hit);
    }

    /// <summary>Parameter: what happened to the cards.</summary>
    public virtual void TryTrigger(ExecuteStepData stepData, ModifyHandPassiveData cards)
    {
        if (conditionType == PassiveConditionType.ExceuteConsumeCard && Param(0, (int)cards.ConsumeDiscard) == (int)cards.ConsumeDiscard)
            onQualified(stepData, cards.Card.Count);
    }

    /// <summary>Parameters: the card's number, its colour group; 0 for any.</summary>
    public virtual void TryTrigger(ExecuteStepData stepData, CardBehaviorData card)
    {
        if (conditionType is not (PassiveConditionType.PreProcessCardAdding or PassiveConditionType.CardDrawn or PassiveConditionType.CardAdded or
            PassiveConditionType.CardAddedOrDrawn or PassiveConditionType.EnemyMissedACard or PassiveConditionType.CardDiscarded or
            PassiveConditionType.MoveToDiscardPile)) return;
        if (card.IsUnknown && (Param(0) > 0 || Param(1) > 0))
        {
            PredictionManager.instance.LeaveOpen();
            return;
        }
        if (Param(0) > 0 && card.id.x != Param(0)) return;
        if (Param(1) > 0 && ConfigCardData.ColourOf(card.id) != Param(1)) return;
        onQualified(stepData, card);
    }

    public virtual void TryTrigger(ExecuteStepData stepData, ActiveEffectPassiveParam effect) => GeneralTrigger(stepData, effect);

    public virtual void TryTrigger(ExecuteStepData stepData, (DamageTable, float) data) => GeneralTrigger(stepData, data);

    public virtual void TryTrigger(ExecuteStepData stepData, bool flag) => GeneralTrigger(stepData, flag);

    public virtual void TryTrigger(ExecuteStepData stepData, CardExecutePassiveData played) => GeneralTrigger(stepData, played);

    protected virtual void GeneralTrigger(ExecuteStepData stepData, object data)
    {
        if (isStackCondition) CountOne(stepData, data);
        else if (IsPassing(1)) onQualified(stepData, data);
    }

    protected int Param(int index, int missing = 0) => index < conditionParam.Count ? conditionParam[index] : missing;

    protected bool IsPassing(float value) => conditionRange == Int2.Zero || UtilitiesFunction.IsInRange(value, conditionRange);

    /// <summary>Counts one event. Triggers the passive, perhaps several times, while the count is high enough, and subtracts what was used.</summary>
    protected void CountOne(ExecuteStepData stepData, object data)
    {
        currentConditionValue++;
        TriggerWhileEnough(stepData, data);
    }

    /// <summary>Adds an amount and returns how many times it reaches the needed number; that part is subtracted.</summary>
    protected int AddUp(float amount)
    {
        currentConditionValue += amount;
        if (conditionRange.x == 0) return 0;
        int times = UtilitiesFunction.IntValue(currentConditionValue / conditionRange.x);
        if (times >= 1) currentConditionValue -= times * conditionRange.x;
        return times;
    }

    /// <summary>At least one: with 0 the loop in <see cref="TriggerWhileEnough"/> would never end.</summary>
    int Needed => Math.Max(conditionRange.x, 1);

    bool IsEnough() => UtilitiesFunction.IsInRange(currentConditionValue, new Int2(Needed, Math.Max(conditionRange.y, Needed)));

    void AddUp(ExecuteStepData stepData, float amount, object data)
    {
        if (!isStackCondition)
        {
            if (IsPassing(amount)) onQualified(stepData, data);
            return;
        }
        float before = currentConditionValue;
        currentConditionValue += amount;
        if (_isResetEachTurn)
        {
            int times = UtilitiesFunction.IntValue(currentConditionValue / Needed) - UtilitiesFunction.IntValue(before / Needed);
            for (int i = 0; i < times; i++) onQualified(stepData, data);
            return;
        }
        TriggerWhileEnough(stepData, data);
    }

    /// <summary>Subtracts before triggering, because the passive's own effects may be counted again.</summary>
    void TriggerWhileEnough(ExecuteStepData stepData, object data)
    {
        while (IsEnough())
        {
            currentConditionValue -= Needed;
            onQualified(stepData, data);
        }
    }
}
