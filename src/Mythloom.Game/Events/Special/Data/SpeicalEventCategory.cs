namespace Mythloom.Game.Events;

public enum SpeicalEventCategory
{
    /// <summary>A long story line. Only one of them can be in progress at a time.</summary>
    GodEvent = 0,
    CommonEvent = 1,
}
