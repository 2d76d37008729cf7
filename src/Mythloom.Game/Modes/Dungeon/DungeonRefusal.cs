namespace Mythloom.Game.Modes;

/// <summary>Why a dungeon cannot be opened or entered.</summary>
public enum DungeonRefusal
{
    None,
    NoKey,

    /// <summary>The slot holds a dungeon already, or does not exist.</summary>
    SlotTaken,

    /// <summary>The tier is not unlocked, or does not exist.</summary>
    TierLocked,

    /// <summary>The slot is empty, or its dungeon is completed or has no attempts left.</summary>
    NothingToEnter,
    HeroNotOwned,
    BannedClass,

    /// <summary>A passive that the hero borrows has no charge left.</summary>
    PassiveUsedUp,
}
