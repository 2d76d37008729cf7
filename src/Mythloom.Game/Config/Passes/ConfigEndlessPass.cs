namespace Mythloom.Game.Config;

/// <summary>The milestones of a reward pass, by ascending level.</summary>
public sealed class ConfigEndlessPass : KeyedTable<PassItemRecord>
{
    public override string KeyCompare => nameof(PassItemRecord.id);

    /// <summary>
    /// The position of the progress marker, counted in milestones, and how far it is on its way to the next one. The start of each loop takes up a position
    /// too.
    /// </summary>
    public int GetCurrentMilestone(int currentLevel, out float offset)
    {
        int loopPlaces = 1;
        int lastLoop = 0;
        for (int i = 1; i < records.Count; i++)
        {
            int before = records[i - 1].level;
            int next = records[i].level;
            if (before / ConfigEndlessDifficultyLevel.StagesPerLevel > lastLoop)
            {
                loopPlaces++;
                lastLoop = before / ConfigEndlessDifficultyLevel.StagesPerLevel;
            }
            if (currentLevel >= next) continue;

            offset = 1 - (float)(next - currentLevel) / (next - before);
            return loopPlaces + i - 1;
        }
        offset = 0;
        return loopPlaces + records.Count - 1;
    }

    /// <summary>The last milestone that was reached. The first one counts as reached from the start.</summary>
    [UnusedByGame]
    public int GetCurrentIndex(int currentLevel)
    {
        int next = 1;
        while (next < records.Count && records[next].level <= currentLevel) next++;
        return next - 1;
    }
}
