namespace Mythloom.Game.Combat;

/// <summary>
/// Health and Block in the whole numbers that the displays write. The rules keep their fractions, so the same hit can take 11 points or 12. A number that says
/// what something costs, or has cost, is the difference of the displayed numbers. One that says how strong something is only depends on its
/// <see cref="Strength"/>.
/// </summary>
public static class ShownPoints
{
    /// <summary>Covers the rounding errors of the rules, which can turn 12 into 11.99999.</summary>
    const float Tolerance = .001f;

    /// <summary>
    /// Added to a strength before its fraction is dropped. A little more than a half for the same reason, and not a round number: otherwise those errors would
    /// decide over strengths such as 1.499.
    /// </summary>
    const float Rounding = .50037f;

    public static float Of(float value) => UtilitiesFunction.CapFloor(value > 1 ? value + Tolerance : value);

    /// <summary>Whether Health is shown as full. Then it counts as full, or a fraction that nobody sees would decide.</summary>
    public static bool IsFull(float health, float most) => Of(health) >= Of(most);

    /// <summary>The strength of a hit, whatever it meets.</summary>
    public static float Strength(float value) => value < Tolerance ? 0 : Math.Max(1, MathF.Floor(value + Rounding));

    /// <summary>
    /// Block that a unit gains, or loses below 0. Most of it starts from none, so this is what the shield will show: a card that promises 3 Block
    /// must not leave a 2 there.
    /// </summary>
    public static float Block(float change) => MathF.Sign(change) * Of(MathF.Abs(change));

    public static float Gained(float before, float gain) => Of(before + gain) - Of(before);

    /// <summary>Of a loss that is greater than what is there, all counts.</summary>
    public static float Lost(float before, float loss) => Of(before) - Signed(before - loss);

    /// <summary>Like <see cref="Of"/>, but a deadly hit leaves less than 0, so that all of it counts.</summary>
    public static float Signed(float value) => value > 0 ? Of(value) : MathF.Floor(value + Tolerance);
}
