namespace Mythloom.Engine;

/// <summary>
/// Does the steps of a frame's painting on all cores. These are threads of their own, because a frame would have to wait for those of the thread pool while
/// they load something. They sleep without yielding the core first: Linux would then let the painters of artworks go before them, and before the frame.
/// </summary>
sealed class BandPainters : IDisposable
{
    readonly Semaphore _work = new(0, int.MaxValue);
    readonly AutoResetEvent _finished = new(false);

    /// <summary>The system's numbers of the threads that help.</summary>
    readonly int[] _helpers = new int[Environment.ProcessorCount - 1];

    volatile SharedWork? _shared;

    /// <summary>The one that the helpers leave out; -1 if a helper does not know it yet.</summary>
    volatile int _core = -1;

    public BandPainters()
    {
        for (int i = 0; i < _helpers.Length; i++)
        {
            int number = i;
            new Thread(() => Help(number)) { Name = "Bands", IsBackground = true }.Start();
        }
    }

    /// <summary>Returns when all steps are done. The calling thread works too.</summary>
    public void Share(int count, Action<int> step)
    {
        SharedWork all = new(count, step, _finished);
        _shared = all;
        LeaveCore();
        if (_helpers.Length > 0) _work.Release(_helpers.Length);
        all.Paint();
        _finished.WaitOne();
    }

    /// <summary>Ends the threads.</summary>
    public void Dispose()
    {
        _shared = null;
        if (_helpers.Length > 0) _work.Release(_helpers.Length);
    }

    /// <summary>Keeps the helpers from the core of the calling thread. Linux may wake one there, and let both share it while another core is free.</summary>
    void LeaveCore()
    {
        int core = Thread.GetCurrentProcessorId();
        if (core == _core) return;
        _core = core;
        foreach (int helper in _helpers) SystemLibraries.KeepFrom(core, helper);
    }

    void Help(int number)
    {
        _helpers[number] = SystemLibraries.ThreadNumber();
        _core = -1;
        while (true)
        {
            _work.WaitOne();
            if (_shared is not { } work) return;
            work.Paint();
        }
    }
}
