using System.Runtime;
using Mythloom.Game.App;

namespace Mythloom.Benchmarks;

/// <summary>Says of each long frame when and where it was, and what the time went into. The lines go to the error output, beside the figures.</summary>
sealed class LongFrames : IDisposable
{
    const double Long = 25;

    readonly WindowHost _host;
    double _clock = ThreadClock.Seconds;
    TimeSpan _paused = GC.GetTotalPauseDuration(), _compiling = JitInfo.GetCompilationTime(currentThread: true);
    long _compiled = JitInfo.GetCompiledMethodCount(currentThread: true);

    public LongFrames(WindowHost host)
    {
        _host = host;
        host.FrameShown += Note;
    }

    public void Dispose() => _host.FrameShown -= Note;

    void Note(TimeSpan time)
    {
        var (clock, paused, compiling) = (ThreadClock.Seconds, GC.GetTotalPauseDuration(), JitInfo.GetCompilationTime(currentThread: true));
        long compiled = JitInfo.GetCompiledMethodCount(currentThread: true);
        if (time.TotalMilliseconds >= Long)
        {
            string place = $"{(LoadingController.IsCovered ? "loading, " : "")}{ViewController.instance?.currentView?.index} "
                + $"{PopupController.instance?.TopPopup?.index}";
            Console.Error.WriteLine(
                $"{DateTime.UtcNow:HH:mm:ss.fff} {time.TotalMilliseconds:F0} ms in {place}: painting {_host.PaintingTime.TotalMilliseconds:F0}, "
                + $"processor {(clock - _clock) * 1000:F0}, garbage {(paused - _paused).TotalMilliseconds:F0}, "
                + $"compiling {compiled - _compiled} methods {(compiling - _compiling).TotalMilliseconds:F0}");
        }
        (_clock, _paused, _compiling, _compiled) = (clock, paused, compiling, compiled);
    }
}
