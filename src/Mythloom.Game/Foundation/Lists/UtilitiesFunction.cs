using System.Text;
using Newtonsoft.Json;

namespace Mythloom.Game.Foundation;

/// <summary>Picks from lists, lists made from lists, and small sums.</summary>
public static partial class UtilitiesFunction
{
    /// <summary>From the global source; the default, without a draw, when the list is empty.</summary>
    public static T? GetRandomElementOfList<T>(IReadOnlyList<T> list) => list.Count > 0 ? list[Chance.Range(0, list.Count)] : default;

    public static T? GetRandomElementOfList<T>(IReadOnlyList<T> list, Func<T, bool> condition) => GetRandomElementOfList(WhereToList(list, condition));

    public static T? GetRandomElementOfList<T>(IReadOnlyList<T> list, Func<T, bool> condition, SeededRandom rng) =>
        GetRandomElementOfIEnumerable(WhereToList(list, condition), rng);

    public static T? GetRandomElementOfArray<T>(T[] list) => GetRandomElementOfList(list);

    /// <summary>From the caller's generator; the default, without a draw, when the list is empty.</summary>
    public static T? GetRandomElementOfIEnumerable<T>(IReadOnlyList<T> enumerable, SeededRandom rng) =>
        enumerable.Count > 0 ? enumerable[rng.Next(enumerable.Count)] : default;

    [UnusedByGame]
    public static void Foreach<T>(this T[] source, Action<T> action)
    {
        foreach (var item in source) action(item);
    }

    [UnusedByGame]
    public static void Foreach<T>(this T[] source, Action<T, int> action)
    {
        for (int i = 0; i < source.Length; i++) action(source[i], i);
    }

    /// <summary>Only for those that are on the stage and switched on.</summary>
    [UnusedByGame]
    public static void ForeachAlive<T>(this T[] source, Action<T> action) where T : Node
    {
        foreach (var node in source)
        {
            if (node.Active) action(node);
        }
    }

    [UnusedByGame]
    public static TResult[]? Mapping<T, TResult>(this T[]? source, Func<T, TResult> action) =>
        source is null ? null : Array.ConvertAll(source, item => action(item));

    [UnusedByGame]
    public static List<TResult> SelectToList<T, TResult>(this IReadOnlyList<T>? source, Func<T, TResult> converter) =>
        source is null ? [] : [.. source.Select(converter)];

    public static List<T> WhereToList<T>(this IReadOnlyList<T>? source, Func<T, bool> converter) => source is null ? [] : [.. source.Where(converter)];

    /// <summary>Removes the first match only, and tells whether there was one.</summary>
    [UnusedByGame]
    public static bool RemoveWhere<T>(this List<T> source, Predicate<T> prediction)
    {
        int index = source.FindIndex(prediction);
        if (index >= 0) source.RemoveAt(index);
        return index >= 0;
    }

    [UnusedByGame]
    public static bool IsNullOrEmpty<T>(this T[]? array) => array is null || array.Length == 0;

    /// <summary>The default, and an error in the log, when there is none.</summary>
    [UnusedByGame]
    public static T? Last<T>(List<T>? data)
    {
        if (data is { Count: > 0 }) return data[^1];
        Log.Error("data is null or empty");
        return default;
    }

    [UnusedByGame]
    public static int Sum(List<int> source) => source.Sum();

    /// <summary>Added up in single precision, in the order of the list.</summary>
    public static float Sum(List<float> source)
    {
        float sum = 0;
        foreach (float value in source) sum += value;
        return sum;
    }

    [UnusedByGame]
    public static void CopyRow(int[,] array, int[] subarray, int row)
    {
        for (int column = 0; column < array.GetLength(1); column++) array[row, column] = subarray[column];
    }

    /// <summary>Adds under the key that the save gives it; throws when the key is taken.</summary>
    [UnusedByGame]
    public static void AddDictionaryByKey<TKey, T>(this Dictionary<string, T> dic, TKey key, T data) => dic.Add(StringUtility.ToKey(key), data);

    [UnusedByGame]
    public static int Generic<T>(T t) => CastTo<int>.From(t);

    /// <summary>A routine that calls back after seconds of game time.</summary>
    [UnusedByGame]
    public static IEnumerator<Wait> IEWaiting(float time, Action? callback)
    {
        yield return Wait.Seconds(time);
        callback?.Invoke();
    }

    /// <summary>A copy by way of JSON text, as the type that the value really has.</summary>
    public static T? CloneJson<T>(T? source) =>
        source is null ? default : (T?)JsonConvert.DeserializeObject(JsonConvert.SerializeObject(source), source.GetType());

    /// <summary>Size of the value as JSON, in bytes.</summary>
    [UnusedByGame]
    public static int MemoryLength(object o) => Encoding.UTF8.GetByteCount(JsonConvert.SerializeObject(o));
}
