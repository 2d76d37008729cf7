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

    /// <summary>What is kept for later frames, in bytes, beside the sheet. Few frames of a battle need more.</summary>
    const long MostSpare = 3 << 20;

    /// <summary>Bytes of the sheet, which are a few of the system's large pages.</summary>
    const long SheetSize = 6 << 20;

    /// <summary>Bytes to which blocks on the sheet are rounded up, so that no two share a line of the processor's cache.</summary>
    const long Step = 64;

    /// <summary>Spare blocks by the power of two that is their size.</summary>
    static readonly Shelf[] Shelves = [.. Enumerable.Range(0, 63).Select(static _ => new Shelf())];

    static readonly Lock SheetLock = new();

    static long _spare, _takes;

    /// <summary>Blocks for a single frame lie on it one after the other, from its start again as soon as all of them are returned.</summary>
    static nint _sheet;

    static long _sheetUsed;
    static int _sheetBlocks;

    /// <summary>For what is returned before the next frame is drawn.</summary>
    public static nint TakeForFrame(long bytes)
    {
        long room = (bytes + Step - 1) / Step * Step;
        lock (SheetLock)
        {
            if (_sheet == 0) _sheet = SystemLibraries.MapMemory((nuint)SheetSize);
            if (_sheet != 0 && _sheetUsed + room <= SheetSize)
            {
                nint block = _sheet + (nint)_sheetUsed;
                _sheetUsed += room;
                _sheetBlocks++;
                return block;
            }
        }
        return Take(bytes);
    }

    public static nint Take(long bytes)
    {
        long room = RoomFor(bytes);
        if (IsOnHeap(room)) return (nint)NativeMemory.Alloc((nuint)room);
        var shelf = Shelves[BitOperations.Log2((ulong)room)];
        shelf.LastTake = Interlocked.Increment(ref _takes);
        if (shelf.Blocks.TryPop(out nint block))
        {
            Interlocked.Add(ref _spare, -room);
            return block;
        }
        return SystemLibraries.MapMemory((nuint)room) is not 0 and var pages ? pages : throw new InsufficientMemoryException($"No memory for {room} bytes.");
    }

    /// <param name="block">From <see cref="Take"/> or <see cref="TakeForFrame"/>.</param>
    /// <param name="bytes">As it was taken.</param>
    public static void Return(nint block, long bytes)
    {
        if (_sheet != 0 && block >= _sheet && block < _sheet + (nint)SheetSize)
        {
            lock (SheetLock)
                if (--_sheetBlocks == 0) _sheetUsed = 0;
            return;
        }
        long room = RoomFor(bytes);
        if (IsOnHeap(room))
        {
            NativeMemory.Free((void*)block);
            return;
        }
        Shelves[BitOperations.Log2((ulong)room)].Blocks.Push(block);
        if (Interlocked.Add(ref _spare, room) > MostSpare) ReleaseOldest();
    }

    /// <summary>Releases a block of the size that was not needed for the longest time.</summary>
    static void ReleaseOldest()
    {
        int oldest = -1;
        for (int i = 0; i < Shelves.Length; i++)
            if (!Shelves[i].Blocks.IsEmpty && (oldest < 0 || Shelves[i].LastTake < Shelves[oldest].LastTake)) oldest = i;
        if (oldest < 0 || !Shelves[oldest].Blocks.TryPop(out nint block)) return;
        Interlocked.Add(ref _spare, -1L << oldest);
        SystemLibraries.UnmapMemory(block, (nuint)1 << oldest);
    }

    static bool IsOnHeap(long room) => room < LeastPages || !SystemLibraries.CanMapMemory;

    /// <summary>In so few sizes that a picture which turns, and has another size in each frame, always finds the block of the last one.</summary>
    static long RoomFor(long bytes) => (long)BitOperations.RoundUpToPowerOf2((ulong)bytes);

    sealed class Shelf
    {
        public readonly ConcurrentStack<nint> Blocks = [];
        public long LastTake;
    }
}
