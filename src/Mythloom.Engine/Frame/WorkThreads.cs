using System.Collections.Concurrent;

namespace Mythloom.Engine;

/// <summary>
/// Threads of one priority for long work, kept for the next. One always waits: whoever starts a thread stands still until the system lets that one run, which
/// takes up to 30 ms on busy cores, so the frames never start one.
/// </summary>
sealed class WorkThreads
{
    readonly ConcurrentQueue<Action> _works = [];
    readonly Semaphore _wake = new(0, int.MaxValue);
    readonly int _niceness;
    int _waiting;

    /// <param name="niceness">How low their priority is.</param>
    public WorkThreads(int niceness)
    {
        _niceness = niceness;
        StartOne();
    }

    /// <param name="work">Must not throw.</param>
    public void Run(Action work)
    {
        _works.Enqueue(work);
        _wake.Release();
    }

    void StartOne()
    {
        Interlocked.Increment(ref _waiting);
        new Thread(Work) { Name = "Work", IsBackground = true }.Start();
    }

    void Work()
    {
        SystemLibraries.LowerPriority(_niceness);
        while (true)
        {
            _wake.WaitOne();
            if (Interlocked.Decrement(ref _waiting) == 0) StartOne();
            if (_works.TryDequeue(out var work)) work();
            Interlocked.Increment(ref _waiting);
        }
    }
}
