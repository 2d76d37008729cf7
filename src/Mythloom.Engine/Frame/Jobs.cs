namespace Mythloom.Engine;

/// <summary>
/// Runs heavy work on other threads. Results are returned as tasks; if several are ready in one frame, in the order in which they were started.
/// </summary>
public static class Jobs
{
    static readonly FrameList<Job> Running = new();
    static readonly Func<Job, bool> Deliver = static job => !job.TryDeliver();

    public static Task<T> Run<T>(Func<T> work)
    {
        var job = new Job<T>(work);
        Running.Add(job);
        return job.Result;
    }

    public static Task Run(Action work) => Run(() =>
    {
        work();
        return true;
    });

    internal static void DeliverResults() => Running.Run(Deliver);

    /// <summary>Waits for all running work, so that a headless run always takes the same frames.</summary>
    internal static void Finish() => Running.ForEach(static job => job.Await());

    internal static void Clear() => Running.Clear();

    abstract class Job
    {
        public abstract bool TryDeliver();
        public abstract void Await();
    }

    sealed class Job<T> : Job
    {
        readonly TaskCompletionSource<T> _result = new();
        readonly Task<T> _work;

        public Job(Func<T> work)
        {
            _work = new(work);
            SpareCores.Run(_work);
        }

        public Task<T> Result => _result.Task;

        public override bool TryDeliver()
        {
            if (!_work.IsCompleted) return false;
            _result.SetFromTask(_work);
            return true;
        }

        public override void Await() => ((IAsyncResult)_work).AsyncWaitHandle.WaitOne();
    }
}
