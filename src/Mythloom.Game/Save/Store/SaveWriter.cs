using System.Diagnostics;

namespace Mythloom.Game.Save;

/// <summary>
/// Writes changed roots of the save to disk. A second after the first change it converts all changed roots to text, a few in each frame, and starts writing
/// when none is left. So the disk always holds the whole save as it was at the end of one frame, never a part of that frame's changes, and every change is
/// saved within two seconds.
/// </summary>
/// <param name="toText">The saved form of a root, as it is now.</param>
/// <param name="toDisk">Takes the texts of the changed roots and starts to write them.</param>
sealed class SaveWriter(Func<string, string> toText, Func<IReadOnlyDictionary<string, string>, Task<bool>> toDisk)
{
    /// <summary>Seconds to wait, so that changes in quick succession are written together.</summary>
    public const double Wait = 1;

    /// <summary>Seconds after which a pass that keeps getting new roots is completed within one frame.</summary>
    const double LongestPass = 0.5;

    /// <summary>Seconds before another attempt after a failure, for example on a full disk.</summary>
    const double WaitAfterFailure = 5;

    static readonly TimeSpan FrameBudget = TimeSpan.FromMilliseconds(3);

    readonly List<string> _waiting = [];
    readonly Dictionary<string, string> _texts = [];
    readonly Dictionary<string, TimeSpan> _costs = [];
    Task<bool> _writing = Task.FromResult(true);
    double _lastStep;
    double _now;
    double _due = double.PositiveInfinity;
    bool _stopped;

    /// <summary>Whether anything is not on disk yet.</summary>
    public bool IsDirty => _waiting.Count > 0 || _texts.Count > 0 || !_writing.IsCompleted || !_writing.Result;

    /// <summary>Whether the last completed write failed.</summary>
    public bool IsFailing { get; private set; }

    /// <summary>Includes the root in the next pass, whenever that is.</summary>
    public void Include(string root)
    {
        if (!_stopped && !_waiting.Contains(root)) _waiting.Add(root);
    }

    public void Queue(string root)
    {
        Include(root);
        _due = Math.Min(_due, _now + Wait);
    }

    /// <summary>Starts the next pass in the next frame.</summary>
    public void WriteSoon() => _due = _now;

    /// <summary>Runs once a frame, with the seconds since the start. If the clock was set back, no time passes in that frame.</summary>
    public void IESaveDataByRootName(double time)
    {
        _now += Math.Max(0, time - _lastStep);
        _lastStep = time;
        if (!_writing.IsCompleted) return;
        IsFailing = !_writing.Result;
        if (IsFailing) _due = Math.Min(_due, _now + WaitAfterFailure);
        if (_now < _due) return;
        MakeTexts(all: _now >= _due + LongestPass);
        if (_waiting.Count == 0) _writing = HandOver();
    }

    /// <summary>Writes all changes to disk before it returns. False if that fails.</summary>
    public bool Drain()
    {
        MakeTexts(all: true);
        _writing = HandOver();
        IsFailing = !_writing.GetAwaiter().GetResult();
        return !IsFailing;
    }

    /// <summary>Stops for good: the save is replaced or deleted, and a late pass would restore the old one.</summary>
    public void Stop()
    {
        _stopped = true;
        _waiting.Clear();
        _texts.Clear();
    }

    Task<bool> HandOver()
    {
        _due = double.PositiveInfinity;
        if (_stopped) return Task.FromResult(true);
        var writing = toDisk(_texts);
        _texts.Clear();
        return writing;
    }

    void MakeTexts(bool all)
    {
        long start = Stopwatch.GetTimestamp();
        int made = 0;
        for (; made < _waiting.Count; made++)
        {
            string root = _waiting[made];
            var before = Stopwatch.GetElapsedTime(start);
            if (!all && made > 0 && before + _costs.GetValueOrDefault(root) > FrameBudget) break;
            try
            {
                _texts[root] = toText(root);
            }
            catch (Exception e)
            {
                // One invalid root must not keep the others from being saved; on disk it stays as it was.
                Log.Exception(e, $"The root {root} of the save cannot be written.");
            }
            _costs[root] = Stopwatch.GetElapsedTime(start) - before;
        }
        _waiting.RemoveRange(0, made);
    }
}
