namespace Mythloom.Game.Config;

/// <summary>The relics and quest items of runs.</summary>
public sealed class ConfigWorldItem : KeyedTable<WorldItemDataSO>
{
    public override string KeyCompare => nameof(WorldItemDataSO.key);

    /// <summary>Null for a key that is no longer in the table.</summary>
    public WorldItemDataSO? GetItems(string key) => GetRecordByKeySearch(key);

    public WorldItemDataSO? GetQuestItem(int id) => records.Find(item => item.worldItemType == WorldItemType.QuestItem && item.ID == id);
}
