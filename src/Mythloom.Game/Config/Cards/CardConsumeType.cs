namespace Mythloom.Game.Config;

/// <summary>Where a card goes when it has been played: to the discard pile, out of this battle, out of the deck.</summary>
public enum CardConsumeType
{
    Normal = 1,
    Consume = 2,
    Purge = 3,
}
