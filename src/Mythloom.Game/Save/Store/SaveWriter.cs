using System.Diagnostics;

namespace Mythloom.Game.Save;

/// <summary>
/// Brings changed roots of the save to disk. A second after the first change it turns all waiting roots into texts, a few a frame, and
/// hands them over once none is left waiting. So the disk always holds the whole save as it stood at the end of one frame, never half of
/// what happened in it, and no change stays unsaved for two seconds.
/// </summary>
/// <param name="toText">The saved form of a root, as it is now.</param>
/// <param name="toDisk">Takes the texts of the changed roots and starts to write them.</param>
sealed class SaveWriter(Func<string, string> toText, Func<IReadOnlyDictionary<string, string>, Task<bool>> toDisk)
{
    /// <summary>Merges bursts of changes.</summary>
    public const double Wait = 1;

    /// <summary>A pass that ever new roots join ends in one heavy frame.</summary>
    const double LongestPass = 0.5;

    /// <summary>A full disk is not asked again at once.</summary>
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

    /// <summary>Something is not on disk yet.</summary>
    public bool IsDirty => _waiting.Count > 0 || _texts.Count > 0 || !_writing.IsCompleted || !_writing.Result;

    /// <summary>The disk refused the last write that has ended.</summary>
    public bool IsFailing { get; private set; }

    /// <summary>The next pass takes the root along, whenever it comes.</summary>
    public void Note(string root)
    {
        if (!_stopped && !_waiting.Contains(root)) _waiting.Add(root);
    }

    public void Queue(string root)
    {
        Note(root);
        _due = Math.Min(_due, _now + Wait);
    }

    /// <summary>The next pass comes in the next frame.</summary>
    public void Hurry() => _due = _now;

    /// <summary>Once a frame, with the seconds since the start. A clock that was set back stands still for a frame.</summary>
    public void Step(double time)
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

    /// <summary>Puts all changes on disk before it returns. False when the disk refuses.</summary>
    public bool Drain()
    {
        MakeTexts(all: true);
        _writing = HandOver();
        IsFailing = !_writing.GetAwaiter().GetResult();
        return !IsFailing;
    }

    /// <summary>For good: the save is replaced or wiped, and a late pass would bring the old one back.</summary>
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
                // One bad root must not keep the others from being saved; on disk it stays as it was.
                Log.Exception(e, $"The root {root} of the save cannot be written.");
            }
            _costs[root] = Stopwatch.GetElapsedTime(start) - before;
        }
        _waiting.RemoveRange(0, made);
    }
}
