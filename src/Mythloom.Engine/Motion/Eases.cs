namespace Mythloom.Engine;

/// <summary>The progress of a motion at a fraction of its time.</summary>
public delegate float Ease(float time);

/// <summary>Common easing functions. An authored <see cref="Curve"/> serves as well.</summary>
public static class Eases
{
    public static readonly Ease Linear = time => time;
    public static readonly Ease InSine = time => 1 - MathF.Cos(time * MathF.PI / 2), OutSine = Mirrored(InSine), InOutSine = Both(InSine);
    public static readonly Ease InQuad = Power(2), OutQuad = Mirrored(InQuad), InOutQuad = Both(InQuad);
    public static readonly Ease InCubic = Power(3), OutCubic = Mirrored(InCubic), InOutCubic = Both(InCubic);
    public static readonly Ease InQuart = Power(4), OutQuart = Mirrored(InQuart), InOutQuart = Both(InQuart);
    public static readonly Ease InQuint = Power(5), OutQuint = Mirrored(InQuint), InOutQuint = Both(InQuint);
    public static readonly Ease InExpo = time => time == 0 ? 0 : MathF.Pow(2, 10 * (time - 1)), OutExpo = Mirrored(InExpo), InOutExpo = Both(InExpo);
    public static readonly Ease InCirc = time => 1 - MathF.Sqrt(1 - time * time), OutCirc = Mirrored(InCirc), InOutCirc = Both(InCirc);
    public static readonly Ease InBack = Back(1.70158f), OutBack = Mirrored(InBack), InOutBack = Both(InBack);
    public static readonly Ease InElastic = Elastic(.3f), OutElastic = Mirrored(InElastic), InOutElastic = Both(InElastic);

    /// <summary>Oscillates around the goal and settles on it.</summary>
    public static readonly Ease Spring = time => 1 - MathF.Exp(-6 * time) * MathF.Cos(2.5f * MathF.Tau * time) * (1 - time);

    /// <summary>Pulls back by this much before it moves; mirrored, it overshoots.</summary>
    public static Ease Back(float reach) => time => time * time * ((reach + 1) * time - reach);

    /// <summary>Oscillates with growing amplitude; one swing takes this fraction of the time.</summary>
    public static Ease Elastic(float period) =>
        time => time is 0 or 1 ? time : -MathF.Pow(2, 10 * (time - 1)) * MathF.Sin((time - 1 - period / 4) * MathF.Tau / period);

    /// <summary>The same ease in reverse.</summary>
    public static Ease Mirrored(Ease ease) => time => 1 - ease(1 - time);

    /// <summary>The ease up to the middle, then mirrored.</summary>
    public static Ease Both(Ease ease) => time => time < .5f ? ease(time * 2) / 2 : 1 - ease(2 - time * 2) / 2;

    static Ease Power(int exponent) => time => MathF.Pow(time, exponent);
}
