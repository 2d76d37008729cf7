namespace Mythloom.Engine;

/// <summary>
/// An event whose listeners run in the order of their registration. A callback that registers twice runs twice, and removing it removes all its registrations.
/// Changes made while the event is raised take effect with the next raise. An exception in a listener is logged and stops neither the other listeners nor the
/// caller.
/// </summary>
public abstract class ListenerList<TListener> where TListener : Delegate
{
    /// <summary>Every change creates a new array, so that a running raise iterates over the listeners that it started with.</summary>
    private protected TListener[] Listeners { get; private set; } = [];

    public void Add(TListener listener) => Listeners = [.. Listeners, listener];

    public void Remove(TListener listener) => Listeners = Array.FindAll(Listeners, l => !l.Equals(listener));

    public void Clear() => Listeners = [];

    /// <summary>Listens until the handle is disposed.</summary>
    public IDisposable Subscribe(TListener listener)
    {
        Add(listener);
        return R3.Disposable.Create(() => Remove(listener));
    }
}

/// <inheritdoc/>
public sealed class GameEvent<T> : ListenerList<Action<T>>
{
    public void Raise(T value)
    {
        foreach (var listener in Listeners) Log.CallSafely(static call => call.Listener(call.Value), (Listener: listener, Value: value));
    }
}

/// <inheritdoc/>
public sealed class GameEvent<T1, T2> : ListenerList<Action<T1, T2>>
{
    public void Raise(T1 first, T2 second)
    {
        foreach (var listener in Listeners)
            Log.CallSafely(static call => call.Listener(call.First, call.Second), (Listener: listener, First: first, Second: second));
    }
}

/// <inheritdoc/>
public sealed class GameEvent<T1, T2, T3> : ListenerList<Action<T1, T2, T3>>
{
    public void Raise(T1 first, T2 second, T3 third)
    {
        foreach (var listener in Listeners)
            Log.CallSafely(static call => call.Listener(call.First, call.Second, call.Third), (Listener: listener, First: first, Second: second, Third: third));
    }
}
