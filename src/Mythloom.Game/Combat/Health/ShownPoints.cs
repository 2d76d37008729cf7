namespace Mythloom.Game.Combat;

/// <summary>
/// Health and Block in the whole numbers that the displays write. The rules keep their fractions, so the same hit can take 11 points or 12. Every number
/// that announces or reports a change is the difference of the displayed numbers.
/// </summary>
public static class ShownPoints
{
    /// <summary>Covers the rounding errors of the rules, which can turn 12 into 11.99999.</summary>
    const float Tolerance = .001f;

    public static float Of(float value) => UtilitiesFunction.CapFloor(value > 1 ? value + Tolerance : value);

    public static float Gained(float before, float gain) => Of(before + gain) - Of(before);

    /// <summary>Of a loss that is greater than what is there, all counts.</summary>
    public static float Lost(float before, float loss) => Of(before) - Signed(before - loss);

    /// <summary>Like <see cref="Of"/>, but a deadly hit leaves less than 0, so that all of it counts.</summary>
    public static float Signed(float value) => value > 0 ? Of(value) : MathF.Floor(value + Tolerance);
}
