namespace Mythloom.Engine;

/// <summary>
/// Objects that are called in one stage of the frame, in the order in which they were added. Those added during the stage wait for the next one.
/// </summary>
sealed class FrameList<T>
{
    readonly List<T> _items = [];

    public void Add(T item) => _items.Add(item);

    public void Clear() => _items.Clear();

    /// <summary>Calls the action for each item, except for those added meanwhile.</summary>
    public void ForEach(Action<T> action)
    {
        int count = _items.Count;
        for (int i = 0; i < count; i++) action(_items[i]);
    }

    /// <summary>Calls each item and removes those that return false.</summary>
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
