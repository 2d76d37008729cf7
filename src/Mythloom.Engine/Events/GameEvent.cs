namespace Mythloom.Engine;

/// <summary>
/// An event whose listeners run in the order of their registration. A callback that registers twice runs twice, and removing it
/// takes out all its registrations. Changes made while it is raised count from the next raise.
/// </summary>
public sealed class GameEvent<T>
{
    Action<T>[] _listeners = [];

    public bool HasListeners => _listeners.Length > 0;

    public void Add(Action<T> listener) => _listeners = [.. _listeners, listener];

    public void Remove(Action<T> listener) => _listeners = Array.FindAll(_listeners, l => l != listener);

    public void Clear() => _listeners = [];

    /// <summary>Listens until the handle is disposed.</summary>
    public IDisposable Subscribe(Action<T> listener)
    {
        Add(listener);
        return R3.Disposable.Create(() => Remove(listener));
    }

    public void Raise(T value)
    {
        // Every change makes a new array, so this one stays as it was when the raise began.
        foreach (var listener in _listeners) listener(value);
    }
}
