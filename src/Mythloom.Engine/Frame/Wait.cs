using System.Runtime.CompilerServices;

namespace Mythloom.Engine;

/// <summary>
/// Something that a routine yields or a task awaits. Time spans count from the time of the frame in which the wait begins; they end in the first frame at or
/// after their end, never in the same one.
/// </summary>
public readonly struct Wait
{
    enum Kind : byte { Frames, EndOfFrame, Seconds, RealSeconds, Until, Routine, Tween }

    readonly Kind _kind;
    readonly double _amount;
    readonly object? _subject;
    readonly CancellationToken _token;

    Wait(Kind kind, double amount = 0, object? subject = null, CancellationToken token = default)
    {
        _kind = kind;
        _amount = amount;
        _subject = subject;
        _token = token;
    }

    public static Wait NextFrame => new(Kind.Frames, 1);

    /// <summary>After this frame was laid out and drawn, when the sizes of texts and figures are final.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    public static Wait Frames(int count) => new(Kind.Frames, count);

    /// <summary>Game time, which stops at time scale 0.</summary>
    public static Wait Seconds(double seconds) => new(Kind.Seconds, seconds);

    public static Wait RealSeconds(double seconds) => new(Kind.RealSeconds, seconds);

    /// <summary>Checked once a frame, first in the next one.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Until, subject: condition);

    public static implicit operator Wait(Routine routine) => new(Kind.Routine, subject: routine);

    public static implicit operator Wait(Tween tween) => new(Kind.Tween, subject: tween);

    /// <summary>For tasks: when the token is cancelled, this ends the wait and cancels the task silently.</summary>
    public Wait With(CancellationToken token) => new(_kind, _amount, _subject, token);

    /// <summary>For <see cref="Task.WhenAll(Task[])"/> and <see cref="Task.WhenAny(Task[])"/>.</summary>
    [UnusedByGame]
    public async Task AsTask() => await this;

    public Awaiter GetAwaiter() => new(this);

    internal Routine? Routine => _subject as Routine;

    /// <summary>The routine or tween has already ended.</summary>
    bool IsOverAtOnce => _subject is Routine { IsOver: true } or Tween { IsOver: true };

    public readonly struct Awaiter(Wait wait) : INotifyCompletion
    {
        public bool IsCompleted => wait._token.IsCancellationRequested || wait.IsOverAtOnce;

        public void GetResult() => wait._token.ThrowIfCancellationRequested();

        public void OnCompleted(Action continuation) => MainThread.Continue(new(wait), continuation);
    }

    /// <summary>A wait that was started.</summary>
    internal readonly struct Begun(Wait wait)
    {
        readonly Wait _wait = wait;
        readonly long _frame = Clock.Frame;
        readonly double _end = wait._amount - Clock.Tolerance + (wait._kind == Kind.RealSeconds ? Clock.RealTime : Clock.Time);

        public bool EndsWithFrame => _wait._kind == Kind.EndOfFrame;

        public bool IsOver => _wait._token.IsCancellationRequested || _wait._kind switch
        {
            Kind.Frames => Clock.Frame >= _frame + _wait._amount,
            Kind.Seconds => Clock.Frame > _frame && Clock.Time >= _end,
            Kind.RealSeconds => Clock.Frame > _frame && Clock.RealTime >= _end,
            Kind.Until => Clock.Frame > _frame && ((Func<bool>)_wait._subject!)(),
            Kind.EndOfFrame => true,
            _ => _wait.IsOverAtOnce,
        };
    }

    internal bool TryBegin(out Begun begun)
    {
        begun = new(this);
        return !IsOverAtOnce;
    }
}
