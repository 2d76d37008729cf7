namespace Mythloom.Game.Config;

/// <summary>The condition under which a skill can be used.</summary>
public enum SkillActiveCondition
{
    /// <summary>A parameter above 0 is the number of cards from which on the hand has no room for the skill.</summary>
    HandSlotAvailable = 0,

    CardConsumedInBattle = 1,
    NotReachMaxSoulEssence = 2,

    /// <summary>The card with this number or, below 0, so many cards.</summary>
    HasCardInDiscardPile = 3,

    CardPlayedInBattle = 4,
}
