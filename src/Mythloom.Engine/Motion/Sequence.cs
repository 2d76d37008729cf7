namespace Mythloom.Engine;

/// <summary>Tweens and callbacks on one time line. The parts keep their own eases, delays and loops; callbacks run only when it plays forward.</summary>
public sealed class Sequence(object? target = null) : Tween(target, 0)
{
    readonly List<Part> _parts = [];
    double _lastStart;

    /// <summary>Starts when all that was added so far has ended.</summary>
    public Sequence Then(Tween tween) => At(Length, tween);

    public Sequence Then(Action call) => At(Length, call);

    /// <summary>Starts with what was appended last, an interval included.</summary>
    public Sequence Together(Tween tween) => Insert(_lastStart, tween, null);

    public Sequence Interval(double seconds)
    {
        _lastStart = Length;
        Length += seconds;
        return this;
    }

    public Sequence At(double seconds, Tween tween)
    {
        _lastStart = seconds;
        return Insert(seconds, tween, null);
    }

    public Sequence At(double seconds, Action call)
    {
        _lastStart = seconds;
        return Insert(seconds, null, call);
    }

    internal override void ForTarget(object target, Action<Tween> action)
    {
        base.ForTarget(target, action);
        for (int i = 0; i < _parts.Count && !IsOver; i++) _parts[i].Tween?.ForTarget(target, action);
    }

    private protected override void Begin() { }

    private protected override void Show(double from, double to, bool silently)
    {
        if (IsBackwards) (from, to) = (Length - from, Length - to);
        if (to >= from) GoForward(to, silently);
        else GoBack(to);
    }

    Sequence Insert(double start, Tween? tween, Action? call)
    {
        tween?.JoinSequence();
        int index = _parts.FindIndex(part => part.Start > start);
        _parts.Insert(index < 0 ? _parts.Count : index, new(start, tween, call));
        Length = Math.Max(Length, start + (tween?.WholeLength ?? 0));
        return this;
    }

    void GoForward(double to, bool silently)
    {
        for (int i = 0; i < _parts.Count && !IsOver; i++)
        {
            var part = _parts[i];
            if (part.Start > to + Clock.Tolerance) return;
            if (part.Tween != null)
            {
                if (silently) part.Tween.Seek(to - part.Start);
                else part.Tween.Go(to - part.Start);
            }
            else if (!part.Passed)
            {
                part.Passed = true;
                if (!silently) Call(part.Call);
            }
        }
    }

    void GoBack(double to)
    {
        for (int i = _parts.Count - 1; i >= 0; i--)
        {
            var part = _parts[i];
            part.Tween?.Seek(Math.Max(0, to - part.Start));
            part.Passed &= part.Start < to;
        }
    }

    sealed class Part(double start, Tween? tween, Action? call)
    {
        public readonly double Start = start;
        public readonly Tween? Tween = tween;
        public readonly Action? Call = call;
        public bool Passed;
    }
}
