using System.Diagnostics;

namespace Mythloom.Engine;

/// <summary>
/// Shares the cores between the frames and all long work beside them: painting artworks, rendering sounds, compiling. Priorities alone don't suffice: the
/// system lets each thread finish its slice of time first, and on two cores a frame has none to lose. So this work asks between its steps whether it may go on.
/// </summary>
public static class SpareCores
{
    /// <summary>
    /// So many threads work at the same time. The other cores are for the frames, and for the runtime's own threads, whose locks they wait for. What a frame
    /// lacks is painted in any case.
    /// </summary>
    static readonly int Most = Math.Max(1, Environment.ProcessorCount / 2);

    /// <summary>What the player waits for goes on after so much time: on a busy machine, there is hardly a moment between two frames.</summary>
    static readonly TimeSpan LongestPause = TimeSpan.FromMilliseconds(25);

    static readonly WorkThreads Usual = new(niceness: 5), LowPriority = new(niceness: 10);

    /// <summary>Asked only during a pause: every call of the system's locks holds up the frame that uses them too.</summary>
    static readonly ManualResetEvent MayGoOn = new(true);

    /// <summary>Whether this thread is one of them, and whether it only works while there is a core for it.</summary>
    [ThreadStatic] static bool _isWorker, _isPatient;

    /// <summary>Whether this thread paints what frames lack.</summary>
    [ThreadStatic] static bool _isHurried;

    /// <summary>The time at which this thread last left its core to the frames.</summary>
    [ThreadStatic] static long _madeWay;

    static long _frameWakes;
    static bool _arePaused;

    /// <summary>The number of threads that are working, and of the hurried ones among them.</summary>
    static int _atWork, _hurriedAtWork;

    /// <summary>Whether there are so few that the frames need all of them.</summary>
    internal static bool AreFew { get; } = Environment.ProcessorCount < 4;

    /// <summary>
    /// Set while the processor paints and shows a frame, which needs all cores: nobody begins anything else then, or another stroke or note. When it ends, each
    /// may do at least one.
    /// </summary>
    internal static bool ArePaused
    {
        get => Volatile.Read(ref _arePaused);
        set
        {
            Volatile.Write(ref _arePaused, value);
            if (value) MayGoOn.Reset();
            else MayGoOn.Set();
        }
    }

    /// <summary>Whether this thread is one of those that work beside the frames.</summary>
    internal static bool IsWorker => _isWorker;

    static int Allowed => AreFew && Stopwatch.GetTimestamp() < Volatile.Read(ref _frameWakes) ? Environment.ProcessorCount : Most;

    /// <summary>Runs something beside the frames. Its long parts are given to <see cref="Work"/>.</summary>
    /// <param name="name">For the log.</param>
    /// <param name="action">What to run.</param>
    /// <param name="isLowPriority">Whether other such work goes first.</param>
    /// <param name="isPatient">Whether it only works while there is a core for it.</param>
    /// <returns>Completes when it has run, also if it failed, which is logged.</returns>
    public static Task Run(string name, Action action, bool isLowPriority = false, bool isPatient = false)
    {
        TaskCompletionSource done = new();
        (isLowPriority ? LowPriority : Usual).Run(() =>
        {
            (_isWorker, _isPatient) = (true, isPatient);
            Log.CallSafely(static action => action(), action, name);
            done.SetResult();
        });
        return done.Task;
    }

    /// <summary>Runs a new task beside the frames. Threads of the pool would take the cores from them.</summary>
    public static void Run(Task task) => Usual.Run(() =>
    {
        (_isWorker, _isPatient) = (true, false);
        task.RunSynchronously(TaskScheduler.Default);
    });

    /// <summary>Does long work, which should call <see cref="StandBack"/> about every millisecond, and must not wait for other threads.</summary>
    public static void Work(Action work)
    {
        TakeCore();
        try
        {
            work();
        }
        finally
        {
            LeaveCore();
        }
    }

    /// <summary>Called between two steps of long work. A thread that does not belong to these goes on at once.</summary>
    public static void StandBack()
    {
        if (!_isWorker) return;
        AwaitFrame();
        if ((_isPatient ? Volatile.Read(ref _atWork) : _isHurried ? Volatile.Read(ref _hurriedAtWork) : 0) <= Allowed) return;
        LeaveCore();
        TakeCore();
    }

    /// <summary>
    /// Does something under a lock, without standing back: other threads may keep their cores while they wait for the lock, and each side would wait for the
    /// other for ever.
    /// </summary>
    internal static T WithoutPause<T>(Func<T> work)
    {
        bool wasWorker = _isWorker;
        _isWorker = false;
        try
        {
            return work();
        }
        finally
        {
            _isWorker = wasWorker;
        }
    }

    /// <summary>Makes this thread one of them. If it is not patient, it only waits for others that are not either.</summary>
    internal static void Join(int niceness, bool isPatient)
    {
        (_isWorker, _isPatient, _isHurried) = (true, isPatient, !isPatient);
        if (niceness > 0) SystemLibraries.LowerPriority(niceness);
    }

    /// <summary>Called before the frames' thread sleeps, and with no time if it wakes earlier.</summary>
    internal static void LendCore(TimeSpan time) => Volatile.Write(ref _frameWakes, Stopwatch.GetTimestamp() + (long)(time.TotalSeconds * Stopwatch.Frequency));

    internal static void AwaitFrame()
    {
        if (!_isWorker) return;
        if (AreFew) MakeWay();
        if (ArePaused) MayGoOn.WaitOne(_isPatient ? Timeout.InfiniteTimeSpan : LongestPause);
    }

    /// <summary>Leaves the core once when the frames' thread wakes. Otherwise the system would let this one go on for some milliseconds.</summary>
    static void MakeWay()
    {
        long wakes = Volatile.Read(ref _frameWakes);
        if (wakes == _madeWay || Stopwatch.GetTimestamp() < wakes) return;
        _madeWay = wakes;
        Thread.Sleep(1);
    }

    static void TakeCore()
    {
        while (true)
        {
            int all = Interlocked.Increment(ref _atWork), hurried = _isHurried ? Interlocked.Increment(ref _hurriedAtWork) : 0;
            if ((_isPatient ? all : hurried) <= Allowed) return;
            LeaveCore();
            Thread.Sleep(1);
        }
    }

    static void LeaveCore()
    {
        Interlocked.Decrement(ref _atWork);
        if (_isHurried) Interlocked.Decrement(ref _hurriedAtWork);
    }
}
