namespace Mythloom.Game.Config;

public sealed class ConfigMapPassive : KeyedTable<ConfigMapPassiveRecord>
{
    /// <summary>The level of every curse, 0 for the first.</summary>
    public static Dictionary<int, int> LevelBYID { get; } = [];

    public override string KeyCompare => nameof(ConfigMapPassiveRecord.id);

    public static int GetCurseLevelByID(int id) => LevelBYID.GetValueOrDefault(id);

    public void Initialize()
    {
        LevelBYID.Clear();
        foreach (var record in records)
        {
            if (!LevelBYID.TryAdd(record.id, 0)) continue;
            for (int i = 0; i < record.nextLevelPassiveID.Count; i++) LevelBYID[record.nextLevelPassiveID[i]] = i + 1;
        }
    }
}
