namespace Mythloom.Game.Foundation;

/// <summary>Short countdowns for display, in steps of half a second.</summary>
public interface ITimerHelper : IDisposable
{
    void StopTimer(int id);

    /// <summary>Shows the time at once and then every half second, and returns the countdown's id, which is never 0.</summary>
    int StartTimer(float time, Action<float>? onUpdate, Action? onCompleted);

    int StartTimer(float time, Action? onCompleted);
}

/// <inheritdoc cref="ITimerHelper"/>
public class TimerHelper : Node, ITimerHelper
{
    const float Step = 0.5f;

    readonly Dictionary<int, Routine> lookups = [];
    int _IDCounter;

    public virtual void StopAllTimers()
    {
        StopRoutines();
        lookups.Clear();
    }

    public virtual void StopTimer(int id)
    {
        if (lookups.Remove(id, out var routine)) routine.Stop();
        else Log.Error("No timer with that ID exists or is already stopped.");
    }

    public virtual int StartTimer(float time, Action<float>? onUpdate, Action? onCompleted)
    {
        int id = ++_IDCounter;
        onUpdate?.Invoke(time);
        var routine = StartRoutine(StartTimer(id, time, onUpdate, onCompleted));
        if (!routine.IsOver) lookups[id] = routine;
        return id;
    }

    public int StartTimer(float time, Action? onCompleted) => StartTimer(time, null, onCompleted);

    public void Dispose()
    {
        StopAllTimers();
        Destroy();
    }

    protected virtual IEnumerator<Wait> StartTimer(int timerID, float time, Action<float>? onUpdate, Action? onCompleted)
    {
        while (time > 0)
        {
            time -= Step;
            onUpdate?.Invoke(time);
            yield return Wait.Seconds(Step);
        }
        lookups.Remove(timerID);
        onCompleted?.Invoke();
    }
}
