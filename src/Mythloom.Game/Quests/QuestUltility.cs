using System.Globalization;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>
/// The start values of tasks' counters, and the texts of the tasks. A counter for something that the player owns begins with the current value when it is first
/// read; after that, only reports change it.
/// </summary>
public static partial class QuestUltility
{
    public static int GetOrCreateCacheDataCollection(TaskType type, int[] datas) =>
        GetOrCreateCacheDataCollection(Task.GetTaskCollectionDataKey(type, datas), () => Create(type, datas));

    public static int GetOrCreateCacheDataCollection(TaskType type, string key) => GetOrCreateCacheDataCollection(key, () => Create(type, key));

    /// <summary>Like the other overloads, for a collection that is not saved yet.</summary>
    public static int GetOrCreateCacheDataCollection(Dictionary<string, int> source, TaskType type, int[] datas) =>
        GetOrCreateCacheDataCollection(source, Task.GetTaskCollectionDataKey(type, datas), () => Create(type, datas));

    [UnusedByGame]
    public static int GetOrCreateCacheDataCollection(Dictionary<string, int> source, TaskType type, string key) =>
        GetOrCreateCacheDataCollection(source, key, () => Create(type, key));

    /// <summary>The start value for a new record of the task: the counter's current value, so that only later progress counts.</summary>
    public static int StartOf(int task) =>
        ConfigController.ConfigTask.GetRecordByKeySearch(task) is { useDC: true } row ? GetOrCreateCacheDataCollection(row.taskType, [.. row.listParams]) : 0;

    public static int Create(TaskType type, int[] datas) => Seeds.GetValueOrDefault(type)?.Invoke(datas) ?? 0;

    /// <summary>Reads the parameters from the key.</summary>
    public static int Create(TaskType type, string key)
    {
        string[] pieces = key.Split('_');
        if (type == TaskType.ChallengeLevelClearTime) return Create(type, [.. pieces.TakeLast(2).Select(piece => ToNumber(piece) ?? 0)]);
        if (type == TaskType.CharacterLevelAmount) return Create(type, [ToNumber(pieces[^1]) ?? 0]);
        return Create(type, [.. pieces.Skip(pieces.Length > 2 ? 2 : 1).Select(ToNumber).OfType<int>()]);
    }

    static int GetOrCreateCacheDataCollection(string key, Func<int> create)
    {
        if (key == "") return 0;
        if (DataAPIController.TryGetData(DataPath.PLAYER_DATA_COLLECTION, key, out int counted)) return counted;
        int start = create();
        DataAPIController.SetValueCollection(key, start);
        return start;
    }

    static int GetOrCreateCacheDataCollection(Dictionary<string, int> source, string key, Func<int> create)
    {
        if (key == "") return 0;
        string entry = StringUtility.ToKey(key);
        return source.TryGetValue(entry, out int counted) ? counted : source[entry] = create();
    }

    static int? ToNumber(string text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : null;
}
