namespace Mythloom.Game.Config;

/// <summary>The order of keys whose type is only known at run time.</summary>
static class KeyOrder
{
    public static int Compare(object? a, object? b) => (a, b) switch
    {
        (string or null, string or null) => string.CompareOrdinal((string?)a, (string?)b),
        (null, _) => -1,
        _ => ((IComparable)a).CompareTo(b),
    };
}

/// <summary>The same order for keys of one type, without boxing them.</summary>
static class KeyOrder<TKey>
{
    public static int Compare(TKey a, TKey b) =>
        typeof(TKey) == typeof(string) ? string.CompareOrdinal((string?)(object?)a, (string?)(object?)b) : Comparer<TKey>.Default.Compare(a, b);

    public static int Find(TKey[] keys, TKey key)
    {
        int low = 0, high = keys.Length - 1;
        while (low <= high)
        {
            int middle = low + (high - low) / 2;
            int order = Compare(keys[middle], key);
            if (order == 0) return middle;
            if (order < 0) low = middle + 1;
            else high = middle - 1;
        }
        return ~low;
    }
}
