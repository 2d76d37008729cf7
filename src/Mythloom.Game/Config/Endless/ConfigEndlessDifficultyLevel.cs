namespace Mythloom.Game.Config;

public sealed class ConfigEndlessDifficultyLevel : KeyedTable<ConfigEndlessDifficultyLevelRecord>
{
    /// <summary>The stages of one endless loop.</summary>
    public const int StagesPerLevel = 60;

    public override string KeyCompare => nameof(ConfigEndlessDifficultyLevelRecord.id);

    public static int Count => ConfigController.ConfigEndlessDifficultyLevel.Records.Count;

    /// <summary>The index of the last level in each group.</summary>
    public static int[] MaxIndexByDiffGroup { get; private set; } = [];

    public void Initialize()
    {
        List<int> last = [];
        for (int i = 0; i < records.Count; i++)
        {
            if (i + 1 == records.Count || records[i + 1].idDiffGroup != records[i].idDiffGroup) last.Add(i);
        }
        MaxIndexByDiffGroup = [.. last];
    }

    /// <summary>Stages beyond the last level belong to it.</summary>
    public ConfigEndlessDifficultyLevelRecord GetDiffByStage(int stage)
    {
        int index = (stage - 1) / StagesPerLevel;
        return records[index >= 0 && index < records.Count ? index : ^1];
    }
}
