using System.Numerics;

namespace Mythloom.Game.Foundation;

public static class WeightUtility
{
    public static float Sum(this IReadOnlyList<WeightElement> list)
    {
        float sum = 0;
        for (int i = 0; i < list.Count; i++) sum += list[i].weight;
        return sum;
    }

    public static double RandomRange(this SeededRandom random, double minNumber, double maxNumber) => (maxNumber - minNumber) * random.NextDouble() + minNumber;

    /// <summary>A copy that yields the same next numbers, so that a preview does not advance the original.</summary>
    public static SeededRandom CloneRandom(this SeededRandom rand) => rand.Copy();
}

/// <summary>Draws from ranges. Ends that come as a pair may stand in either order.</summary>
public static class SystemRandomExtensions
{
    public static float NextFloat(this SeededRandom random, float min, float max) => (max - min) * (float)random.NextDouble() + min;

    [UnusedByGame]
    public static float NextFloat(this SeededRandom random, Vector2 range) => random.NextFloat(Math.Min(range.X, range.Y), Math.Max(range.X, range.Y));

    /// <summary>The larger end is left out, unless both are equal.</summary>
    [UnusedByGame]
    public static int NextInt(this SeededRandom random, Int2 range) => random.Next(Math.Min(range.x, range.y), Math.Max(range.x, range.y));

    [UnusedByGame]
    public static int NextInt(this SeededRandom random, Range range)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(range.Start.Value, range.End.Value);
        return random.Next(range.Start.Value, range.End.Value);
    }
}
