namespace Mythloom.Game.Config;

/// <summary>What happens to a passive's own count of occurrences.</summary>
[Flags]
public enum ConditionStackAttribute
{
    None = 0,
    ResetStackAfterEndTurn = 2,
    KeepStackAfterTrigger = 4,
}
