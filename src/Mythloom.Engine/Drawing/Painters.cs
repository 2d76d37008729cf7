using System.Collections.Concurrent;

namespace Mythloom.Engine;

/// <summary>
/// Threads that paint artworks in the order of the requests. They are separate from the thread pool, so that a frame never has to wait behind a picture.
/// </summary>
sealed class Painters
{
    /// <summary>Asked only during a pause: every call of the system's locks holds up the frame that uses them too.</summary>
    static readonly ManualResetEvent MayBegin = new(true);

    /// <summary>
    /// So many paint at the same time. The other cores are for the frames, and for the runtime's own threads, whose locks they wait for. What a frame lacks is
    /// painted in any case.
    /// </summary>
    static readonly int Most = Math.Max(1, Environment.ProcessorCount / 2);

    /// <summary>Whether this thread only paints while there is a core for it.</summary>
    [ThreadStatic] static bool _isPatient;

    static bool _arePaused;

    /// <summary>The number of threads that are painting.</summary>
    static int _atWork;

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
    public static Painters Hurried { get; } = new(Environment.ProcessorCount / 2, niceness: 0);

    /// <summary>For what will be visible soon, or may come late.</summary>
    public static Painters Ahead { get; } = new(Most, niceness: 5);

    /// <summary>For pictures that have a substitute until they are ready.</summary>
    public static Painters LowPriority { get; } = new(Environment.ProcessorCount / 4, niceness: 10);

    /// <summary>
    /// Set while the processor paints and shows a frame, which needs all cores: no painter begins another picture then, or, if its priority is low, another
    /// stroke. When it ends, each may begin at least one.
    /// </summary>
    public static bool ArePaused
    {
        get => Volatile.Read(ref _arePaused);
        set
        {
            Volatile.Write(ref _arePaused, value);
            if (value) MayBegin.Reset();
            else MayBegin.Set();
        }
    }

    /// <summary>Called before each stroke of an artwork. A thread of low priority waits during a pause, or if others need its core.</summary>
    public static void StandBack()
    {
        if (!_isPatient || !ArtworkImage.IsPainting) return;
        if (ArePaused) MayBegin.WaitOne();
        if (Volatile.Read(ref _atWork) <= Most) return;
        Interlocked.Decrement(ref _atWork);
        TakeCore();
    }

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

    static void TakeCore()
    {
        while (Interlocked.Increment(ref _atWork) > Most && _isPatient)
        {
            Interlocked.Decrement(ref _atWork);
            Thread.Sleep(1);
        }
    }

    void Work(int niceness)
    {
        _isPatient = niceness > 0;
        if (_isPatient) SystemLibraries.LowerPriority(niceness);
        while (true)
        {
            if (ArePaused) MayBegin.WaitOne();
            if (_urgent.TryDequeue(out var work) || _waiting.TryDequeue(out work))
            {
                TakeCore();
                Log.CallSafely(static work => work.Paint(), work);
                Interlocked.Decrement(ref _atWork);
                continue;
            }
            Interlocked.Increment(ref _sleepers);
            // A picture that came in between has woken nobody.
            bool isEmpty = _urgent.IsEmpty && _waiting.IsEmpty;
            if (isEmpty || !TakeSleeper()) _wake.WaitOne();
        }
    }
}
