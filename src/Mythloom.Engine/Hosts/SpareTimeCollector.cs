namespace Mythloom.Engine;

/// <summary>Collects young garbage between frames that have little to do. Otherwise the runtime collects in the busiest ones, since those allocate most.</summary>
sealed class SpareTimeCollector
{
    /// <summary>In bytes: half of what the runtime allows before it collects by itself.</summary>
    const long Due = 3 << 20;

    /// <summary>After a longer frame, a collection could delay the next one.</summary>
    static readonly TimeSpan LongestFrame = TimeSpan.FromMilliseconds(7);

    long _allocated;
    int _collections;

    public void CollectAfter(TimeSpan frame)
    {
        if (frame > LongestFrame) return;
        long allocated = GC.GetTotalAllocatedBytes();
        int collections = GC.CollectionCount(0);
        if (collections == _collections && allocated - _allocated < Due) return;
        if (collections == _collections) GC.Collect(0, GCCollectionMode.Forced, blocking: true);
        (_allocated, _collections) = (allocated, GC.CollectionCount(0));
    }
}
