namespace Mythloom.Game.Save;

/// <summary>
/// What has to happen in a fixed order, though it belongs to many rooms. The places are fixed here and taken in <c>Joints.cs</c>.
/// A step given to the constructor is the save's own; a room that joins at that place replaces it.
/// </summary>
public sealed class OrderedSteps<TPlace, TStep> where TPlace : struct, Enum where TStep : Delegate
{
    readonly SortedList<TPlace, TStep> _steps = [];

    internal OrderedSteps(params ReadOnlySpan<(TPlace Place, TStep Step)> own)
    {
        foreach (var (place, step) in own) _steps.Add(place, step);
    }

    /// <summary>The names of the places that nobody has taken.</summary>
    internal IEnumerable<string> Forgotten =>
        Enum.GetValues<TPlace>().Where(place => !_steps.ContainsKey(place)).Select(place => $"{typeof(TPlace).Name}.{place}");

    /// <summary>Takes the place until the handle is disposed; then it is again as it was.</summary>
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

    /// <summary>Logs a step that fails and goes on: a fault in one feature must not lock players out of their save.</summary>
    internal void RunAll(Action<TStep> run)
    {
        foreach (var (place, step) in _steps.ToArray())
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
}
