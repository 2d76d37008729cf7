using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;

namespace Mythloom.Game.Effects;

/// <summary>Runs its effects once per stack. Their strength is how many times the condition was met.</summary>
public class ActiveEffectPassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (dataConfig.activeEffectData.Count == 0) return;
        // A draw that answers a draw would bring a card that goes back to its pile at once again and again.
        Predicate<PassiveActiveEffectData>? isLeftOut = data is CardBehaviorData card && parent.drawManager.IsDrawnAgain(card) ? IsDrawing : null;
        float strength = Strength(data);
        Queue(stepData, step => RunEffects(step, GetAvailableStacksToTrigger(1), strength, isLeftOut));
    }

    static bool IsDrawing(PassiveActiveEffectData effect) =>
        effect.type == PassiveActiveEffect.ActiveExecter && (ExecuterType)effect.idEffect == ExecuterType.Draw;

    protected float Strength(object? data) => dataConfig.triggerStackType == TriggerStackType.AlwaysTriggerOnce ? 1 : data switch
    {
        int times => times,
        float amount => (int)amount,
        _ => 1,
    };
}

/// <summary>Acts by chance. Parameter: the chance.</summary>
public sealed class ActiveEffectByChancePassive : ActiveEffectPassive
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (IsLucky(Number(0))) base.GetPassiveCallbackData(stepData, data);
    }
}

/// <summary>If the condition was met several times, runs its effects more often instead of stronger.</summary>
public class ActiveEffectMultipleTimePassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is int times && dataConfig.activeEffectData.Count > 0)
            Queue(stepData, step => RunEffects(step, times * GetAvailableStacksToTrigger(1), 1));
    }
}

/// <summary>Like <see cref="ActiveEffectMultipleTimePassive"/>, with a chance for each time. Parameter: the chance.</summary>
public sealed class ActiveEffectByChanceMultipleTimePassive : ActiveEffectMultipleTimePassive
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is not int times) return;
        int successes = 0;
        for (int i = 0; i < times; i++)
        {
            if (IsLucky(Number(0))) successes++;
        }
        if (successes > 0) base.GetPassiveCallbackData(stepData, successes);
    }
}

/// <summary>Strength is the stacks of a modifier on the played card. Parameters: the modifier, a number to add.</summary>
public sealed class ActiveEffectPassiveUsingCardModStack : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is not CardExecutePassiveData played || dataConfig.activeEffectData.Count == 0) return;
        Queue(stepData, step =>
        {
            float strength = Number(1) + played._data.GetModStack(Whole(0));
            if (strength > 0) RunEffects(step, GetAvailableStacksToTrigger(1), strength);
        });
    }
}

/// <summary>Its effects don't wait for the jobs that are queued already.</summary>
public sealed class ActiveEffectImmediatelyPassive : ActiveEffectPassive
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        stepData.idSourcePassive = id;
        int times = GetAvailableStacksToTrigger(1);
        float strength = Strength(data);
        ForEachEffect(parent, (effect, _) =>
            parent.passiveManager.ActiveEffectImmediatelyPassive(effect.Times(effect.ExecuteTime * times), stepData, strength, Sources));
    }
}

/// <summary>Gains a stack each time it acts, so it runs more often the next time. Parameter: how often it runs with the first stack.</summary>
public sealed class ActiveEffectIncreaseStackPassive : ActiveEffectPassive
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (dataConfig.activeEffectData.Count == 0) return;
        float strength = Strength(data);
        Queue(stepData, step =>
        {
            RunEffects(step, (int)(Number(0) + GetAvailableStacksToTrigger(1) - 1), strength);
            AddStack(1, true, Sources);
        });
    }
}

/// <summary>Loses all its stacks when it acts.</summary>
public sealed class ConsumeToTriggerPassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        int times = GetAvailableStacksToTrigger(1);
        if (times == 0 || dataConfig.activeEffectData.Count == 0) return;
        Queue(stepData, step => RunEffects(step, times, 1));
        RemoveStack(CurrentStack, true);
    }
}

/// <summary>The strength of its effects is the hit or the amount that triggered it.</summary>
public sealed class UsingDataAsStrengthMulPassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        float strength = data switch
        {
            DamageTable hit => hit.strength,
            float amount => amount,
            _ => 0,
        };
        if (strength > 0 && dataConfig.activeEffectData.Count > 0) Queue(stepData, step => RunAllEffects(step, strength));
    }
}

/// <summary>Strength depends on the items the player had when the passive was added. Parameters: item, items per point of strength, a number to add.</summary>
public sealed class UsingUsableConsumableItemStackAsStrengthPassive : ActiveEffectPassive
{
    int mulStrength;

