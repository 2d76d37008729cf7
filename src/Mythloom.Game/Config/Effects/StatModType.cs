namespace Mythloom.Game.Config;

/// <summary>How a modifier changes a stat.</summary>
public enum StatModType
{
    BaseAddition = 1,
    BasePercent = 2,
    FinalAddition = 3,
    FinalMultiplier = 4,
    Set = 5,
}
