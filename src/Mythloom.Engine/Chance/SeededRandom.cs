using System.Numerics;

namespace Mythloom.Engine;

/// <summary>
/// A generator that gives the same numbers for the same seed for ever, since seeds are saved. Every draw takes exactly one step,
/// also when only one result is possible; the state can be copied and put back. The algorithm (PCG32) must never change.
/// </summary>
public sealed class SeededRandom
{
    const ulong Multiplier = 6364136223846793005;
    const ulong Increment = 1442695040888963407;

    public SeededRandom(int seed)
    {
        State = unchecked((uint)seed + Increment);
        Step();
    }

    SeededRandom(ulong state) => State = state;

    public ulong State { get; set; }

    public SeededRandom Copy() => new(State);

    /// <summary>
    /// A whole number from <paramref name="from"/> up to, not including, <paramref name="to"/>; <paramref name="from"/> itself when nothing lies
    /// between.
    /// </summary>
    public int Next(int from, int to)
    {
        uint step = Step();
        if (to <= from) return from;
        ulong span = (ulong)((long)to - from);
        return (int)(from + (long)(step * span >> 32));
    }

    public int Next(int to) => Next(0, to);

    /// <summary>In [0, 1).</summary>
    public double NextDouble() => Step() / 4294967296.0;

    /// <summary>In [0, 1], both ends included.</summary>
    public float NextSingle() => (Step() >> 8) / 16777215f;

    public Vector2 InsideUnitCircle()
    {
        float angle = NextSingle() * MathF.Tau;
        float radius = MathF.Sqrt(NextSingle());
        return new(MathF.Cos(angle) * radius, MathF.Sin(angle) * radius);
    }

    uint Step()
    {
        ulong old = State;
        State = unchecked(old * Multiplier + Increment);
        uint mixed = (uint)((old >> 18 ^ old) >> 27);
        return uint.RotateRight(mixed, (int)(old >> 59));
    }
}
