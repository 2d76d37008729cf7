namespace Mythloom.Game.Foundation;

/// <summary>Lists in random order. Shuffling uses an unseeded source and can't be repeated; a pick can, if the caller passes a generator.</summary>
public static class ShufflingExtension
{
    public static void Shuffle<T>(this IList<T> list)
    {
        for (int n = list.Count; n > 1; n--) Swap(list, Shuffler.Next(n), n - 1);
    }

    /// <summary><paramref name="res"/> gets the former position of each element.</summary>
    public static void Shuffle<T>(this IList<T> list, out int[] res)
    {
        res = [.. Enumerable.Range(0, list.Count)];
        for (int n = list.Count; n > 1; n--)
        {
            int k = Shuffler.Next(n);
            Swap(list, k, n - 1);
            Swap(res, k, n - 1);
        }
    }

    /// <summary>The list must have an element.</summary>
    [UnusedByGame]
    public static T Random<T>(this IReadOnlyList<T> list) => list[Shuffler.Next(list.Count)];

    /// <summary>The list must have an element.</summary>
    [UnusedByGame]
    public static T Random<T>(this IReadOnlyList<T> list, SeededRandom random) => list[random.Next(list.Count)];

    /// <summary>The list must have an element.</summary>
    [UnusedByGame]
    public static T Last<T>(IReadOnlyList<T> list) => list[list.Count - 1];

    /// <summary>This many different elements, or all if the list has fewer, in random order.</summary>
    public static List<T> GetRandomElements<T>(this IReadOnlyList<T> list, int elementsCount) =>
        [.. list.OrderBy(_ => RandomId.Next()).Take(elementsCount)];

    static void Swap<T>(IList<T> list, int a, int b) => (list[a], list[b]) = (list[b], list[a]);
}
