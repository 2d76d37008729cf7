namespace Mythloom.Engine;

/// <summary>Steps that several threads do at the same time. A thread that comes too late finds none left and touches nothing else.</summary>
sealed class SharedWork(int count, Action<int> step, EventWaitHandle finished) : IPainting
{
    readonly int _count = count;
    int _next = -1, _unfinished = count;

    /// <summary>Works until no step is left. Others may still be at work then.</summary>
    public void Paint()
    {
        while (Interlocked.Increment(ref _next) is var number && number < _count)
        {
            step(number);
            if (Interlocked.Decrement(ref _unfinished) == 0) finished.Set();
        }
    }
}
