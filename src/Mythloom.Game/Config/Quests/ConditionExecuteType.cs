namespace Mythloom.Game.Config;

/// <summary>The condition under which a daily quest can be drawn.</summary>
public enum ConditionExecuteType
{
    AutoPass = 1,
    CannotPass = 2,
    UnlockEndlessMode = 3,
    UnlockClass = 4,
    UnlockMerchant = 5,
}
