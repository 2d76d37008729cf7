namespace Mythloom.Engine;

/// <summary>
/// A method that runs over several frames, one step between two waits. Its first step runs inside the call that starts it. Stopping abandons it: nothing more
/// runs, not even a finally block. An exception ends it too.
/// </summary>
public sealed class Routine
{
    static readonly FrameList<Routine> Running = new();
    static readonly Func<Routine, bool> GoOnInFrame = static routine => routine.GoOn(endOfFrame: false);
    static readonly Func<Routine, bool> GoOnAtEnd = static routine => routine.GoOn(endOfFrame: true);

    readonly Node _node;
    readonly int _activation;
    readonly IEnumerator<Wait> _steps;
    Wait.Begun _wait;
    List<Routine>? _waiters;
    bool _ended;

    internal Routine(Node node, IEnumerator<Wait> steps)
    {
        _node = node;
        _activation = node.Activation;
        _steps = steps;
        if (!node.Active)
        {
            Log.Error($"{node.Path} is not active and can't start a routine.");
            _ended = true;
            return;
        }
        // Added before its first step, so that everything started by that step comes later in the list, and can stop this routine.
        Running.Add(this);
        Step();
    }

    /// <summary>Whether it has ended, was stopped, or was abandoned because its node was switched off.</summary>
    public bool IsOver => _ended || !_node.Active || _node.Activation != _activation;

    public void Stop() => _ended = true;

    internal static void Run() => Running.Run(GoOnInFrame);

    internal static void RunEndOfFrame() => Running.Run(GoOnAtEnd);

    internal static void Clear() => Running.Clear();

    internal static void StopAll(Node node) => Running.ForEach(routine =>
    {
        if (routine._node == node) routine.Stop();
    });

    bool GoOn(bool endOfFrame)
    {
        if (IsOver) return false;
        if (_wait.EndsWithFrame != endOfFrame) return true;
        try
        {
            if (_wait.IsOver) Step();
        }
        catch (Exception error)
        {
            End(error);
        }
        return !_ended;
    }

    void Step()
    {
        do
        {
            bool more;
            try
            {
                more = _steps.MoveNext();
            }
            catch (Exception error)
            {
                End(error);
                return;
            }
            if (!more)
            {
                End();
                return;
            }
            // It may have stopped itself, or switched off its node.
            if (IsOver) return;
        }
        while (!_steps.Current.TryBegin(out _wait));
        if (_steps.Current.Routine is { } awaited) (awaited._waiters ??= []).Add(this);
    }

    void End(Exception? error = null)
    {
        if (error != null) Log.Exception(error, _node.Path);
        _ended = true;
        if (_waiters == null) return;
        foreach (var waiter in _waiters)
            if (!waiter.IsOver)
                waiter.Step();
    }
}
