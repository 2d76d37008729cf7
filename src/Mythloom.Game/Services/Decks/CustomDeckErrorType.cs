namespace Mythloom.Game.Services;

/// <summary>Why a hero can't take a deck into a run.</summary>
[Flags]
public enum CustomDeckErrorType
{
    None = 0,

    /// <summary>Cards are missing, which the player can accept.</summary>
    NotEnoughCard = 1,
    ContainClassBanned = 2,
    ContainClassNotUnlocked = 4,

    /// <summary>It has more classes than the hero has unlocked slots.</summary>
    NotEnoughSlotUnlocked = 8,
}
