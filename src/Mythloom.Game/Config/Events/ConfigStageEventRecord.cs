namespace Mythloom.Game.Config;

/// <summary>The events of a campaign map; number 0 is the endless mode.</summary>
public sealed class ConfigStageEventRecord
{
    public int id;

    /// <summary>By stage.</summary>
    public List<StageEventPool> stageEventPool = [];

    public StageEventPool GetPoolByStage(int stage, out int nextStage)
    {
        int at = StageBands.IndexByFirstStage(stageEventPool, stage, pool => pool.stageRange);
        nextStage = at + 1 < stageEventPool.Count ? stageEventPool[at + 1].stageRange : int.MaxValue;
        return stageEventPool[at];
    }
}
