using System.Collections.Concurrent;

namespace Mythloom.Engine;

/// <summary>Objects that are each read from a file, on first request and on any thread, and released by <see cref="ReleaseUnused"/>.</summary>
public sealed class ContentShelf<T>(string folder, string kind, Func<string, T> read) where T : class
{
    readonly ConcurrentDictionary<string, Entry> _known = [];

    public IReadOnlyList<string> Names => ContentFiles.Names(folder, ".json");

    /// <summary>Returns the same object as long as anything refers to it.</summary>
    public T? Find(string id)
    {
        var entry = _known.GetOrAdd(id, static _ => new());
        lock (entry)
        {
            entry.WasAsked = true;
            if (entry.Kept is null && !entry.HasFailed && !entry.Weak.TryGetTarget(out entry.Kept))
            {
                entry.Weak.SetTarget(entry.Kept = TryRead(id));
                entry.HasFailed = entry.Kept is null;
            }
            return entry.Kept;
        }
    }

    /// <summary>Releases what was not requested since the previous call.</summary>
    public void ReleaseUnused()
    {
        foreach (var entry in _known.Values)
        {
            lock (entry)
            {
                if (!entry.WasAsked) entry.Kept = null;
                entry.WasAsked = false;
            }
        }
    }

    T? TryRead(string id)
    {
        try
        {
            return SpareCores.WithoutPause(() => read(id));
        }
        catch (Exception failure) when (failure is FormatException or IOException)
        {
            Log.Exception(failure, $"The {kind} {id} cannot be shown");
            return null;
        }
    }

    sealed class Entry
    {
        public readonly WeakReference<T?> Weak = new(null);
        public T? Kept;
        public bool WasAsked, HasFailed;
    }
}
