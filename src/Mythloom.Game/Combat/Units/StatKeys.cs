using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The keys under which stats and counters are saved. They are composed once and then reused.</summary>
public static class StatKeys
{
    static readonly string[] Stats =
        [.. Enumerable.Range(0, Enum.GetValues<StatType>().Max(static type => (int)type) + 1).Select(static type => StringUtility.ToKey((StatType)type))];

    /// <summary>By kind and index as one number, which is found faster than a tuple.</summary>
    static readonly Dictionary<long, string> RunCounters = [];

    static readonly Dictionary<string, string> TurnValues = [], BattleValues = [];

    public static string ToKey(this StatType type) => Stats[(int)type];

    /// <summary>The key of a value that a unit stores for the turn or the battle.</summary>
    public static string ToFixedKey(this CounterType type, string name)
    {
        var keys = type == CounterType.Turn ? TurnValues : BattleValues;
        return keys.TryGetValue(name, out string? key) ? key : keys[name] = $"{type}_{name}";
    }

    /// <summary>The key of a counter for the whole run.</summary>
    public static string ToRunKey(this UnitCounterType counter, int index)
    {
        long number = (long)counter << 32 | (uint)index;
        if (!RunCounters.TryGetValue(number, out string? key)) RunCounters[number] = key = $"{counter}_{index}";
        return key;
    }
}
