using System.Runtime.CompilerServices;

namespace Mythloom.Engine;

public enum Loop
{
    /// <summary>Jumps back to the start and runs again.</summary>
    Restart,

    /// <summary>Every second run goes backwards.</summary>
    ThereAndBack,

    /// <summary>Each run starts where the last one ended. For single motions, not for sequences.</summary>
    AddUp,
}

/// <summary>
/// A change over time. A tween belongs to its target and runs alongside others on it; where two write the same value, the later one wins. The start value is
/// read when the motion begins, after the delay. Killing a tween leaves the current value and calls nobody; completing it jumps to the end and runs all
/// callbacks immediately. Configure it in the call that creates it.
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
    Action? _started, _updated, _completed;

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

    /// <summary>Delay and all runs together; infinite when it loops for ever.</summary>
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

    /// <summary>Ties the tween to another object than the one it changes.</summary>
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

    /// <summary>Resets everything to the start of the motion and waits there, even if the tween had ended.</summary>
    public void Rewind()
    {
        Seek(0);
        _isOver = IsCompleted = false;
        _startedAt = _pausedAt = Now;
        Join();
    }

    [UnusedByGame]
    public void Restart()
    {
        Rewind();
        Play();
    }

    public void Kill() => _isOver = true;

    /// <summary>Does nothing if the tween loops for ever.</summary>
    public void Complete()
    {
        if (!IsOver && _loops >= 0) Go(WholeLength);
    }

    /// <summary>Waits for the end, whatever it is; the result tells whether the tween completed.</summary>
    public Awaiter GetAwaiter() => new(this);

    /// <summary>Reads the start value.</summary>
    private protected abstract void Begin();

    /// <summary>Moves within one run. Going forward, it runs the callbacks in between, unless it is silent.</summary>
    private protected abstract void Show(double from, double to, bool silently);

    /// <summary>The eased progress of a run after these seconds. Runs that add up continue from the last one.</summary>
    private protected float ProgressAt(double seconds)
    {
        float time = Length > 0 ? (float)(seconds / Length) : 1;
        if (IsBackwards) time = 1 - time;
        return _ease(Math.Clamp(time, 0, 1)) + (LoopKind == Loop.AddUp ? _loop : 0);
    }

    /// <summary>Runs one frame. False once the tween no longer needs frames of its own.</summary>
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
        // Parts after an endless one would never run.
        _loops = Math.Max(_loops, 1);
    }

    /// <summary>Advances to a time counted from the start, delay included, and runs the callbacks on the way.</summary>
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
            NextLoop();
        }
        if (IsOver) return;
        Step(ends ? Length : Math.Max(0, time - loop * Length));
        _updated?.Invoke();
        if (!ends || IsOver) return;
        _isOver = IsCompleted = true;
        Call(_completed);
    }

    /// <summary>Jumps to a time in either direction without running callbacks.</summary>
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

    /// <summary>An exception in a callback must not stop the motion, because others wait for its end.</summary>
    private protected void Call(Action? callbacks) => Log.CallEachSafely(callbacks, static callback => callback(), Target);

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
