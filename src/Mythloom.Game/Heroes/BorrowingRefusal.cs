namespace Mythloom.Game.Heroes;

/// <summary>Why a passive cannot be borrowed.</summary>
public enum BorrowingRefusal
{
    None,

    /// <summary>The hero is not owned, or below the level required for lending.</summary>
    LevelTooLow,

    /// <summary>Both passives of the hero are already borrowed in other slots.</summary>
    LendsBoth,
}
