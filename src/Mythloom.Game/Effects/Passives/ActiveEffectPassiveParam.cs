using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>Event data: a unit has given stacks of a buff or a passive.</summary>
public readonly struct ActiveEffectPassiveParam(TargetType target, bool isPassive, int effectID, int stack)
{
    /// <summary>The side that received them; always Self when a unit is told about stacks that it received.</summary>
    public readonly TargetType target = target;

    public readonly bool isPassive = isPassive;
    public readonly int effectID = effectID;

    /// <summary>The number actually added, after limits and immunities.</summary>
    public readonly int stack = stack;

    public static ActiveEffectPassiveParam Passive(TargetType target, int effectID, int stack) => new(target, true, effectID, stack);

    public static ActiveEffectPassiveParam Buff(TargetType target, int effectID, int stack) => new(target, false, effectID, stack);
}
