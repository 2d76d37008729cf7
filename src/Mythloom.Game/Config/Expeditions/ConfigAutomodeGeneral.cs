namespace Mythloom.Game.Config;

/// <summary>The factors of an expedition's success. All are shares, 0.15 for 15 %.</summary>
public sealed class ConfigAutomodeGeneral : SingleDataCreator<ConfigAutomodeGeneral>
{
    /// <summary>For each hero that has cleared the difficulty.</summary>
    public float percentByGodCleared;
    public float deltaPercentByDiffLevel;
    public float deltaPercentByDiffGroup;

    /// <summary>The upper limit of what heroes add.</summary>
    public float capNX;

    /// <summary>With <see cref="capDiffGroup"/>, the upper limit of what the difficulty adds.</summary>
    public float capDiffLevel;
    public float capDiffGroup;
    public float rewardKeepWhenLose;

    public float CapByDiff => capDiffGroup + capDiffLevel;
}
