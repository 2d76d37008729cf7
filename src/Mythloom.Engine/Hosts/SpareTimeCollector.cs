namespace Mythloom.Engine;

/// <summary>
/// Collects young garbage between frames that have little to do. Otherwise the runtime collects in the busiest ones, since those allocate most. What has become
/// old before it was released is collected by another thread.
/// </summary>
sealed class SpareTimeCollector
{
    /// <summary>In bytes: half of what the runtime allows before it collects by itself, and three quarters, after which a busier frame has to do.</summary>
    const long Due = 3 << 20, Overdue = 9 << 19;

    /// <summary>In bytes: half of the old garbage that the runtime would keep.</summary>
    const long MostOld = 8 << 20;

    /// <summary>In bytes: what the game needs once all its screens exist. Until then, memory grows without any garbage.</summary>
    const long Needed = 20 << 20;

    /// <summary>After a longer frame, a collection would delay the next one, or do so visibly.</summary>
    static readonly TimeSpan LongestFrame = TimeSpan.FromMilliseconds(7), LongestFrameIfOverdue = TimeSpan.FromMilliseconds(15);

    long _allocated, _leastSize = long.MaxValue;
    int _collections;

    public void CollectAfter(TimeSpan frame)
    {
        // In a long battle, no frame may have time to spare: the runtime collects young garbage by itself then, but would let the old pile up.
        if (GC.CollectionCount(0) == _collections)
        {
            long garbage = GC.GetTotalAllocatedBytes() - _allocated;
            if (garbage < Due || frame > (garbage < Overdue ? LongestFrame : LongestFrameIfOverdue)) return;
            GC.Collect(0, GCCollectionMode.Forced, blocking: true);
        }
        (_allocated, _collections) = (GC.GetTotalAllocatedBytes(), GC.CollectionCount(0));
        long size = GC.GetTotalMemory(forceFullCollection: false);
        _leastSize = Math.Min(_leastSize, size);
        if (size <= Math.Max(_leastSize, Needed) + MostOld) return;
        _leastSize = size;
        Task.Run(Window.ReleaseMemory);
    }
}
