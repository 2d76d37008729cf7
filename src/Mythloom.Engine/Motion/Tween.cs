using System.Runtime.CompilerServices;

namespace Mythloom.Engine;

public enum Loop
{
    /// <summary>Jumps back and runs again.</summary>
    Restart,

    /// <summary>Every second run goes backwards.</summary>
    ThereAndBack,

    /// <summary>Each run starts where the last one ended. For single motions, not for sequences.</summary>
    AddUp,
}

/// <summary>
/// Something that changes over time. It belongs to its target and runs beside others on it; the later one wins where both write.
/// Its start is read when the motion begins, after the delay. Killing leaves things as they are and calls nobody; completing
/// jumps to the end and calls everybody inside the call. Set it up in the call that makes it.
/// </summary>
public abstract class Tween
{
    double _delay;
    double _startedAt = Clock.Time;
    double _pausedAt = double.NaN;
    double _within;
    int _loops = 1;
    int _loop;
    bool _real;
    bool _begun;
    bool _listed;
    bool _inSequence;
    bool _isOver;
    Ease _ease = Eases.OutQuad;
    Action? _started, _updated, _looped, _completed;

    private protected Tween(object? target, double length)
    {
        Target = target;
        Length = length;
        Join();
    }

    public object? Target { get; private set; }

    /// <summary>Seconds of one run.</summary>
    public double Length { get; private protected set; }

    /// <summary>Completed, killed, or dropped with its target.</summary>
    public bool IsOver => _isOver || Target is Node { Alive: false };

    public bool IsCompleted { get; private set; }

    public bool IsPaused => !double.IsNaN(_pausedAt);

    /// <summary>Delay and all runs together; without end when it loops for ever.</summary>
    internal double WholeLength => _delay + (_loops < 0 ? double.PositiveInfinity : Length * _loops);

    double Now => _real ? Clock.RealTime : Clock.Time;

    private protected bool IsBackwards => LoopKind == Loop.ThereAndBack && _loop % 2 == 1;

    Loop LoopKind { get; set; }

    public Tween Ease(Ease ease)
    {
        _ease = ease;
        return this;
    }

    public Tween Delay(double seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>Runs this many times, for ever when negative.</summary>
    public Tween Loops(int count, Loop kind = Loop.Restart)
    {
        (_loops, LoopKind) = (count, kind);
        return this;
    }

    /// <summary>Runs on real time, whatever the time scale.</summary>
    public Tween OnRealTime()
    {
        (_real, _startedAt) = (true, Clock.RealTime);
        return this;
    }

    /// <summary>Makes it end with another object than the one it changes.</summary>
    public Tween For(object target)
    {
        Target = target;
        return this;
    }

    public Tween OnStarted(Action action)
    {
        _started += action;
        return this;
    }

    public Tween OnUpdated(Action action)
    {
        _updated += action;
        return this;
    }

    /// <summary>After each run but the last.</summary>
    public Tween OnLooped(Action action)
    {
        _looped += action;
        return this;
    }

    public Tween OnCompleted(Action action)
    {
        _completed += action;
        return this;
    }

    public void Pause()
    {
        if (!IsPaused) _pausedAt = Now;
    }

    public void Play()
    {
        if (!IsPaused) return;
        _startedAt += Now - _pausedAt;
        _pausedAt = double.NaN;
    }

    /// <summary>Puts everything back to where the motion began, and waits there, also when it had ended.</summary>
    public void Rewind()
    {
        Seek(0);
        _isOver = IsCompleted = false;
        _startedAt = _pausedAt = Now;
        Join();
    }

    public void Restart()
    {
        Rewind();
        Play();
    }

    public void Kill() => _isOver = true;

    /// <summary>An endless one ignores it.</summary>
    public void Complete()
    {
        if (!IsOver && _loops >= 0) Go(WholeLength);
    }

    /// <summary>Ends either way and tells whether the tween completed.</summary>
    public Awaiter GetAwaiter() => new(this);

    /// <summary>Reads where the motion starts.</summary>
    private protected abstract void Begin();

    /// <summary>Moves within one run. Forwards the callbacks on the way run, unless it happens silently.</summary>
    private protected abstract void Show(double from, double to, bool silently);

    /// <summary>How far a run is after these seconds, eased. Runs that add up count on.</summary>
    private protected float ProgressAt(double seconds)
    {
        float time = Length > 0 ? (float)(seconds / Length) : 1;
        if (IsBackwards) time = 1 - time;
        return _ease(Math.Clamp(time, 0, 1)) + (LoopKind == Loop.AddUp ? _loop : 0);
    }

    /// <summary>One frame. False when it no longer takes part.</summary>
    internal bool Tick()
    {
        try
        {
            if (!IsOver && !IsPaused && !_inSequence) Go(Now - _startedAt);
        }
        catch (Exception error)
        {
            // It would fail again in every frame.
            Kill();
            Log.Exception(error, (Target as Node)?.Path ?? "");
        }
        return _listed = !IsOver && !_inSequence;
    }

    internal virtual void ForTarget(object target, Action<Tween> action)
    {
        if (Target == target) action(this);
    }

    internal void JoinSequence()
    {
        _inSequence = true;
        // Nothing after an endless part would ever run.
        _loops = Math.Max(_loops, 1);
    }

    /// <summary>Goes forward to a time counted from the start, delay included, and calls whom it passes.</summary>
    internal void Go(double time)
    {
        time -= _delay;
        if (IsOver || time < -Clock.Tolerance) return;
        if (!_begun)
        {
            _begun = true;
            Begin();
            Call(_started);
        }

        bool ends = _loops >= 0 && time >= Length * _loops - Clock.Tolerance;
        int loop = ends ? _loops - 1 : Length > 0 ? (int)((time + Clock.Tolerance) / Length) : _loop + 1;
        while (_loop < loop && !IsOver)
        {
            Step(Length);
            Call(_looped);
            NextLoop();
        }
        if (IsOver) return;
        Step(ends ? Length : Math.Max(0, time - loop * Length));
        _updated?.Invoke();
        if (!ends || IsOver) return;
        _isOver = IsCompleted = true;
        Call(_completed);
    }

    /// <summary>Goes to a time in either direction without calling anybody.</summary>
    internal void Seek(double time)
    {
        if (!_begun || Target is Node { Alive: false }) return;
        time = Math.Clamp(time - _delay, 0, WholeLength - _delay);
        _loop = Length > 0 ? Math.Min((int)(time / Length), Math.Max(_loops, 1) - 1) : 0;
        double within = time - _loop * Length;
        Show(_within, within, silently: true);
        _within = within;
        if (IsCompleted && time < WholeLength - _delay) _isOver = IsCompleted = false;
    }

    /// <summary>One that fails must not hold up the motion, for which others wait.</summary>
    private protected void Call(Action? callbacks) => Log.GuardEach(callbacks, static callback => callback(), Target);

    void Join()
    {
        if (_listed || _inSequence) return;
        _listed = true;
        Tweens.Add(this);
    }

    void Step(double within)
    {
        Show(_within, within, silently: false);
        _within = within;
    }

    void NextLoop()
    {
        _loop++;
        if (LoopKind == Loop.Restart) Show(_within, 0, silently: true);
        _within = 0;
    }

    public readonly struct Awaiter(Tween tween) : INotifyCompletion
    {
        public bool IsCompleted => tween.IsOver;

        public bool GetResult() => tween.IsCompleted;

        public void OnCompleted(Action continuation) => MainThread.Continue(new(tween), continuation);
    }
}
