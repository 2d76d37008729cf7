namespace Mythloom.Engine;

/// <summary>Things of one kind, a file each, read when first asked for. Main thread only.</summary>
public sealed class ContentShelf<T>(string folder, string kind, Func<string, T> read) where T : class
{
    readonly Dictionary<string, T?> _known = [];

    public IReadOnlyList<string> Names => ContentFiles.Names(folder, ".json");

    public T? Find(string id)
    {
        if (_known.TryGetValue(id, out var found)) return found;
        try
        {
            found = read(id);
        }
        catch (Exception failure) when (failure is FormatException or IOException)
        {
            Log.Exception(failure, $"The {kind} {id} cannot be shown");
        }
        return _known[id] = found;
    }
}
