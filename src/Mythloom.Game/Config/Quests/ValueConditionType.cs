namespace Mythloom.Game.Config;

/// <summary>Whether a task's goal is to be reached or not to be passed.</summary>
public enum ValueConditionType
{
    Min = 1,
    Max = 2,
}
