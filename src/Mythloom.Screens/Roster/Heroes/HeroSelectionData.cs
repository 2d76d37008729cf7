using Mythloom.Game.Services;

namespace Mythloom.Screens.Heroes;

/// <summary>A hero as an entry of a selection list.</summary>
/// <param name="isUnlocked">Whether the player owns him.</param>
/// <param name="isPlayable">Whether he can be selected for the coming run.</param>
public readonly record struct HeroSelectionData(int id, bool isUnlocked, bool isPlayable, int level, bool hasRewardToClaim, bool isUnlockable, bool isFavorite)
{
    public bool CanGo => isUnlocked && isPlayable;

    /// <summary>Key of the general text that says how a hero who is not owned can join.</summary>
    public string WayToJoin => isUnlockable ? "hero_can_join" : "hero_not_owned";

    /// <summary>An entry for a hero of which only the id is known.</summary>
    [UnusedByGame]
    public static HeroSelectionData Error(int id) => new() { id = id };

    public static HeroSelectionData Of(HeroCollectionData hero, bool isPlayable) =>
        new(hero.record.id, hero.isUnlocked, isPlayable, hero.level, hero.isHavingRewardToClaim, hero.isUnlockable, hero.isFavorite);
}
