namespace Mythloom.Screens.Hand;

/// <summary>What the player can do with the hand.</summary>
public enum PlayerDeckState
{
    /// <summary>Play cards.</summary>
    Normal = 0,

    /// <summary>Pick cards for something.</summary>
    Modify = 1,

    /// <summary>Nothing.</summary>
    Skipping = 2,
}
