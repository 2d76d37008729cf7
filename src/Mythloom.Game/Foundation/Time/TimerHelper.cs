namespace Mythloom.Game.Foundation;

/// <summary>Countdowns for display, in steps of half a second. They end at their date, also when the game was paused meanwhile.</summary>
public interface ITimerHelper : IDisposable
{
    void StopTimer(int id);

    /// <summary>Shows the time at once and then every half second, and returns the countdown's id, which is never 0.</summary>
    int StartTimer(float time, Action<float>? onUpdate, Action? onCompleted);

    [UnusedByGame]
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
        var end = TimerUtility.GetNow().AddSeconds(time);
        while (time > 0)
        {
            // The steps leave out the time during which the game was paused or the computer asleep.
            float left = (float)(end - TimerUtility.GetNow()).TotalSeconds;
            time = Math.Min(time - Step, Math.Max(left, 0));
            onUpdate?.Invoke(time);
            yield return Wait.Seconds(Step);
        }
        lookups.Remove(timerID);
        onCompleted?.Invoke();
    }
}
