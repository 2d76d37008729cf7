namespace Mythloom.Game.Heroes;

/// <summary>Why a passive cannot be borrowed.</summary>
public enum BorrowingRefusal
{
    None,

    /// <summary>The lender is not owned, or not of the level that lending needs.</summary>
    LevelTooLow,

    /// <summary>Both passives of the lender are in slots already.</summary>
    LendsBoth,
}
