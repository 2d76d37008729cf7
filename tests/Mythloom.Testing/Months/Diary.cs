using Mythloom.Game.Save;

namespace Mythloom.Tests.Months;

/// <summary>Records when the player reached something for the first time, and what the account received.</summary>
public sealed class Diary
{
    /// <summary>The save keys under which the account stores plain counters.</summary>
    static readonly string[] Counted =
    [
        DataPath.DIC_CURRENCY_DATA, DataPath.SHARD_DATA, DataPath.CLASS_SHARD_DATA, DataPath.DIC_CLASS_CURRENCY_DATA, DataPath.DIC_CARD_PACK_CURRENCY_DATA,
        DataPath.DUNGEON_KEY_DATA, DataPath.CARD_COLLECTION_DATA,
    ];

    static readonly string[] Stacked = [DataPath.CONSUMABLE_ITEM_DATA, DataPath.AUTO_MODE_ITEM_DATA, DataPath.CELESTIAL_QUARRY_TOOL_DATA];

    Dictionary<(string Root, string Key), int> _held = [];

    /// <summary>Starts at 1.</summary>
    public int Day { get; set; }

    public double Minutes { get; set; }

    /// <summary>Day and hours played at which something happened for the first time.</summary>
    public Dictionary<string, (int Day, double Hour)> Reached { get; } = [];

    /// <summary>Everything received, without subtracting what was spent, by root and key of the save.</summary>
    public Dictionary<(string Root, string Key), long> Gained { get; } = [];

    /// <summary>How often each activity was done.</summary>
    public SortedDictionary<string, int> Done { get; } = [];

    public void Reach(string what) => Reached.TryAdd(what, (Day, Minutes / 60));

    public void Count(string deed, int times = 1)
    {
        if (times > 0) Done[deed] = Done.GetValueOrDefault(deed) + times;
    }

    /// <summary>Compares the account with the previous call. Call it after each action, so that spending can't hide something received.</summary>
    public void Look()
    {
        Dictionary<(string, string), int> now = [];
        foreach (string root in Counted)
            foreach (var (key, amount) in DataAPIController.GetRefData<Dictionary<string, int>>(root)) now[(root, key)] = amount;
        foreach (string root in Stacked)
            foreach (var (key, item) in DataAPIController.GetRefData<Dictionary<string, Item>>(root)) now[(root, key)] = item.amount;
        foreach (var (thing, amount) in now)
        {
            int gain = amount - _held.GetValueOrDefault(thing);
            if (gain > 0) Gained[thing] = Gained.GetValueOrDefault(thing) + gain;
        }
        _held = now;
    }

    public double PerDay(CurrencyType type) => (double)GainOf(DataPath.DIC_CURRENCY_DATA, type) / Day;

    public long GainOf(string root, object? key = null) => key is null
        ? Gained.Where(gain => gain.Key.Root == root).Sum(gain => gain.Value)
        : Gained.GetValueOrDefault((root, StringUtility.ToKey(key)));
}
