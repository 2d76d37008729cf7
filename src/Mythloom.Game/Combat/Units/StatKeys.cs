using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The keys under which stats and counters are saved. They are composed once and then reused.</summary>
public static class StatKeys
{
    static readonly string[] Stats =
        [.. Enumerable.Range(0, Enum.GetValues<StatType>().Max(static type => (int)type) + 1).Select(static type => StringUtility.ToKey((StatType)type))];

    static readonly Dictionary<(CounterType, UnitCounterType, int), string> Counters = [];

    static readonly Dictionary<(UnitCounterType, int), string> RunCounters = [];

    public static string ToKey(this StatType type) => Stats[(int)type];

    public static string ToKey(this CounterType type, UnitCounterType counter, int index)
    {
        if (!Counters.TryGetValue((type, counter, index), out string? key)) Counters[(type, counter, index)] = key = $"{type}_{counter}_{index}";
        return key;
    }

    /// <summary>The key of a counter for the whole run.</summary>
    public static string ToRunKey(this UnitCounterType counter, int index)
    {
        if (!RunCounters.TryGetValue((counter, index), out string? key)) RunCounters[(counter, index)] = key = $"{counter}_{index}";
        return key;
    }
}
