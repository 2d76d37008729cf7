using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>Parameters: the receiving side, 1 for a passive, the effect.</summary>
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

/// <summary>Parameter: the side value of the effects that count; below 0 for harmful ones.</summary>
public sealed class ReceiveEffectWithSideCondition(TargetType owner) : ActiveEffectCondition(owner)
{
    public override PassiveConditionType conditionType => PassiveConditionType.ReceiveEffect;

    protected override bool IsMeant(ActiveEffectPassiveParam effect) => (int?)(effect.isPassive
        ? ConfigController.ConfigPassiveData.GetRecordByKeySearch(effect.effectID)?.effectSide
        : ConfigController.ConfigBuffData.GetRecordByKeySearch(effect.effectID)?.effectSide) == Param(0);
}

/// <summary>Met when Health, in percent, enters the range.</summary>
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

/// <summary>Checked once when the passive is added: the player's deck has no two equal cards, apart from curses.</summary>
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

/// <summary>Parameters: 2 for percent instead of points, 1 to restart the count each turn, 1 to count only in the owner's turns.</summary>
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

/// <summary>Parameter: the card's number. The first play is ignored, because it is the one that added the passive.</summary>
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

/// <summary>Met by every play but the first, which is the one that added the passive.</summary>
public sealed class CloneCardCondition(TargetType owner) : PassiveCondition(owner)
{
    bool isFirstTimeActive = true;

    public override PassiveConditionType conditionType => PassiveConditionType.PlayCard;

    /// <summary>The card that added the passive was played before the game was closed, so the next one counts.</summary>
    public override void Restore(float value) => isFirstTimeActive = false;

    protected override void GeneralTrigger(ExecuteStepData stepData, object data)
    {
        if (!isFirstTimeActive) onQualified(stepData, data);
        isFirstTimeActive = false;
        currentConditionValue = 0;
    }
}

/// <summary>Met only by events of the owner's side.</summary>
public sealed class PoisonCondition(TargetType owner) : PassiveCondition(owner)
{
    public override void TryTrigger(ExecuteStepData stepData, TargetType side)
    {
        if (side != owner) return;
        onQualified(stepData, side);
        currentConditionValue = 0;
    }
}
