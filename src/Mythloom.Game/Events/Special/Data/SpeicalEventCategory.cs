namespace Mythloom.Game.Events;

public enum SpeicalEventCategory
{
    /// <summary>A long story line. Only one is under way at a time.</summary>
    GodEvent = 0,
    CommonEvent = 1,
}
