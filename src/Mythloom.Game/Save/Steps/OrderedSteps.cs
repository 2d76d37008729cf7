namespace Mythloom.Game.Save;

/// <summary>
/// Steps of different rooms that must run in a fixed order. The places in this order are defined here; the rooms join theirs in <c>Joints.cs</c>. Steps passed
/// to the constructor belong to the save itself; a room that joins at such a place replaces them.
/// </summary>
public sealed class OrderedSteps<TPlace, TStep> where TPlace : struct, Enum where TStep : Delegate
{
    readonly SortedList<TPlace, TStep> _steps = [];

    internal OrderedSteps(params ReadOnlySpan<(TPlace Place, TStep Step)> own)
    {
        foreach (var (place, step) in own) _steps.Add(place, step);
    }

    /// <summary>The names of the places that have no step.</summary>
    internal IEnumerable<string> WithoutStep =>
        Enum.GetValues<TPlace>().Where(place => !_steps.ContainsKey(place)).Select(place => $"{typeof(TPlace).Name}.{place}");

    /// <summary>Sets the step of a place until the handle is disposed, which restores the previous one.</summary>
    public IDisposable Join(TPlace place, TStep step)
    {
        var before = _steps.GetValueOrDefault(place);
        _steps[place] = step;
        return R3.Disposable.Create(() =>
        {
            if (before is null) _steps.Remove(place);
            else _steps[place] = before;
        });
    }

    internal void Run(Action<TStep> run)
    {
        foreach (var step in _steps.Values.ToArray()) run(step);
    }

    /// <summary>Like <see cref="Run(Action{TStep})"/>, but leaves the rest to the next frame whenever one is late.</summary>
    internal async Task RunInTime(Action<TStep> run)
    {
        foreach (var step in _steps.Values.ToArray())
        {
            if (Stage.IsLate) await Wait.NextFrame;
            run(step);
        }
    }

    /// <summary>Logs a failing step and continues, because a fault in one feature must not lock players out of their save.</summary>
    internal void RunAll(Action<TStep> run)
    {
        foreach (var (place, step) in _steps.ToArray()) Run(place, step, run);
    }

    /// <summary>Like <see cref="RunAll"/>, but leaves the rest to the next frame whenever one is late.</summary>
    internal async Task RunAllInTime(Action<TStep> run)
    {
        foreach (var (place, step) in _steps.ToArray())
        {
            if (Stage.IsLate) await Wait.NextFrame;
            Run(place, step, run);
        }
    }

    static void Run(TPlace place, TStep step, Action<TStep> run)
    {
        try
        {
            run(step);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"{typeof(TPlace).Name} {place} failed.");
        }
    }
}
