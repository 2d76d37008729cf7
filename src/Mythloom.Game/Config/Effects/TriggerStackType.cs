namespace Mythloom.Game.Config;

/// <summary>How the stacks of a passive scale one firing: all at once, one after another, or not at all.</summary>
public enum TriggerStackType
{
    Multiplied = 0,
    OneByOne = 1,
    AlwaysTriggerOnce = 2,
}
