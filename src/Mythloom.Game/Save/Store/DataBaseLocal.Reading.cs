using System.Collections;

namespace Mythloom.Game.Save;

public sealed partial class DataBaseLocal
{
    public T Read<T>(string path, bool isGetClone) => TryRead(path, isGetClone, out T value) ? value : default!;

    public T ReadByRawKey<T>(string path, object key, bool isGetClone) => TryReadByRawKey(path, key, isGetClone, out T value) ? value : default!;

    public T ReadGenericPath<T>(string path, bool isGetClone) => TryReadGenericPath(path, isGetClone, out T value) ? value : default!;

    public bool TryRead<T>(string path, bool isGetClone, out T value) => TryTake(Find(path, isGetClone), isGetClone, out value);

    public bool TryReadByRawKey<T>(string path, object key, bool isGetClone, out T value)
    {
        object? found = Find(path, isGetClone);
        // The usual kind needs no box for a number.
        if (typeof(T).IsValueType && found is Dictionary<string, T> known && key is string name) return known.TryGetValue(name, out value!);
        return TryTake((found as IDictionary)?[key], isGetClone, out value);
    }

    public T ReadArray<T>(string path, int index, bool isGetClone) =>
        index >= 0 && Find(path, isGetClone) is IList list && index < list.Count && TryTake(list[index], isGetClone, out T value) ? value : default!;

    /// <summary>Also true if there is no value at the end of the path.</summary>
    public bool TryReadGenericPath<T>(string text, bool isGetClone, out T value)
    {
        var path = SavePath.Of(text);
        bool found = SaveWalk.ReadDataByGenericPath.TryFind(path, GetRootDataByPath(path, isGetClone), out var slot);
        TryTake(found ? slot.Value : null, isGetClone, out value);
        return found;
    }

    /// <summary>
    /// Passes on each element of a list, each value of a dictionary (or each pair, if pairs are requested), or any other value as it is. These are the stored
    /// objects, in order.
    /// </summary>
    public void QueryData<T>(string text, Action<T> summer)
    {
        var path = SavePath.Of(text);
        if (!SaveWalk.QueryData.TryFind(path, GetRootDataByPath(path), out var slot) || slot.Value is not { } node) return;
        IEnumerable values = node switch
        {
            IDictionary dictionary => dictionary as IEnumerable<T> ?? (IEnumerable)dictionary.Values,
            IList { IsFixedSize: false } list => list,
            _ => new[] { node },
        };
        foreach (object? value in values) summer((T)value!);
    }

    /// <summary>The value at a path of fields; null if there is none.</summary>
    /// <param name="isGetClone">Whether the caller only takes a copy of it.</param>
    object? Find(string text, bool isGetClone = false)
    {
        var path = SavePath.Of(text);
        return SaveWalk.ReadDataBypath.TryFind(path, GetRootDataByPath(path, isGetClone), out var slot) ? slot.Value : null;
    }

    static bool TryTake<T>(object? found, bool isGetClone, out T value)
    {
        value = found is null ? default! : isGetClone && !typeof(T).IsValueType ? Cloner.DeepClone<T>(found)! : (T)found;
        return found is not null;
    }
}
