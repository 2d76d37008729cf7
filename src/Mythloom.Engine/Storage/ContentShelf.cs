using System.Collections.Concurrent;

namespace Mythloom.Engine;

/// <summary>Things of one kind, a file each, read when first asked for, on whatever thread.</summary>
public sealed class ContentShelf<T>(string folder, string kind, Func<string, T> read) where T : class
{
    readonly ConcurrentDictionary<string, Lazy<T?>> _known = [];

    public IReadOnlyList<string> Names => ContentFiles.Names(folder, ".json");

    public T? Find(string id) => _known.GetOrAdd(id, static (id, shelf) => new(() => shelf.TryRead(id)), this).Value;

    T? TryRead(string id)
    {
        try
        {
            return read(id);
        }
        catch (Exception failure) when (failure is FormatException or IOException)
        {
            Log.Exception(failure, $"The {kind} {id} cannot be shown");
            return null;
        }
    }
}
