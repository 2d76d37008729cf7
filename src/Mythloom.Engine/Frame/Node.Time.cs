namespace Mythloom.Engine;

/// <summary>Things that a node can start and that last longer than a call. They all end with the node.</summary>
public partial class Node
{
    CancellationTokenSource? _life;

    /// <summary>Cancelled when the node is destroyed.</summary>
    public CancellationToken Token
    {
        get
        {
            if (_life != null) return _life.Token;
            _life = new();
            if (Alive) Destroyed += _life.Cancel;
            else _life.Cancel();
            return _life.Token;
        }
    }

    /// <summary>Runs until it ends or is stopped, or the node is switched off.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => new(this, steps);

    /// <summary>Runs a large piece of work now, or in the next frame if this one is late already. It is dropped if the node is switched off before.</summary>
    public void RunInTime(Action work)
    {
        if (Stage.IsLate) StartRoutine(RunNext(work));
        else work();
    }

    /// <summary>
    /// Prepares what will probably be needed soon: one step in each of the next frames, except those that are busy. The rest is dropped if the node is switched
    /// off before.
    /// </summary>
    public void RunAhead(params Action[] steps) => StartRoutine(RunOneByOne(steps));

    public void StopRoutines() => Routine.StopAll(this);

    /// <summary>Disposes the subscription together with the node; immediately if the node is already destroyed.</summary>
    internal void DisposeWithNode(IDisposable subscription)
    {
        if (Alive) Destroyed += subscription.Dispose;
        else subscription.Dispose();
    }

    static IEnumerator<Wait> RunNext(Action work)
    {
        yield return Wait.NextFrame;
        work();
    }

    static IEnumerator<Wait> RunOneByOne(Action[] steps)
    {
        foreach (var step in steps)
        {
            yield return Wait.NextFrame;
            if (Stage.IsSeen && !Stage.HasTimeLeft) yield return Wait.NextFrame;
            step();
        }
    }
}
