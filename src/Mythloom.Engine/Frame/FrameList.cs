namespace Mythloom.Engine;

/// <summary>What takes part in one stage of the frame, in the order of its start. Whoever joins during the stage waits for the next one.</summary>
sealed class FrameList<T>
{
    readonly List<T> _items = [];

    public void Add(T item) => _items.Add(item);

    public void Clear() => _items.Clear();

    /// <summary>Whoever joins meanwhile is left out.</summary>
    public void ForEach(Action<T> action)
    {
        int count = _items.Count;
        for (int i = 0; i < count; i++) action(_items[i]);
    }

    /// <summary>Gives each item its turn and drops those that answer false.</summary>
    public void Run(Func<T, bool> stays)
    {
        int count = _items.Count, kept = 0;
        for (int i = 0; i < count; i++)
        {
            var item = _items[i];
            if (stays(item)) _items[kept++] = item;
        }
        _items.RemoveRange(kept, count - kept);
    }
}
