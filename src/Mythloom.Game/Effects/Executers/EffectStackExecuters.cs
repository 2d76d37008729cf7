using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>Parameters: effect, stacks.</summary>
public abstract class RemoveStackExecuter(PassiveActiveEffect type) : Executer
{
    public override float GetValueStrength() => strengthMul * Whole(1);

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => targetEntity.OnDeactiveEffect(type, Whole(0), (int)GetValueStrength());
}

public sealed class RemovePassiveExecuterType() : RemoveStackExecuter(PassiveActiveEffect.ActivePassive);

public sealed class RemoveBuffExecuterType() : RemoveStackExecuter(PassiveActiveEffect.ActiveBuff);

/// <summary>Parameters: effect, factor.</summary>
public abstract class MultiplyStackExecuter(PassiveActiveEffect type) : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int before = Held(targetEntity);
        Multiply(targetEntity, Whole(0), Number(1));
        targetEntity.AddNegativeEffectOnEnemy(Whole(0), Held(targetEntity) - before, type, owner == target);
    }

    protected abstract int Held(IUnit unit);

    protected abstract void Multiply(IUnit unit, int id, float factor);
}

public sealed class MultiplyStackPassiveExecuterType() : MultiplyStackExecuter(PassiveActiveEffect.ActivePassive)
{
    protected override int Held(IUnit unit) => unit.GetStackPassive(StringUtility.ToPassiveKey(Whole(0)));

    protected override void Multiply(IUnit unit, int id, float factor) => unit.OnMultiplyPassive(id, factor);
}

public sealed class MultiplyStackBuffExecuterType() : MultiplyStackExecuter(PassiveActiveEffect.ActiveBuff)
{
    protected override int Held(IUnit unit) => unit.GetStackBuff(StringUtility.ToBuffKey(Whole(0)));

    protected override void Multiply(IUnit unit, int id, float factor) => unit.OnMultiplyBuff(id, factor);
}

/// <summary>Changes one random effect per point of strength. Parameters: below 0 for harmful effects, factor.</summary>
public sealed class MultiplyStackEffectByAffectivityExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        for (int i = 0; i < strengthMul; i++)
        {
            if (GetEffect() is { } effect) targetEntity.OnMultiplyEffect(effect, Number(1));
        }
    }

    IEffect? GetEffect() => targetEntity.GetRandomEffectByAffectivity(CombatController.instance.combatRNG.NextDouble() > 0.5, Number(0), false);
}

/// <summary>The two units exchange their stacks of an effect. Parameters: 1 for a passive (otherwise a buff), the effect.</summary>
public sealed class SwapEffectStackExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int fromTarget = Consume(targetEntity, 0, 1), fromOwner = Consume(ownerEntity, 0, 1);
        Give(targetEntity, fromOwner);
        Give(ownerEntity, fromTarget);
    }

    void Give(IUnit unit, int stack)
    {
        if (stack <= 0) return;
        if (Whole(0) == 1) unit.passiveManager.InitPassive(ownerEntity, Whole(1), stack, EffectSource.General);
        else unit.passiveManager.InitBuff(Whole(1), stack, EffectSource);
    }
}

/// <summary>Two effects of the same unit exchange their stacks. Parameters: 1 for passives (otherwise buffs), the two effects.</summary>
public sealed class SwapOwnerEffectStackExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (Whole(0) == 1) targetEntity.passiveManager.SwapPassiveStack(Whole(1), Whole(2));
        else targetEntity.passiveManager.SwapBuffStack(Whole(1), Whole(2));
    }
}

/// <summary>Turns stacks of an effect into a nested step. Parameters: 1 for a passive, the effect, the share of its stacks, the step.</summary>
public sealed class TransformSomeEffectExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int stacks = GetExecuteTime();
        targetEntity.OnDeactiveEffect(Whole(0) == 1 ? PassiveActiveEffect.ActivePassive : PassiveActiveEffect.ActiveBuff, Whole(1), stacks);
        RunNested(Nested(3, 4), stepData, position, 1, stacks);
    }

    int GetExecuteTime() => UtilitiesFunction.IntValue(Number(2) * Stacks(targetEntity, 0, 1));
}

