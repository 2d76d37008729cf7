using Mythloom.Game.Save;

namespace Mythloom.Tests.Months;

/// <summary>When a player reached what, and what the account got.</summary>
public sealed class Diary
{
    /// <summary>Where the account keeps what is only counted.</summary>
    static readonly string[] Counted =
    [
        DataPath.DIC_CURRENCY_DATA, DataPath.SHARD_DATA, DataPath.CLASS_SHARD_DATA, DataPath.DIC_CLASS_CURRENCY_DATA, DataPath.DIC_CARD_PACK_CURRENCY_DATA,
        DataPath.DUNGEON_KEY_DATA, DataPath.CARD_COLLECTION_DATA,
    ];

    static readonly string[] Stacked = [DataPath.CONSUMABLE_ITEM_DATA, DataPath.AUTO_MODE_ITEM_DATA, DataPath.CELESTIAL_QUARRY_TOOL_DATA];

    Dictionary<(string Root, string Key), int> _held = [];

    /// <summary>From 1.</summary>
    public int Day { get; set; }

    public double Minutes { get; set; }

    /// <summary>The first time of everything.</summary>
    public Dictionary<string, (int Day, double Hour)> Reached { get; } = [];

    /// <summary>Gains without the expenses, by the root and key of the save.</summary>
    public Dictionary<(string Root, string Key), long> Gained { get; } = [];

    /// <summary>How often each thing was done.</summary>
    public SortedDictionary<string, int> Done { get; } = [];

    public void Reach(string what) => Reached.TryAdd(what, (Day, Minutes / 60));

    public void Count(string deed, int times = 1)
    {
        if (times > 0) Done[deed] = Done.GetValueOrDefault(deed) + times;
    }

    /// <summary>Compares with the last look. Call it after each deed, so that no gain hides behind an expense.</summary>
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
