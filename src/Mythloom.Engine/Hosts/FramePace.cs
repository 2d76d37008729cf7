using System.Diagnostics;
using static SDL.SDL3;

namespace Mythloom.Engine;

/// <summary>Limits the game to 60 frames a second, or 15 in the background, and sleeps in between.</summary>
sealed class FramePace
{
    static readonly long Frame = Stopwatch.Frequency / 60, BackgroundFrame = Stopwatch.Frequency / 15;

    /// <summary>
    /// If a frame is early by less than this, its pace comes from a display that runs slightly faster than 60. Waiting for the rest would skip a picture every
    /// few seconds.
    /// </summary>
    static readonly long Tolerance = Stopwatch.Frequency / 1000;

    long _last = Stopwatch.GetTimestamp();
    long _due = Stopwatch.GetTimestamp();

    /// <summary>Waits until the next frame is due. Returns the seconds since the last one.</summary>
    public double Next(bool isInBackground = false)
    {
        long now = Stopwatch.GetTimestamp(), early = _due - now;
        if (early > Tolerance)
        {
            SpareCores.LendCore(Stopwatch.GetElapsedTime(now, _due));
            SDL_DelayNS((ulong)(early * (1e9 / Stopwatch.Frequency)));
            now = Stopwatch.GetTimestamp();
        }
        // A small delay is made up for with the next frame, but not a long one or the pace of a display.
        bool isOnTime = early > Tolerance || (early < 0 && early > -Frame);
        _due = (isOnTime ? _due : now) + (isInBackground ? BackgroundFrame : Frame);
        double passed = Stopwatch.GetElapsedTime(_last, now).TotalSeconds;
        _last = now;
        return passed;
    }
}
