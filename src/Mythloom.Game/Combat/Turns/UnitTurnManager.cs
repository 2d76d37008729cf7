using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Decides whether a unit can act in its turn.</summary>
public sealed class UnitTurnManager(IUnit owner)
{
    const int StacksToParalyze = 10;

    /// <summary>Each stack skips one turn of the unit.</summary>
    public static readonly string TIME_SKIPPER_PASSIVE_KEY = StringUtility.ToPassiveKey(PassiveBehavior.TIME_SKIPPER_ID);

    /// <summary>Called once at the start of the turn. Returns false if the turn is skipped, which uses up the stacks that cause it.</summary>
    public bool TurnPassed()
    {
        bool isSkipped = owner.GetStackPassive(TIME_SKIPPER_PASSIVE_KEY) > 0;
        if (isSkipped) Queue(() => owner.passiveManager.DeactivePassive(PassiveBehavior.TIME_SKIPPER_ID, 1));
        if (owner.GetStackBuff(StringUtility.ToBuffKey(BuffBehavior.PARALYZE_ID)) < StacksToParalyze) return !isSkipped;
        Queue(() => owner.passiveManager.DeactiveBuff(BuffBehavior.PARALYZE_ID, StacksToParalyze));
        return false;
    }

    /// <summary>Skips this many further turns of the unit.</summary>
    public void ChangeTurnCD(int amount)
    {
        int applied = owner.passiveManager.InitPassive(owner, PassiveBehavior.TIME_SKIPPER_ID, amount, EffectSource.General);
        if (applied == 0) return;
        owner.TriggerPassiveCondition(PassiveConditionType.ActiveEffect, default,
            ActiveEffectPassiveParam.Passive(owner.self, PassiveBehavior.TIME_SKIPPER_ID, applied));
        owner.TriggerPassiveCondition(PassiveConditionType.ReceiveEffect, default,
            ActiveEffectPassiveParam.Passive(TargetType.Self, PassiveBehavior.TIME_SKIPPER_ID, applied));
    }

    void Queue(Action change) => owner.AddJob("", new InvokeCallbackExecuter(_ => change(), owner, owner, 1), default, Vector2.Zero);
}
