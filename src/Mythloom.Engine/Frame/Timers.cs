using R3;

namespace Mythloom.Engine;

/// <summary>Time and frames for reactive code (R3). Game time is the default; all callbacks run on the main thread.</summary>
public static class Timers
{
    static readonly FrameList<StageTimer> Running = new();
    static readonly Func<StageTimer, bool> Tick = static timer => timer.Tick();
    static readonly FrameStream EveryFrame = new();
    static readonly FrameStream EveryFixedStep = new();

    /// <summary>Stops at time scale 0.</summary>
    public static TimeProvider GameTime { get; } = new StageTime(static () => Clock.Time);

    [UnusedByGame]
    public static TimeProvider RealTime { get; } = new StageTime(static () => Clock.RealTime);

    public static FrameProvider Frames => EveryFrame;

    [UnusedByGame]
    public static FrameProvider FixedSteps => EveryFixedStep;

    /// <summary>Disposes a subscription together with the node.</summary>
    public static T AddTo<T>(this T subscription, Node node) where T : IDisposable
    {
        node.DisposeWithNode(subscription);
        return subscription;
    }

    internal static void Open()
    {
        Running.Clear();
        EveryFrame.Clear();
        EveryFixedStep.Clear();
        ObservableSystem.DefaultTimeProvider = GameTime;
        ObservableSystem.DefaultFrameProvider = Frames;
        ObservableSystem.RegisterUnhandledExceptionHandler(static error => Log.Exception(error));
    }

    internal static void Run()
    {
        Running.Run(Tick);
        EveryFrame.Run();
    }

    internal static void RunFixedStep() => EveryFixedStep.Run();

    sealed class StageTime(Func<double> now) : TimeProvider
    {
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override long GetTimestamp() => (long)(now() * TimeSpan.TicksPerSecond);

        public override DateTimeOffset GetUtcNow() => new(Clock.UtcNow, TimeSpan.Zero);

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            var timer = new StageTimer(now, callback, state);
            timer.Change(dueTime, period);
            return timer;
        }
    }

    /// <summary>Fires at most once a frame. A repeating timer keeps its original rhythm, even if it fires late.</summary>
    sealed class StageTimer(Func<double> now, TimerCallback callback, object? state) : ITimer
    {
        double _due = double.PositiveInfinity;
        double _period;
        bool _listed;
        bool _disposed;

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            if (_disposed) return false;
            _due = dueTime < TimeSpan.Zero ? double.PositiveInfinity : now() + dueTime.TotalSeconds;
            _period = period.TotalSeconds;
            if (!_listed && !double.IsInfinity(_due)) Running.Add(this);
            _listed |= !double.IsInfinity(_due);
            return true;
        }

        public bool Tick()
        {
            double time = now() + Clock.Tolerance;
            if (!_disposed && time >= _due)
            {
                _due = _period > 0 ? _due + _period * Math.Floor((time - _due) / _period + 1) : double.PositiveInfinity;
                Log.CallSafely(static timer => timer.Call(), this);
            }
            return _listed = !_disposed && !double.IsInfinity(_due);
        }

        public void Dispose() => _disposed = true;

        void Call() => callback(state);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }

    sealed class FrameStream : FrameProvider
    {
        readonly FrameList<IFrameRunnerWorkItem> _items = new();

        public override long GetFrameCount() => Clock.Frame;

        public override void Register(IFrameRunnerWorkItem callback) => _items.Add(callback);

        public void Clear() => _items.Clear();

        public void Run() => _items.Run(static item =>
        {
            try
            {
                return item.MoveNext(Clock.Frame);
            }
            catch (Exception error)
            {
                Log.Exception(error);
                return false;
            }
        });
    }
}
