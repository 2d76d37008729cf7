namespace Mythloom.Screens.Hand;

/// <summary>What the player can currently do with his hand.</summary>
public enum PlayerDeckState
{
    /// <summary>Play cards.</summary>
    Normal = 0,

    /// <summary>Select cards for a request.</summary>
    Modify = 1,

    /// <summary>Nothing.</summary>
    Skipping = 2,
}
