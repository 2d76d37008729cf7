namespace Mythloom.Game.Config;

public enum PointFactorType
{
    DamageDealt = 0,
    RemainingHpPercentage = 1,
    TurnLast = 2,
    CardPlayed = 3,
    HpLostPercentage = 4,
}

/// <summary>One part of a battle's score.</summary>
public readonly struct PointFactor
{
    public PointFactor(PointFactorType type, float value, float weight)
    {
        if (type > PointFactorType.HpLostPercentage) throw new ArgumentOutOfRangeException(nameof(type));
        bool isShare = type is PointFactorType.RemainingHpPercentage or PointFactorType.HpLostPercentage;
        if (isShare) value = float.IsNaN(value) ? 1 : Math.Clamp(value, 0, 1);
        Type = type;
        Value = value;
        Weight = weight;
        Point = (int)MathF.Round((isShare ? 100 : 1) * value * weight, MidpointRounding.ToEven);
    }

    public PointFactorType Type { get; }

    /// <summary>For health a share from 0 to 1.</summary>
    public float Value { get; }

    public float Weight { get; }

    public int Point { get; }
}
