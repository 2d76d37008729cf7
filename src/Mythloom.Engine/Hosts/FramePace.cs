using System.Diagnostics;
using static SDL.SDL3;

namespace Mythloom.Engine;

/// <summary>Holds the game at 60 frames a second, or 15 in the background, asleep in between.</summary>
sealed class FramePace
{
    static readonly long Frame = Stopwatch.Frequency / 60, BackgroundFrame = Stopwatch.Frequency / 15;

    /// <summary>
    /// A frame that comes early by less was paced by a display that runs a little faster than 60. Waiting for the rest would make it
    /// miss a picture every few seconds.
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
            SDL_DelayNS((ulong)(early * (1e9 / Stopwatch.Frequency)));
            now = Stopwatch.GetTimestamp();
        }
        // A small delay is made up for with the next frame, a display's own pace or a long one is not.
        bool isOnTime = early > Tolerance || (early < 0 && early > -Frame);
        _due = (isOnTime ? _due : now) + (isInBackground ? BackgroundFrame : Frame);
        double passed = Stopwatch.GetElapsedTime(_last, now).TotalSeconds;
        _last = now;
        return passed;
    }
}
