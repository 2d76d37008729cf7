using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>Parameters: who gets it, 1 for a passive, which effect.</summary>
public class ActiveEffectCondition(TargetType owner) : PassiveCondition(owner)
{
    public override void TryTrigger(ExecuteStepData stepData, ActiveEffectPassiveParam effect)
    {
        if (!IsMeant(effect)) return;
        if (!isStackCondition && IsPassing(effect.stack)) onQualified(stepData, effect);
        else if (AddUp(effect.stack) is >= 1 and int times) onQualified(stepData, times);
    }

    protected virtual bool IsMeant(ActiveEffectPassiveParam effect) =>
        Param(0) == (int)effect.target && Param(1) == 1 == effect.isPassive && Param(2) == effect.effectID;
}

/// <summary>Parameter: below 0 for harmful effects.</summary>
public sealed class ReceiveEffectWithSideCondition(TargetType owner) : ActiveEffectCondition(owner)
{
    public override PassiveConditionType conditionType => PassiveConditionType.ReceiveEffect;

    protected override bool IsMeant(ActiveEffectPassiveParam effect) => (int?)(effect.isPassive
        ? ConfigController.ConfigPassiveData.GetRecordByKeySearch(effect.effectID)?.effectSide
        : ConfigController.ConfigBuffData.GetRecordByKeySearch(effect.effectID)?.effectSide) == Param(0);
}

/// <summary>Health, in percent, comes into the range.</summary>
public sealed class CheckHPByPercentCondition(IUnit ownerEntity) : PassiveCondition(ownerEntity.self)
{
    public override void Init(uint guid, ConfigPassiveDataRecord record, PassiveConditionEventChannel channel, Action<ExecuteStepData, object?> onQualified)
    {
        base.Init(guid, record, channel, onQualified);
        currentConditionValue = ownerEntity.unitHealthManager.GetCurrentHPPercent();
    }

    public override void TryTrigger(ExecuteStepData stepData, float value)
    {
        bool wasInRange = UtilitiesFunction.IsInRange(currentConditionValue, conditionRange);
        currentConditionValue = value;
        if (!wasInRange && UtilitiesFunction.IsInRange(value, conditionRange)) onQualified(stepData, value);
    }
}

/// <summary>Asked once, as the passive comes: no two cards of the player's deck are alike, curses aside.</summary>
public sealed class NonDuplicatedDeckCondition(IUnit ownerEntity) : PassiveCondition(ownerEntity.self)
{
    public override void Init(uint guid, ConfigPassiveDataRecord record, PassiveConditionEventChannel channel, Action<ExecuteStepData, object?> onQualified)
    {
        base.Init(guid, record, channel, onQualified);
        if (owner != TargetType.Self) return;
        HashSet<Int2> cards = [];
        foreach (var card in DataAPIController.GetRefData<List<CardInHandData>>(DataPath.LIST_DECK_DATA_CHARACTER))
        {
            if (!CardInHandData.IsCursedCard(card) && !cards.Add(card.id)) return;
        }
        ownerEntity.AddJob("", new InvokeCallbackExecuter(_ => onQualified(default, 1), ownerEntity, ownerEntity, 1), default, Vector2.Zero);
    }
}

/// <summary>Parameters: 2 for percent instead of points, 1 to begin anew each turn, 1 for the owner's own turns only.</summary>
public sealed class LosingAmountHPCondition(IUnit ownerEntity) : PassiveCondition(ownerEntity.self)
{
    bool isPercentBased => Param(0) == 2;

    bool isInSingleTurn => Param(1) == 1;

    bool isOnlyTriggerAtOwnerTurn => Param(2) == 1;

    public override void Init(uint guid, ConfigPassiveDataRecord record, PassiveConditionEventChannel channel, Action<ExecuteStepData, object?> onQualified)
    {
        base.Init(guid, record, channel, onQualified);
        if (isInSingleTurn) channel.RegisterEvent(PassiveConditionType.StartTurn, this);
    }

    public override void UnregisterEvent()
    {
        base.UnregisterEvent();
        if (isInSingleTurn) passiveConditionEventChannel.UnregisterEvent(PassiveConditionType.StartTurn, this);
    }

    public override void TryTrigger(ExecuteStepData stepData, TargetType side)
    {
        if (isInSingleTurn) currentConditionValue = 0;
    }

    public override void TryTrigger(ExecuteStepData stepData, float value)
    {
        if (isOnlyTriggerAtOwnerTurn && ownerEntity.TurnOwner != owner) return;
        float lost = isPercentBased ? value / ownerEntity.unitHealthManager.MaxHp * 100 : value;
        if (AddUp(lost) is >= 1 and int times) onQualified(stepData, times);
    }
}

/// <summary>Parameter: the card's number. The play that brought the passive doesn't count.</summary>
public class PlaySpecificCardCondition(TargetType owner) : PassiveCondition(owner)
{
    bool isFirstTimeActive = true;

    public override PassiveConditionType conditionType => PassiveConditionType.PlayCard;

    public override void Restore(float value)
    {
        base.Restore(value);
        isFirstTimeActive = false;
    }

    public override void TryTrigger(ExecuteStepData stepData, CardExecutePassiveData played)
    {
        if (isFirstTimeActive)
        {
            isFirstTimeActive = false;
            return;
        }
        if (played._data.id.x != Param(0)) return;
        onQualified(stepData, played);
        currentConditionValue = 0;
    }
}

public sealed class ExecuteSpecificCardCondition(TargetType owner) : PlaySpecificCardCondition(owner)
{
    public override PassiveConditionType conditionType => PassiveConditionType.ExecuteCard;
}

/// <summary>Parameter: the card type, -1 for any.</summary>
public class PlayCardByTypeCondition(TargetType owner, PassiveConditionType _conditionType) : PassiveCondition(owner)
{
    public override PassiveConditionType conditionType => _conditionType;

    public override void TryTrigger(ExecuteStepData stepData, CardExecutePassiveData played)
    {
        if (!IsMeant(played._data)) return;
        if (isStackCondition)
        {
            CountOne(stepData, played);
            return;
        }
        onQualified(stepData, played);
        currentConditionValue = 0;
    }

    protected virtual bool IsMeant(CardBehaviorData card) => Param(0, -1) == -1 || card.CardType.Contains((CardType)Param(0));
}

/// <summary>Parameter: the card type, 0 or less for any.</summary>
public sealed class EnemyExecuteCardByTypeCondition(TargetType owner) : PlayCardByTypeCondition(owner, PassiveConditionType.EnemyPlayCardByType)
{
    protected override bool IsMeant(CardBehaviorData card) => Param(0) <= 0 || card.CardType.Contains((CardType)Param(0));
}

/// <summary>Every play but the first.</summary>
public sealed class CloneCardCondition(TargetType owner) : PassiveCondition(owner)
{
    bool isFirstTimeActive = true;

    public override PassiveConditionType conditionType => PassiveConditionType.PlayCard;

    public override void Restore(float value) => isFirstTimeActive = false;

    protected override void GeneralTrigger(ExecuteStepData stepData, object data)
    {
        if (!isFirstTimeActive) onQualified(stepData, data);
        isFirstTimeActive = false;
        currentConditionValue = 0;
    }
}

/// <summary>Moments of its owner's own side.</summary>
public sealed class PoisonCondition(TargetType owner) : PassiveCondition(owner)
{
    public override void TryTrigger(ExecuteStepData stepData, TargetType side)
    {
        if (side != owner) return;
        onQualified(stepData, side);
        currentConditionValue = 0;
    }
}
