namespace Mythloom.Game.Config;

/// <summary>How long a counter is kept.</summary>
public enum CounterType
{
    Turn = 1,
    Combat = 2,
    Run = 3,
}
