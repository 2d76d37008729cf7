namespace Mythloom.Game.Config;

/// <summary>What the success of an expedition is made of. All are shares, 0.15 for 15 %.</summary>
public sealed class ConfigAutomodeGeneral : SingleDataCreator<ConfigAutomodeGeneral>
{
    /// <summary>For each hero that has cleared the difficulty.</summary>
    public float percentByGodCleared;
    public float deltaPercentByDiffLevel;
    public float deltaPercentByDiffGroup;

    /// <summary>The most that heroes can add.</summary>
    public float capNX;

    /// <summary>With <see cref="capDiffGroup"/> the most that the difficulty can add.</summary>
    public float capDiffLevel;
    public float capDiffGroup;
    public float rewardKeepWhenLose;

    public float CapByDiff => capDiffGroup + capDiffLevel;
}
