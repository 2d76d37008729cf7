namespace Mythloom.Game.Foundation;

/// <summary>Things that one owner uses again and again. Unlike a <see cref="CustomPool"/> it has no name, and never hands out what is in use.</summary>
/// <param name="create">Makes one when none is waiting.</param>
/// <param name="onGet">Before each hand-out.</param>
/// <param name="onRelease">When one comes back.</param>
/// <param name="onDestroy">Ends those that are no longer kept.</param>
/// <param name="most">How many may wait; what comes back beyond that is destroyed.</param>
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

    /// <exception cref="InvalidOperationException">It came back before: two users would get the same one.</exception>
    public void Release(T item)
    {
        if (_waiting.Contains(item)) throw new InvalidOperationException("It is in the pool already.");
        onRelease?.Invoke(item);
        if (_waiting.Count < most) _waiting.Push(item);
        else onDestroy?.Invoke(item);
    }

    /// <summary>Destroys all that wait.</summary>
    public void Dispose()
    {
        while (_waiting.TryPop(out var item)) onDestroy?.Invoke(item);
    }
}
