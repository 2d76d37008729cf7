namespace Mythloom.Game.Foundation;

/// <summary>Objects that one owner reuses. Unlike a <see cref="CustomPool"/> it has no name, and never hands out what is in use.</summary>
/// <param name="create">Creates an object when none is free.</param>
/// <param name="onGet">Called before an object is handed out.</param>
/// <param name="onRelease">Called when an object is returned.</param>
/// <param name="onDestroy">Destroys objects that are no longer kept.</param>
/// <param name="most">How many free objects are kept; further ones are destroyed when they are returned.</param>
public sealed class ObjectPool<T>(Func<T> create, Action<T>? onGet = null, Action<T>? onRelease = null, Action<T>? onDestroy = null, int most = int.MaxValue)
    : IDisposable where T : class
{
    readonly Stack<T> _waiting = [];

    public T Get()
    {
        var item = _waiting.TryPop(out var waiting) ? waiting : create();
        onGet?.Invoke(item);
        return item;
    }

    /// <exception cref="InvalidOperationException">The object was returned twice, so that two users would get the same one.</exception>
    public void Release(T item)
    {
        if (_waiting.Contains(item)) throw new InvalidOperationException("It is in the pool already.");
        onRelease?.Invoke(item);
        if (_waiting.Count < most) _waiting.Push(item);
        else onDestroy?.Invoke(item);
    }

    /// <summary>Destroys all free objects.</summary>
    public void Dispose()
    {
        while (_waiting.TryPop(out var item)) onDestroy?.Invoke(item);
    }
}
