namespace Mythloom.Engine;

/// <summary>The random source shared by shuffles and uniform picks. Draws are locked, because other threads use it too.</summary>
public static class Shuffler
{
    static readonly Lock Gate = new();
    static SeededRandom _source = new(Environment.TickCount + 2);

    /// <summary>A whole number from 0 up to, not including, <paramref name="to"/>.</summary>
    public static int Next(int to)
    {
        lock (Gate) return _source.Next(to);
    }

    internal static void Restart(int seed)
    {
        lock (Gate) _source = new(seed);
    }
}
