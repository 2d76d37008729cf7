using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Mythloom.Engine;

/// <summary>
/// Memory for pictures that mostly last for one frame. The next frame uses the same again, because new pages would take as long as painting on them.
/// </summary>
static unsafe class FrameMemory
{
    /// <summary>In bytes. Smaller blocks come from the heap of the C library, where large ones would leave gaps.</summary>
    const long LeastPages = 32 << 10;

    /// <summary>What is kept for later frames, in bytes.</summary>
    const long MostSpare = 12 << 20;

    static readonly ConcurrentDictionary<long, ConcurrentStack<nint>> Spare = [];

    static long _spare;

    public static nint Take(long bytes)
    {
        long room = RoomFor(bytes);
        if (IsOnHeap(room)) return (nint)NativeMemory.Alloc((nuint)room);
        if (Spare.TryGetValue(room, out var blocks) && blocks.TryPop(out nint block))
        {
            Interlocked.Add(ref _spare, -room);
            return block;
        }
        return SystemLibraries.MapMemory((nuint)room) is not 0 and var pages ? pages : throw new InsufficientMemoryException($"No memory for {room} bytes.");
    }

    /// <param name="block">From <see cref="Take"/>.</param>
    /// <param name="bytes">As it was taken.</param>
    public static void Return(nint block, long bytes)
    {
        long room = RoomFor(bytes);
        if (IsOnHeap(room)) NativeMemory.Free((void*)block);
        else if (Interlocked.Add(ref _spare, room) <= MostSpare) Spare.GetOrAdd(room, static _ => []).Push(block);
        else
        {
            Interlocked.Add(ref _spare, -room);
            SystemLibraries.UnmapMemory(block, (nuint)room);
        }
    }

    static bool IsOnHeap(long room) => room < LeastPages || !SystemLibraries.CanMapMemory;

    /// <summary>In so few sizes that a picture which turns, and has another size in each frame, always finds the block of the last one.</summary>
    static long RoomFor(long bytes) => (long)BitOperations.RoundUpToPowerOf2((ulong)bytes);
}