    protected override void OnInit(float saved)
    {
        var item = (UsableConsumableItemType)Whole(0);
        int items = BattleHost.Run.GetStackUsableItem(item, false) + BattleHost.Run.GetStackUsableItem(item, true);
        mulStrength = Whole(2) + (Whole(1) == 0 ? 0 : items / Whole(1));
    }

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data) => base.GetPassiveCallbackData(stepData, mulStrength);
}

/// <summary>The strength of its effects is the hit that triggered it, in whole points.</summary>
public sealed class ConsumeDamageTableStrengthPassive : ActiveEffectPassive
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        float strength = data switch
        {
            DamageTable hit => hit.strength,
            (DamageTable hit, float) => hit.strength,
            _ => 0,
        };
        if (strength != 0) base.GetPassiveCallbackData(stepData, strength);
    }
}

/// <summary>Discards the card that triggered it.</summary>
public sealed class DiscardRightAfterDrawPassive : ActiveEffectPassive
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is not CardBehaviorData card) return;
        parent.drawManager.DiscardByCardData(card);
        base.GetPassiveCallbackData(stepData, card);
    }
}

/// <summary>Runs its effects as steps of their own. Passives that react to given effects are not triggered.</summary>
public sealed class PlayEffectPassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (dataConfig.activeEffectData.Count == 0) return;
        Queue(stepData, step => ForEachEffect(parent,
            (effect, _) => parent.OnPlayEffect(effect.Times(effect.ExecuteTime), step, Sources, GetAvailableStacksToTrigger(1))));
    }
}

/// <summary>Like <see cref="PlayEffectPassive"/>, but once per stack. Parameter: 1 if the effects start from the opponent.</summary>
public sealed class PlayEffectMultipleTimePassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (dataConfig.activeEffectData.Count == 0) return;
        var unit = Number(0) < 1 ? parent : Opponent;
        Queue(stepData, step => ForEachEffect(unit, (effect, _) =>
        {
            int times = GetAvailableStacksToTrigger(1);
            for (int i = 0; i < times; i++) unit.OnPlayEffect(effect.Times(effect.ExecuteTime), step, Sources, 1);
        }));
    }
}

/// <summary>Removes stacks of other effects.</summary>
public sealed class DeactiveEffectPassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        int stacks = GetAvailableStacks(0);
        foreach (var effect in dataConfig.activeEffectData)
            parent.GetUnitTarget(effect.target).OnDeactiveEffect(effect.type, effect.idEffect, effect.ExecuteTime * stacks);
        if (dataConfig.lifeTimeType == StatModLifeTimeType.AutoRemove) RemoveStack(stacks, true);
    }
}

/// <summary>Runs steps whose strength is the hit that triggered it. The last parameter of each step is its condition.</summary>
public sealed class SpiritReactPassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is not DamageTable hit) return;
        Queue(stepData, step =>
        {
            step.idSourcePassive = id;
            EffectConditions conditions = new(parent);
            foreach (var effect in dataConfig.activeEffectData.FindAll(effect => conditions.Holds((int)effect.parameters.parameters[^1])))
            {
                ExecuterTargetData steps = new(effect.idEffect, effect.target, effect.parameters, effect.parameters.feedbackEntity, XCostPower.None, 0,
                    effect.ExecuteTime);
                parent.OnExecuted(BaseExecuterSource.Zero, steps, step, Vector2.Zero, 1, hit.strength * CurrentStack);
            }
        });
    }
}

/// <summary>While the owner is frozen, cards in hand get a modifier: attack cards for odd stacks, defence cards for even ones.</summary>
public sealed class IcicleBloomPassive : PassiveBehavior
{
    const int AddModifierToRandomCard = 57, Modifier = 11;

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        int freeze = parent.GetStackBuff(FreezeKey);
        if (freeze < UnitIngame.FreezeLimit) return;
        var type = int.IsOddInteger(freeze) ? CardType.Attack : CardType.Defense;
        ExecuterTargetParamData parameters = new([(int)DeckIndex.InHand, (int)type, Modifier, 1, GetAvailableStacksToTrigger(1)], "");
        parent.OnExecuted(new EmptySource(Sources), new(AddModifierToRandomCard, TargetType.Self, parameters, "", XCostPower.None, 0, 1), stepData,
            Vector2.Zero, 1, 1);
    }

    static readonly string FreezeKey = StringUtility.ToBuffKey(BuffBehavior.FREEZE_BUFF_ID);
}
