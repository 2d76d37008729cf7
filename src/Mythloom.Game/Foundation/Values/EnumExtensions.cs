using System.Globalization;

namespace Mythloom.Game.Foundation;

/// <summary>Flags and members of enumerations, and access to lists that never leaves their range.</summary>
public static class EnumExtensions
{
    /// <summary>Whether every flag of <paramref name="request"/> is set.</summary>
    [UnusedByGame]
    public static bool Contains<T>(Enum value, T request) where T : struct, Enum => Contains(Number(value), Number(request));

    [UnusedByGame]
    public static bool Contains(int[] data, int value) => Array.IndexOf(data, value) >= 0;

    public static IEnumerable<T> GetAllItems<T>() where T : struct, Enum => Enum.GetValues<T>();

    /// <summary>Every member, whichever value is given.</summary>
    [UnusedByGame]
    public static IEnumerable<T> GetAllItems<T>(Enum value) where T : struct, Enum => GetAllItems<T>();

    /// <summary>Every member whose flags are all set in <paramref name="value"/>, the one without flags included.</summary>
    [UnusedByGame]
    public static IEnumerable<T> GetAllSelectedItems<T>(Enum value) where T : struct, Enum
    {
        int flags = Number(value);
        return GetAllItems<T>().Where(item => Contains(flags, Number(item)));
    }

    public static T Parse<T>(string key) where T : struct, Enum => Enum.Parse<T>(key);

    public static TItem GetSafe<TItem>(this IReadOnlyList<TItem> list, int index, TItem defaultValue) =>
        (uint)index < (uint)list.Count ? list[index] : defaultValue;

    [UnusedByGame]
    public static TValue GetSafe<TItem, TValue>(this IReadOnlyList<TItem> list, int index, Func<TItem, TValue> selector, TValue defaultValue) =>
        (uint)index < (uint)list.Count ? selector(list[index]) : defaultValue;

    [UnusedByGame]
    public static TValue GetSafe<TKey, TValue>(this Dictionary<TKey, TValue> dic, TKey key, TValue defaultValue) where TKey : notnull =>
        dic.TryGetValue(key, out var value) ? value : defaultValue;

    static bool Contains(int flags, int request) => (flags & request) == request;

    static int Number(Enum value) => Convert.ToInt32(value, CultureInfo.InvariantCulture);
}

/// <summary>Marks a field whose enumeration is a set of flags: one bit for each member, in the order of declaration.</summary>
[UnusedByGame]
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagsAttribute : Attribute
{
    public static List<int> GetSelectedIndexes<T>(T val) where T : struct, Enum
    {
        int flags = Convert.ToInt32(val, CultureInfo.InvariantCulture);
        return [.. Enumerable.Range(0, Enum.GetValues<T>().Length).Where(i => (flags & 1 << i) != 0)];
    }

    public static List<string> GetSelectedStrings<T>(T val) where T : struct, Enum
    {
        string[] names = Enum.GetNames<T>();
        return [.. GetSelectedIndexes(val).Select(i => names[i])];
    }
}
