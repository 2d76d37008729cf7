using System.Runtime.InteropServices;

namespace Mythloom.Engine;

/// <summary>Unique ids, and random keys to shuffle a list with.</summary>
public static class RandomId
{
    static readonly Lock Gate = new();
    static SeededRandom? _source;

    public static Guid Next()
    {
        lock (Gate) return _source is { } source ? Next(source) : Guid.NewGuid();
    }

    /// <summary>Makes all further ids depend on the seed, so that a failure can be reproduced.</summary>
    internal static void Restart(int seed)
    {
        lock (Gate) _source = new(seed);
    }

    static Guid Next(SeededRandom source)
    {
        Span<byte> bytes = stackalloc byte[16];
        foreach (ref int part in MemoryMarshal.Cast<byte, int>(bytes)) part = source.Next(int.MinValue, int.MaxValue);
        bytes[7] = (byte)(bytes[7] & 0x0f | 0x40);
        bytes[8] = (byte)(bytes[8] & 0x3f | 0x80);
        return new(bytes);
    }
}
