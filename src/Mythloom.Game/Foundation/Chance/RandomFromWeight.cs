namespace Mythloom.Game.Foundation;

/// <summary>
/// Every choice by weight. A number is drawn between 0 and the sum of the weights and walked down entry by entry; a draw on the border
/// of two entries takes the later one, and when nothing else is left the last entry wins, whatever its weight. Without a function that
/// maps it, the position (or id, or key) is itself the result. An empty list is logged and gives the default.
/// </summary>
public static class RandomFromWeight<T>
{
    public static T? GetRandomIndexFromListRate(IReadOnlyList<int> data, Func<int, T>? func = null) =>
        Mapped(Pick(data, 0, static (_, weight, _) => weight), func);

    [UnusedByGame]
    public static T? GetRandomIndexFromArrayRate(int[] data, Func<int, T>? func = null) => GetRandomIndexFromListRate(data, func);

    public static T? GetRandomIndexFromListRate(IReadOnlyList<float> data, Func<int, T>? func = null) =>
        Mapped(Pick(data, 0, static (_, weight, _) => weight), func);

    public static T? GetRandomIndexFromListRate(IReadOnlyList<float> data, SeededRandom random, Func<int, T>? func = null)
    {
        if (IsEmpty(data.Count)) return default;
        float draw = (float)(random.NextDouble() * Sum(data, 0, static (_, weight, _) => weight));
        return Mapped(Walk(data, 0, static (_, weight, _) => weight, draw), func);
    }

    /// <summary>Each weight is multiplied by the one at the same place of <paramref name="multiplier"/>, if there are any.</summary>
    public static T? GetRandomIndexFromListRate(IReadOnlyList<float> data, IReadOnlyList<float>? multiplier, Func<int, T>? func = null) =>
        multiplier is not { Count: > 0 }
            ? GetRandomIndexFromListRate(data, func)
            : Mapped(Pick(data, multiplier, static (by, weight, i) => weight * by[i]), func);

    /// <summary>The function gets the weight of the chosen key.</summary>
    [UnusedByGame]
    public static T? GetRandomIndexFromListRate(Dictionary<string, int> data, Func<int, T>? func = null)
    {
        if (data.Count == 0)
        {
            Log.Error("List data wieght = 0");
            return default;
        }
        var (key, weight) = PickPair(data, static weight => weight);
        return func is null ? CastTo<T>.From(key) : func(weight);
    }

    /// <summary>The function gets the id of the chosen element.</summary>
    public static T? GetRandomIndexFromListRate(IReadOnlyList<WeightElement> data, Func<int, T>? func = null)
    {
        int at = Pick(data, 0, static (_, element, _) => element.weight);
        return at < 0 ? default : func is null ? CastTo<T>.From(data[at].GetValue()) : func(data[at].id);
    }

    /// <summary>Each weight is multiplied by the last multiplier with the same id, if there is one; the result is always an id.</summary>
    public static T? GetRandomIndexFromListRate(IReadOnlyList<WeightElement> data, IReadOnlyList<WeightElement>? multiplier, Func<int, T>? func = null)
    {
        if (multiplier is not { Count: > 0 }) return GetRandomIndexFromListRate(data, func);
        int at = Pick(data, multiplier, static (by, element, _) => element.weight * Factor(by, element.id));
        return at < 0 ? default : Mapped(data[at].id, func);
    }

    public static Item GetRandomItemFromItemWeight(IReadOnlyList<ItemWeight> data)
    {
        int at = Pick(data, 0, static (_, entry, _) => entry.weight);
        return at < 0 ? default : data[at].item;
    }

    /// <summary>The id of the chosen element.</summary>
    public static int GetRandomItemFromItemWeight(IReadOnlyList<WeightElement> data, SeededRandom rand)
    {
        int at = Pick(rand, data, static element => element.weight);
        return at < 0 ? 0 : data[at].id;
    }

    /// <summary>The getter must return the same weight each time it is called for an element; this holds for all overloads below.</summary>
    public static T? GetRandomIndexFromListRate<T2>(SeededRandom rand, IReadOnlyList<T2> data, Func<T2, float> rateGetter, Func<int, T>? func = null) =>
        Mapped(Pick(rand, data, rateGetter), func);

    public static T? GetRandomIndexFromListRate<T2>(IReadOnlyList<T2> data, Func<T2, float> rateGetter, Func<int, T>? func = null) =>
        Mapped(Pick(data, rateGetter, static (rate, element, _) => rate(element)), func);

    [UnusedByGame]
    public static T? GetRandomIndexFromListRate<T2>(Dictionary<string, T2> data, Func<T2, float> convert, Func<T2, T> func) =>
        IsEmpty(data.Count) ? default : func(PickPair(data, convert).Value);

    static T? Mapped(int position, Func<int, T>? func) => position < 0 ? default : func is null ? CastTo<T>.From(position) : func(position);

    static bool IsEmpty(int count)
    {
        if (count == 0) Log.Error("List data weight = 0");
        return count == 0;
    }

    static float Factor(IReadOnlyList<WeightElement> multiplier, int id)
    {
        for (int i = multiplier.Count - 1; i >= 0; i--)
        {
            if (multiplier[i].id == id) return multiplier[i].weight;
        }
        return 1;
    }

    /// <summary>The chosen position, drawn from the global source; -1 in an empty list.</summary>
    static int Pick<T2, TState>(IReadOnlyList<T2> data, TState state, Func<TState, T2, int, float> weight) =>
        IsEmpty(data.Count) ? -1 : Walk(data, state, weight, Chance.Range(0, Sum(data, state, weight)));

    static float Sum<T2, TState>(IReadOnlyList<T2> data, TState state, Func<TState, T2, int, float> weight)
    {
        float sum = 0;
        for (int i = 0; i < data.Count; i++) sum += weight(state, data[i], i);
        return sum;
    }

    static int Walk<T2, TState>(IReadOnlyList<T2> data, TState state, Func<TState, T2, int, float> weight, float draw)
    {
        int at = -1;
        while (draw >= 0 && at + 1 < data.Count) draw -= weight(state, data[++at], at);
        return at;
    }

    /// <summary>The chosen position, drawn from the caller's generator and walked in double precision; -1 in an empty list.</summary>
    static int Pick<T2>(SeededRandom random, IReadOnlyList<T2> data, Func<T2, float> weight)
    {
        if (IsEmpty(data.Count)) return -1;
        double draw = random.NextDouble() * Sum(data, weight, static (rate, element, _) => rate(element));
        int at = -1;
        while (draw >= 0 && at + 1 < data.Count) draw -= weight(data[++at]);
        return at;
    }

    static KeyValuePair<string, T2> PickPair<T2>(Dictionary<string, T2> data, Func<T2, float> weight)
    {
        float sum = 0;
        foreach (var (_, value) in data) sum += weight(value);
        float draw = Chance.Range(0, sum);
        KeyValuePair<string, T2> chosen = default;
        foreach (var pair in data)
        {
            chosen = pair;
            draw -= weight(pair.Value);
            if (draw < 0) break;
        }
        return chosen;
    }
}
