using System.Diagnostics;

namespace Mythloom.Benchmarks;

/// <summary>Measures the time from frame to frame.</summary>
sealed class Pulse : Node
{
    public const int Goal = 33;

    long _last;

    public bool IsOn { get; set; }

    public double Longest { get; private set; }

    public int Frames { get; private set; }

    public int Late { get; private set; }

    protected override void OnUpdate()
    {
        long now = Stopwatch.GetTimestamp();
        double passed = Stopwatch.GetElapsedTime(_last, now).TotalMilliseconds;
        _last = now;
        if (!IsOn) return;
        Frames++;
        if (passed >= Goal) Late++;
        Longest = Math.Max(Longest, passed);
    }
}