/// <summary>Removes stacks from random effects. Parameters: below 0 for harmful effects, how many stacks.</summary>
public sealed class DeactiveStackEffectByAffectivityExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int count = (int)(strengthMul * Number(1));
        (var passives, var buffs) = targetEntity.passiveManager.GetAllRandomEffectByAffectivity(Number(0), true);
        if (passives.Count + buffs.Count == 0) return;
        if (passives.Count + buffs.Count == 1)
        {
            Remove((passives.Count == 1 ? passives[0] : buffs[0]).id, passives.Count == 1, count);
            return;
        }
        OrderedDictionary<(int id, bool isPassive), int> drawn = [];
        for (int i = 0; i < count && Draw(passives, buffs) is { } stack; i++) drawn[stack] = drawn.GetValueOrDefault(stack) + 1;
        foreach (((int id, bool isPassive), int stacks) in drawn) Remove(id, isPassive, stacks);
    }

    void Remove(int id, bool isPassive, int stacks)
    {
        if (isPassive) targetEntity.passiveManager.DeactivePassive(id, stacks);
        else targetEntity.passiveManager.DeactiveBuff(id, stacks);
    }

    /// <summary>Picks one random stack and removes it from the lists.</summary>
    static (int id, bool isPassive)? Draw(List<(int id, int stack)> passives, List<(int id, int stack)> buffs)
    {
        var random = CombatController.instance.combatRNG;
        bool isPassive = random.NextDouble() > 0.5;
        if ((isPassive ? passives : buffs).Count == 0) isPassive = !isPassive;
        var effects = isPassive ? passives : buffs;
        if (effects.Count == 0) return null;
        int index = random.Next(0, effects.Count);
        (int id, int stack) = effects[index];
        if (stack <= 1) effects.RemoveAt(index);
        else effects[index] = (id, stack - 1);
        return (id, isPassive);
    }
}

/// <summary>Moves stacks of random effects to the other unit. Parameters: below 0 for harmful effects, how many stacks.</summary>
public sealed class ConvictionExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        float strength = strengthMul * Number(1);
        OrderedDictionary<(int id, bool isPassive), int> moved = [];
        for (int i = 0; i < strength; i++)
        {
            bool isPassive = CombatController.instance.combatRNG.NextDouble() > 0.5;
            if (targetEntity.GetRandomEffectByAffectivity(isPassive, Number(0), true) is not { } effect) break;
            var key = effect is PassiveBehavior passive ? (passive.id, true) : (((BuffBehavior)effect).id, false);
            if (key.Item2) targetEntity.passiveManager.DeactivePassive(key.id, 1);
            else targetEntity.passiveManager.DeactiveBuff(key.id, 1);
            moved[key] = moved.GetValueOrDefault(key) + 1;
        }

        var receiver = targetEntity.GetUnitTarget(TargetType.Enemy);
        foreach (((int id, bool isPassive), int stacks) in moved) Give(receiver, id, isPassive, stacks, (int)strength, stepData);
    }

    void Give(IUnit receiver, int id, bool isPassive, int stacks, int strength, ExecuteStepData stepData)
    {
        int applied = isPassive
            ? receiver.passiveManager.InitPassive(targetEntity, id, stacks, EffectSource.General)
            : receiver.passiveManager.InitBuff(id, stacks, EffectSource);
        receiver.AddNegativeEffectOnEnemy(id, stacks * strength, isPassive ? PassiveActiveEffect.ActivePassive : PassiveActiveEffect.ActiveBuff, false);

        ActiveEffectPassiveParam given = new(targetEntity.GetTarget(TargetType.Enemy), isPassive, id, applied);
        ActiveEffectPassiveParam received = new(TargetType.Self, isPassive, id, applied);
        if (isPassive) receiver.TriggerPassiveCondition(PassiveConditionType.ReceiveEffect, stepData, received);
        receiver.TriggerPassiveCondition(PassiveConditionType.ActiveEffect, stepData, given);
        if (!isPassive) targetEntity.TriggerPassiveCondition(PassiveConditionType.ReceiveEffect, stepData, received);
    }
}
