namespace Mythloom.Engine;

/// <summary>
/// The global random source of the rules. Pictures, particles and shakes draw from <see cref="Looks"/> instead, so that they never change a later roll.
/// </summary>
public static class Chance
{
    static SeededRandom _source = new(Environment.TickCount);

    /// <summary>For visual effects only, so that they never influence the rules.</summary>
    public static SeededRandom Looks { get; private set; } = new(Environment.TickCount + 1);

    /// <summary>The state of the generator, to restore it after code that used a seed of its own.</summary>
    [UnusedByGame]
    public static ulong State { get => _source.State; set => _source.State = value; }

    public static void Seed(int seed) => _source = new(seed);

    /// <summary>Both ends included.</summary>
    public static float Range(float from, float to) => from + (to - from) * _source.NextSingle();

    /// <summary>The upper end is not included.</summary>
    public static int Range(int from, int to) => _source.Next(from, to);

    /// <summary>In [0, 1], both ends included.</summary>
    public static float Value => _source.NextSingle();

    /// <summary>Restarts every random source of the process from one seed, so that a failure can be reproduced.</summary>
    internal static void Restart(int seed)
    {
        Seed(seed);
        Looks = new(seed + 1);
        Shuffler.Restart(seed + 2);
        RandomId.Restart(seed + 3);
    }
}
