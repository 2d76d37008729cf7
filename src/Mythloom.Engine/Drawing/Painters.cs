using System.Collections.Concurrent;

namespace Mythloom.Engine;

/// <summary>
/// Threads that paint artworks in the order of the requests. They are separate from the thread pool, so that a frame never has to wait behind a picture.
/// </summary>
sealed class Painters
{
    readonly ConcurrentQueue<IPainting> _urgent = [], _waiting = [];

    /// <summary>Unlike a slim one, it does not yield the core before it sleeps, after which Linux would let other threads go first.</summary>
    readonly Semaphore _wake = new(0, int.MaxValue);

    /// <summary>Those that nobody has woken yet.</summary>
    int _sleepers;

    /// <param name="niceness">How low their priority is: without a graphics card, the frames need all cores.</param>
    Painters(int count, int niceness)
    {
        for (int i = 0; i < Math.Max(1, count); i++) new Thread(() => Work(niceness)) { Name = "Painter", IsBackground = true }.Start();
    }

    /// <summary>
    /// For what the current frame needs, and then for figures that it already lacks but does not wait for. With a low priority they would leave the screen
    /// incomplete on a busy machine.
    /// </summary>
    public static Painters Hurried { get; } = new(Math.Max(2, Environment.ProcessorCount / 2), niceness: 0);

    /// <summary>For what will be visible soon, or may come late.</summary>
    public static Painters Ahead { get; } = new(Environment.ProcessorCount / 2, niceness: 5);

    /// <summary>For pictures that have a substitute until they are ready.</summary>
    public static Painters LowPriority { get; } = new(Environment.ProcessorCount / 4, niceness: 10);

    /// <param name="isUrgent">Moves it ahead of all that are not.</param>
    public void Add(IPainting work, bool isUrgent = false)
    {
        (isUrgent ? _urgent : _waiting).Enqueue(work);
        // Waking a thread costs the frame more than all the rest, and a new screen has a hundred pictures.
        if (TakeSleeper()) _wake.Release();
    }

    /// <summary>False if all are awake. They don't sleep before nothing is left.</summary>
    bool TakeSleeper()
    {
        Interlocked.MemoryBarrier();
        for (int known = _sleepers; known > 0; known = _sleepers)
            if (Interlocked.CompareExchange(ref _sleepers, known - 1, known) == known) return true;
        return false;
    }

    void Work(int niceness)
    {
        SpareCores.Join(niceness, isPatient: niceness > 0);
        while (true)
        {
            SpareCores.AwaitFrame();
            if (_urgent.TryDequeue(out var work) || _waiting.TryDequeue(out work))
            {
                Log.CallSafely(static work => SpareCores.Work(work.Paint), work);
                continue;
            }
            Interlocked.Increment(ref _sleepers);
            // A picture that came in between has woken nobody.
            bool isEmpty = _urgent.IsEmpty && _waiting.IsEmpty;
            if (isEmpty || !TakeSleeper()) _wake.WaitOne();
        }
    }
}
