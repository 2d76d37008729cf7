using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The keys under which stats and stored values are saved. They are composed once and then reused.</summary>
public static class StatKeys
{
    static readonly string[] Stats =
        [.. Enumerable.Range(0, Enum.GetValues<StatType>().Max(static type => (int)type) + 1).Select(static type => StringUtility.ToKey((StatType)type))];

    static readonly Dictionary<string, string> TurnValues = [], BattleValues = [];

    public static string ToKey(this StatType type) => Stats[(int)type];

    /// <summary>The key of a value that a unit stores for the turn or the battle.</summary>
    public static string ToFixedKey(this CounterType type, string name)
    {
        var keys = type == CounterType.Turn ? TurnValues : BattleValues;
        return keys.TryGetValue(name, out string? key) ? key : keys[name] = $"{type}_{name}";
    }
}
