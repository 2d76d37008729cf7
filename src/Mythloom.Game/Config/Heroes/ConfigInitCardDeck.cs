namespace Mythloom.Game.Config;

/// <summary>The classes, with a row for each level.</summary>
public sealed class ConfigInitCardDeck : KeyedTable<ConfigInitCardDeckRecord>
{
    public Dictionary<int, ComboType> groupByID = [];

    public static int BASE_CLASS_COUNT { get; private set; }

    public override string KeyCompare => nameof(ConfigInitCardDeckRecord.id);

    public void Init()
    {
        InheritFromFirstLevel();
        SortPool();
        groupByID = records.ToDictionary(record => record.id, record => record.soulType);
        BASE_CLASS_COUNT = records.Count(record => record.Level == 1);
    }

    /// <summary>Sorts the card pools like the card table, because they are looked up in that order.</summary>
    public void SortPool()
    {
        foreach (var record in records) record.initCardPool.Sort();
    }

    /// <summary>A higher level has the first one's lists where its own row leaves them empty.</summary>
    void InheritFromFirstLevel()
    {
        foreach (var level in records.Where(record => record.Level > 1))
        {
            if (GetRecordByKeySearch(level.RootId) is not { } first) continue;
            if (level.initCardPool.Count == 0) level.initCardPool = first.initCardPool;
            if (level.baseCard.Count == 0) level.baseCard = first.baseCard;
            if (level.gemRewardPool.Count == 0) level.gemRewardPool = first.gemRewardPool;
            if (level.unlockedReward.Count == 0) level.unlockedReward = first.unlockedReward;
        }
    }

    public ComboType GetSoulById(int id) => groupByID.GetValueOrDefault(id, ComboType.None);

    /// <summary>The colours of a hero's three classes.</summary>
    [UnusedByGame]
    public List<ComboType> GetSoulById(IReadOnlyList<int> data) => [GetSoulById(data[0]), GetSoulById(data[1]), GetSoulById(data[2])];
}
