using Mythloom.Game.Services;

namespace Mythloom.Screens.Heroes;

/// <summary>A hero as a list to choose from knows him.</summary>
/// <param name="isUnlocked">The player owns him.</param>
/// <param name="isPlayable">He may go where the player wants to take him.</param>
public readonly record struct HeroSelectionData(int id, bool isUnlocked, bool isPlayable, int level, bool hasRewardToClaim, bool isUnlockable, bool isFavorite)
{
    public bool CanGo => isUnlocked && isPlayable;

    /// <summary>An entry for a hero of whom only the id is known.</summary>
    public static HeroSelectionData Error(int id) => new() { id = id };

    public static HeroSelectionData Of(HeroCollectionData hero, bool isPlayable) =>
        new(hero.record.id, hero.isUnlocked, isPlayable, hero.level, hero.isHavingRewardToClaim, hero.isUnlockable, hero.isFavorite);
}
