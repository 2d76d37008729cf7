using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>A unit has given somebody stacks of a buff or a passive.</summary>
public readonly struct ActiveEffectPassiveParam(TargetType target, bool isPassive, int effectID, int stack)
{
    /// <summary>The side that got them; for those who hear of what they got themselves, always Self.</summary>
    public readonly TargetType target = target;

    public readonly bool isPassive = isPassive;
    public readonly int effectID = effectID;

    /// <summary>As many as really arrived.</summary>
    public readonly int stack = stack;

    public static ActiveEffectPassiveParam Passive(TargetType target, int effectID, int stack) => new(target, true, effectID, stack);

    public static ActiveEffectPassiveParam Buff(TargetType target, int effectID, int stack) => new(target, false, effectID, stack);
}
