using System.Diagnostics;

namespace Mythloom.Benchmarks;

/// <summary>Measures the time between frames.</summary>
sealed class Pulse : Node
{
    public const int Goal = 33;

    long _last;
    double _longest;
    int _frames, _late;

    public bool IsOn { get; set; }

    public void Print(string when) => Report.Under($"longest frame {when} ({_late} of {_frames} too long)", _longest, Goal, "ms");

    protected override void OnUpdate()
    {
        long now = Stopwatch.GetTimestamp();
        double passed = Stopwatch.GetElapsedTime(_last, now).TotalMilliseconds;
        _last = now;
        if (!IsOn) return;
        _frames++;
        if (passed >= Goal) _late++;
        _longest = Math.Max(_longest, passed);
    }
}
