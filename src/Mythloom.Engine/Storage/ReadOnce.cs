namespace Mythloom.Engine;

/// <summary>Something that is read from files on first use, on any thread. If that fails, the next use tries again.</summary>
public sealed class ReadOnce<T>(Func<T> read) where T : class
{
    readonly Lock _gate = new();
    volatile T? _value;

    public T Value
    {
        get
        {
            if (_value is { } known) return known;
            lock (_gate) return _value ??= read();
        }
    }
}
