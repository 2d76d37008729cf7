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
    public static float Lost(float before, float loss) => loss <= before ? Of(before) - Of(before - loss) : Math.Max(Of(before), Of(loss));
}
