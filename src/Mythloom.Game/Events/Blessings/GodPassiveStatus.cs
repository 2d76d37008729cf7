namespace Mythloom.Game.Events;

/// <summary>Whether an offered passive can be taken.</summary>
public enum GodPassiveStatus
{
    Selectable = 0,

    /// <summary>Its hero has not reached the level for it.</summary>
    Locked = 1,

    /// <summary>The run has it already.</summary>
    Blessed = 2,
}
