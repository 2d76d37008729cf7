using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>A modifier of a <see cref="CharacterStat"/>. Its owner reduces the remaining duration at the moment given by its life time type.</summary>
public class StatModifier
{
    readonly float value;
    readonly StatModType type;
    readonly StatModLifeTimeType lifeTimeType;
    readonly int stack;
    readonly string? key;
    readonly Action? onUpdateLifeTime;

    public StatModifier() { }

    [UnusedByGame]
    public StatModifier(float value, StatModType type) : this(value, type, 1, StatModLifeTimeType.UseTime) { }

    [UnusedByGame]
    public StatModifier(float value, StatModType type, int stack) : this(value, type, stack, StatModLifeTimeType.UseTime) { }

    [UnusedByGame]
    public StatModifier(float value, StatModType type, StatModLifeTimeType lifeTimeType) : this(value, type, 1, lifeTimeType) { }

    public StatModifier(float value, StatModType type, int stack, StatModLifeTimeType lifeTimeType) : this(value, type, stack, lifeTimeType, null, null) { }

    public StatModifier(float value, StatModType type, int stack, StatModLifeTimeType lifeTimeType, string? key, Action? onUpdate)
    {
        this.value = value;
        this.type = type;
        this.stack = stack;
        this.lifeTimeType = lifeTimeType;
        this.key = key;
        onUpdateLifeTime = onUpdate;
    }

    public float Value => value;

    public StatModType Type => type;

    public StatModLifeTimeType LifeTimeType => lifeTimeType;

    /// <summary>Stacks of the effect that owns the modifier. They do not influence the stat.</summary>
    public int Stack => stack;

    /// <summary>Used to replace and remove the modifier.</summary>
    public string? Key => key;

    public void UpdateLifeTime() => onUpdateLifeTime?.Invoke();
}
