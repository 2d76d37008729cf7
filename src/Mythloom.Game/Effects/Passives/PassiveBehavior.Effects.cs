using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

// Helpers with which passives run their effects.
public partial class PassiveBehavior
{
    protected IUnit Opponent => parent.GetUnitTarget(TargetType.Enemy);

    protected float Number(int index, float missing = 0) => index < dataConfig.strength.Count ? dataConfig.strength[index] : missing;

    protected int Whole(int index, int missing = 0) => (int)Number(index, missing);

    /// <summary>Adds a job to the queue, shown with the passive's feedback.</summary>
    protected void Queue(ExecuteStepData stepData, Action<ExecuteStepData> act) => Queue(stepData, act, dataConfig.triggerFeedback, parent, parent);

    protected void Queue(ExecuteStepData stepData, Action<ExecuteStepData> act, string feedback, IUnit actor, IUnit target) =>
        parent.AddJob(feedback, new InvokeCallbackExecuter(act, actor, target, 1), stepData, Vector2.Zero);

    /// <summary>Runs every effect of the record whose condition holds.</summary>
    /// <param name="times">Multiplies the number of runs that the record gives.</param>
    /// <param name="isLeftOut">Chooses effects that don't run this time.</param>
    protected void RunEffects(ExecuteStepData stepData, int times, float strength, Predicate<PassiveActiveEffectData>? isLeftOut = null)
    {
        var sources = Sources;
        stepData.idSourcePassive = id;
        ForEachEffect(parent, (effect, index) =>
        {
            if (isLeftOut?.Invoke(effect) == true) return;
            stepData.miniStep = (byte)index;
            parent.OnActiveEffect(effect.Times(effect.ExecuteTime * times), stepData, sources, strength);
        });
    }

    /// <summary>Runs every effect of the record without checking conditions.</summary>
    protected void RunAllEffects(ExecuteStepData stepData, float strength)
    {
        stepData.idSourcePassive = id;
        for (int i = 0; i < dataConfig.activeEffectData.Count; i++)
        {
            stepData.miniStep = (byte)i;
            parent.OnActiveEffect(dataConfig.activeEffectData[i], stepData, Sources, strength);
        }
    }

    /// <summary>Calls <paramref name="run"/> for effects whose condition holds.</summary>
    /// <param name="unit">The unit whose point of view the conditions take.</param>
    protected void ForEachEffect(IUnit unit, Action<PassiveActiveEffectData, int> run)
    {
        EffectConditions conditions = new(unit);
        for (int i = 0; i < dataConfig.activeEffectData.Count; i++)
        {
            var effect = dataConfig.activeEffectData[i];
            if (conditions.Holds(effect.activeCondition)) run(effect, i);
        }
    }

    /// <summary>Deals damage to the unit that has the passive.</summary>
    protected void HurtOwner(DamageTable hit, ExecuteStepData stepData) => Hurt(parent, hit, stepData);

    protected void Hurt(IUnit unit, DamageTable hit, ExecuteStepData stepData)
    {
        stepData.idSourcePassive = id;
        unit.OnDamaged(unit.inputDamageManager.ActiveInputDamageModifier(hit, stepData), hit.owner, stepData);
    }
}

static class PassiveActiveEffects
{
    /// <summary>The same effect with another number of runs and without its condition, which was checked already.</summary>
    public static PassiveActiveEffectData Times(this PassiveActiveEffectData effect, float times) =>
        effect.executeTime == times && effect.activeCondition == 0 ? effect : new(effect, times);
}
