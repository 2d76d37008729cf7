using System.Numerics;

namespace Mythloom.Spare;

/// <summary>Functions that tell whether a point is land, for islands with other outlines than the game's.</summary>
public static class IslandShape
{
    public static float ISLAND_FACTOR { get; set; } = 1.07f;

    public static float PERLIN_CHECK_VALUE { get; set; } = .3f;

    /// <summary>Overlapping sine waves around 0,0, with one bay.</summary>
    public static Func<Vector2, bool> makeRadial(SeededRandom random)
    {
        int bumps = random.Next(1, 6);
        float startAngle = random.NextSingle() * MathF.Tau, dipAngle = random.NextSingle() * MathF.Tau, dipWidth = random.NextSingle() * .5f + .2f;
        return point =>
        {
            float angle = MathF.Atan2(point.Y, point.X), length = .5f * (Math.Max(Math.Abs(point.X), Math.Abs(point.Y)) + point.Length());
            float inner = .5f + .4f * MathF.Sin(startAngle + bumps * angle + MathF.Cos((bumps + 3) * angle));
            float outer = .7f - .2f * MathF.Sin(startAngle + bumps * angle - MathF.Sin((bumps + 2) * angle));
            if (Math.Abs(MathF.IEEERemainder(angle - dipAngle, MathF.Tau)) < dipWidth) inner = outer = .2f;
            return length < inner || length > inner * ISLAND_FACTOR && length < outer;
        };
    }

    /// <summary>Noise in a square of 50 units.</summary>
    public static Func<Vector2, bool> makePerlin(SeededRandom random)
    {
        int offset = random.Next(100000);
        return point => RisesAbove(PERLIN_CHECK_VALUE, point / 25 - Vector2.One, offset);
    }

    public static Func<Vector2, bool> makeSquare() => static _ => true;

    public static bool IsPointInsideShape(Vector2 point, Vector2 mapSize, SeededRandom random) =>
        RisesAbove(.3f, point / mapSize * 2 - Vector2.One, random.NextSingle() * 10000 + 10);

    static bool RisesAbove(float threshold, Vector2 point, float offset) =>
        BetterPerlinNoise.SamplePoint(2 * point.X + offset, 2 * point.Y + offset, 2, .5f, 2) > threshold + threshold * point.LengthSquared();
}
