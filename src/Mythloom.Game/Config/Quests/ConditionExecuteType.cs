namespace Mythloom.Game.Config;

/// <summary>What must hold before a daily quest can be drawn.</summary>
public enum ConditionExecuteType
{
    AutoPass = 1,
    CannotPass = 2,
    UnlockEndlessMode = 3,
    UnlockClass = 4,
}
