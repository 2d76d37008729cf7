namespace Mythloom.Engine;

/// <summary>What a node can start that outlasts a call. Its end ends them all.</summary>
public partial class Node
{
    CancellationTokenSource? _life;

    /// <summary>Falls when the node is destroyed.</summary>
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

    /// <summary>Runs until it ends, is stopped, or the node is switched off.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => new(this, steps);

    public void StopRoutines() => Routine.StopAll(this);

    /// <summary>Disposes with the node, at once if it is dead already.</summary>
    internal void Own(IDisposable subscription)
    {
        if (Alive) Destroyed += subscription.Dispose;
        else subscription.Dispose();
    }
}
