namespace Mythloom.Game.Config;

/// <summary>Whether an effect counts as harm or help when its stacks are worked out.</summary>
public enum EffectSide
{
    Negative = -1,
    Neutral = 0,
    Positive = 1,
}
