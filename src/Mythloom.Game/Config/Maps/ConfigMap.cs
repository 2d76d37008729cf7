namespace Mythloom.Game.Config;

public sealed class ConfigMap : KeyedTable<ConfigMapRecord>
{
    /// <summary>The ranges of stages repeat after this many.</summary>
    const int StageCycle = 100;

    List<ConfigMapRecord> sortedRecord = [];

    /// <summary>Whether the run has unlocked a map. Set by the room that keeps the state of the run.</summary>
    [Joint]
    public static Func<int, bool> IsMapUnlocked { get; set; } = null!;

    public override string KeyCompare => nameof(ConfigMapRecord.id);

    /// <summary>By priority.</summary>
    [UnusedByGame]
    public List<ConfigMapRecord> SortedRecord => sortedRecord;

    public override void InitComparison()
    {
        base.InitComparison();
        sortedRecord = [.. records.OrderBy(map => map.priority)];
    }

    public static bool GetCondition(UnlockCondition condition) => condition.condition != UnlockConditionType.UnlockMap || IsMapUnlocked(condition.idTarget);

    public List<ConfigMapRecord> GetConfigMapByPriorty(int priority) => records.FindAll(map => map.priority == priority);

    /// <summary>Different maps for a stage, as many as there are. If none fits, one of those without priority.</summary>
    public List<ConfigMapRecord> GetMap(int currentStage, int mapCount)
    {
        var fitting = sortedRecord.FindAll(map => Fits(map, currentStage % StageCycle));
        List<ConfigMapRecord> chosen = [];
        while (chosen.Count < mapCount && fitting.Count > 0)
        {
            var map = UtilitiesFunction.GetRandomElementOfList(fitting)!;
            fitting.Remove(map);
            chosen.Add(map);
        }
        if (chosen.Count == 0 && UtilitiesFunction.GetRandomElementOfList(GetConfigMapByPriorty(0)) is { } fallback) chosen.Add(fallback);
        return chosen;
    }

    [UnusedByGame]
    public List<int> GetMapID(int currentStage, int mapCount) => [.. GetMap(currentStage, mapCount).Select(map => map.id)];

    static bool Fits(ConfigMapRecord map, int stage) =>
        map.stageRange.x <= stage && stage <= map.stageRange.y && map.unlockConditions.TrueForAll(GetCondition);
}
