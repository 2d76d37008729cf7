namespace Mythloom.Game.Config;

/// <summary>Whether a task's goal must be reached or must not be exceeded.</summary>
public enum ValueConditionType
{
    Min = 1,
    Max = 2,
}
