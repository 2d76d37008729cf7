namespace Mythloom.Game.Config;

/// <summary>The condition under which a skill can be used.</summary>
public enum SkillActiveCondition
{
    HandSlotAvailable = 0,
    CardConsumedInBattle = 1,
    NotReachMaxSoulEssence = 2,

    /// <summary>The card with this number or, below 0, so many cards.</summary>
    HasCardInDiscardPile = 3,
}
