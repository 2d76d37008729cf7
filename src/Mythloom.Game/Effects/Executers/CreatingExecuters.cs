using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>Gives the target stacks of an effect. Parameters: the effect's id, stacks.</summary>
public abstract class CreateEffect : Executer
{
    protected int id => Whole(0);

    protected int Stacks(int executeTime) => executeTime * Whole(1) * (int)strengthMul * (source?.StrengthMul ?? 1);

    protected void Report(IUnit counting, PassiveActiveEffect type, int stack, ExecuteStepData step)
    {
        bool isPassive = type == PassiveActiveEffect.ActivePassive;
        counting.AddNegativeEffectOnEnemy(id, stack, type, owner == target);
        ownerEntity.TriggerPassiveCondition(PassiveConditionType.ActiveEffect, step,
            new ActiveEffectPassiveParam(ownerEntity.GetTarget(target), isPassive, id, stack));
        targetEntity.TriggerPassiveCondition(PassiveConditionType.ReceiveEffect, step, new ActiveEffectPassiveParam(TargetType.Self, isPassive, id, stack));
    }
}

public sealed class CreatePassive : CreateEffect
{
    public override void Execute(int executeTime, ExecuteStepData stepData, Vector2 position) => ownerEntity.AddJob(dataTarget.feedbackEntity,
        AsJob(step => Report(targetEntity, PassiveActiveEffect.ActivePassive, Apply(Stacks(executeTime)), step)), stepData, position);

    public override void Play(int executeTime, ExecuteStepData stepData) => ownerEntity.InsertJob(dataTarget.feedbackEntity, AsJob(step =>
    {
        int stack = Stacks(executeTime);
        Apply(stack);
        Report(ownerEntity, PassiveActiveEffect.ActivePassive, stack, step);
    }), stepData, Vector2.Zero);

    int Apply(int stack) => targetEntity.passiveManager.InitPassive(ownerEntity, id, stack, EffectSource);
}

public sealed class CreateBuff : CreateEffect
{
    public override void Execute(int executeTime, ExecuteStepData stepData, Vector2 position) => ownerEntity.AddJob(dataTarget.feedbackEntity,
        AsJob(step => Report(ownerEntity, PassiveActiveEffect.ActiveBuff, Apply(Stacks(executeTime)), step)), stepData, position);

    public override void Play(int executeTime, ExecuteStepData stepData)
    {
        int stack = Stacks(executeTime);
        ownerEntity.InsertJob(dataTarget.feedbackEntity, AsJob(step =>
        {
            Apply(stack);
            Report(ownerEntity, PassiveActiveEffect.ActiveBuff, stack, step);
        }), stepData, Vector2.Zero);
    }

    int Apply(int stack) => targetEntity.passiveManager.InitBuff(id, stack, EffectSource);
}
