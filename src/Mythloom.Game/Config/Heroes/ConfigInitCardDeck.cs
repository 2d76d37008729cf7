namespace Mythloom.Game.Config;

/// <summary>The classes, with a row for each level.</summary>
public sealed class ConfigInitCardDeck : KeyedTable<ConfigInitCardDeckRecord>
{
    public Dictionary<int, ComboType> groupByID = [];

    public static int BASE_CLASS_COUNT { get; private set; }

    public override string KeyCompare => nameof(ConfigInitCardDeckRecord.id);

    public void Init()
    {
        SortPool();
        groupByID = records.ToDictionary(record => record.id, record => record.soulType);
        BASE_CLASS_COUNT = records.Count(record => record.Level == 1);
    }

    /// <summary>Sorts the card pools like the card table, because they are looked up in that order.</summary>
    public void SortPool()
    {
        foreach (var record in records) record.initCardPool.Sort();
    }

    public ComboType GetSoulById(int id) => groupByID.GetValueOrDefault(id, ComboType.None);

    /// <summary>The colours of a hero's three classes.</summary>
    [UnusedByGame]
    public List<ComboType> GetSoulById(IReadOnlyList<int> data) => [GetSoulById(data[0]), GetSoulById(data[1]), GetSoulById(data[2])];
}
