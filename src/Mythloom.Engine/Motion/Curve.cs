namespace Mythloom.Engine;

/// <summary>An authored curve through keys, flat outside of them. Its <see cref="At"/> serves as an <see cref="Ease"/> as well.</summary>
public sealed class Curve(params Curve.Key[] keys)
{
    /// <summary>A point of the curve and how steeply it is reached and left.</summary>
    public readonly record struct Key(float Time, float Value, float Arriving = 0, float Leaving = 0);

    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
            if (time < keys[i].Time)
                return Between(keys[i - 1], keys[i], time);
        return keys[^1].Value;
    }

    static float Between(Key from, Key to, float time)
    {
        float span = to.Time - from.Time, t = (time - from.Time) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * span * from.Leaving
            + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * span * to.Arriving;
    }
}
