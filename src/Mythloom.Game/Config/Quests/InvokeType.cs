namespace Mythloom.Game.Config;

/// <summary>How a report of progress changes a value.</summary>
public enum InvokeType
{
    Add = 1,
    Set = 2,
    Trigger = 3,
}
