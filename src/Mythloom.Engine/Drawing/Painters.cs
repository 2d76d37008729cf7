using System.Collections.Concurrent;

namespace Mythloom.Engine;

/// <summary>
/// Threads that paint artworks in the order of the requests. They are separate from the thread pool, so that a frame never has to wait behind a picture.
/// </summary>
sealed class Painters
{
    readonly ConcurrentQueue<IPainting> _urgent = [], _waiting = [];

    /// <summary>Unlike a slim one, it does not yield the core before it sleeps, after which Linux would let other threads go first.</summary>
    readonly Semaphore _count = new(0, int.MaxValue);

    /// <param name="niceness">How low their priority is: without a graphics card, the frames need all cores.</param>
    Painters(int count, int niceness)
    {
        for (int i = 0; i < Math.Max(1, count); i++) new Thread(() => Work(niceness)) { Name = "Painter", IsBackground = true }.Start();
    }

    /// <summary>
    /// For what the current frame needs, and then for figures that it already lacks but does not wait for. With a low priority they would leave the screen
    /// incomplete on a busy machine.
    /// </summary>
    public static Painters Hurried { get; } = new(Environment.ProcessorCount / 2, niceness: 0);

    /// <summary>For what will be visible soon, or may come late.</summary>
    public static Painters Ahead { get; } = new(Environment.ProcessorCount - 1, niceness: 5);

    /// <summary>For pictures that have a substitute until they are ready.</summary>
    public static Painters LowPriority { get; } = new(Environment.ProcessorCount / 4, niceness: 10);

    /// <summary>
    /// Reset while the processor paints a frame, which needs all cores: no painter begins another picture then. When it is set, each may begin at least one.
    /// </summary>
    public static ManualResetEvent MayBegin { get; } = new(true);

    /// <param name="isUrgent">Moves it ahead of all that are not.</param>
    public void Add(IPainting work, bool isUrgent = false)
    {
        (isUrgent ? _urgent : _waiting).Enqueue(work);
        _count.Release();
    }

    void Work(int niceness)
    {
        if (niceness > 0) SystemLibraries.LowerPriority(niceness);
        while (true)
        {
            _count.WaitOne();
            MayBegin.WaitOne();
            if (_urgent.TryDequeue(out var work) || _waiting.TryDequeue(out work)) work.Paint();
        }
    }
}
