using System.Numerics;

namespace Mythloom.Game.Foundation;

/// <summary>Small calculations that the rules share, and dictionaries whose values are collections.</summary>
public static class MathUtility
{
    public const float TOLERANCE = 0.000001f;

    /// <summary>A card's number as the id of its plain variant.</summary>
    public static Int2 ToVector2Int(int baseValue) => new(baseValue, 0);

    /// <summary>Turned counter-clockwise, by degrees.</summary>
    [UnusedByGame]
    public static Vector2 RotateVec2(Vector2 old, float angle)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(angle));
        return new(old.X * cos - old.Y * sin, old.X * sin + old.Y * cos);
    }

    /// <summary>The sum of the powers of n from the first exponent up to, not including, the last; a single power if both are equal.</summary>
    [UnusedByGame]
    public static float SumOfNPowK(float n, int kStart, int kEnd)
    {
        if (kStart == kEnd) return MathF.Pow(n, kEnd);
        if (MathF.Abs(n - 2) < TOLERANCE) return MathF.Pow(n, kStart) * (MathF.Pow(n, kEnd - kStart) - 1);
        float sum = 0;
        for (int k = kStart; k < kEnd; k++) sum += MathF.Pow(n, k);
        return sum;
    }

    /// <summary>A share that is applied several times: each time after the first adds the share of what the first left over.</summary>
    [UnusedByGame]
    public static float MultiplyPercentByTime(float baseValue, float time)
    {
        float share = MathF.Abs(baseValue), result = share;
        for (int k = 1; time > k; k++) result += share * (1 - share);
        return baseValue < 0 ? -result : result;
    }

    public static void AddToDicOfList<TKey, T>(this Dictionary<TKey, List<T>> dic, TKey key, T value, bool isAllowDuplicate) where TKey : notnull
    {
        if (!dic.TryGetValue(key, out var list)) dic[key] = [value];
        else if (isAllowDuplicate || !list.Contains(value)) list.Add(value);
    }

    [UnusedByGame]
    public static void AddToDicOfList<TKey, T>(this Dictionary<TKey, HashSet<T>> dic, TKey key, T value) where TKey : notnull
    {
        if (!dic.TryGetValue(key, out var set)) dic[key] = set = [];
        set.Add(value);
    }

    /// <summary>An existing value under both keys stays.</summary>
    [UnusedByGame]
    public static void AddToDicOfDic<TKey, TKey2, T>(this Dictionary<TKey, Dictionary<TKey2, T>> dic, TKey key, TKey2 key2, T value)
        where TKey : notnull where TKey2 : notnull
    {
        if (!dic.TryGetValue(key, out var inner)) dic[key] = inner = [];
        inner.TryAdd(key2, value);
    }
}
