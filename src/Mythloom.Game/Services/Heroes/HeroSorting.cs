using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The orders in which heroes are listed. Owned heroes always come first.</summary>
public static class HeroSorting
{
    public enum SortType
    {
        Rarity = 0,
        Enhancement = 1,
        Favorite = 2,
    }

    /// <summary>Sorts the collection in place.</summary>
    public static List<ConfigCharacterRecord> Sort(List<ConfigCharacterRecord> input, Dictionary<string, PlayerHeroData> listUnlocked, SortType sortType)
    {
        PlayerHeroData? Owned(ConfigCharacterRecord hero) => listUnlocked.GetValueOrDefault(StringUtility.ToKey(hero.id));
        int Level(ConfigCharacterRecord hero) => Owned(hero)?.level ?? 0;
        var owned = input.OrderByDescending(hero => Owned(hero) is not null);
        return Store(input, sortType switch
        {
            SortType.Enhancement => owned.ThenByDescending(Level).ThenByDescending(hero => hero.tier).ThenBy(hero => Owned(hero) is null ? 0 : hero.id),
            SortType.Favorite => owned.ThenByDescending(hero => Owned(hero)?.isFavorite).ThenByDescending(hero => hero.tier).ThenByDescending(Level),
            _ => owned.ThenByDescending(hero => hero.tier).ThenByDescending(Level),
        });
    }

    /// <summary>Sorts, in place, the heroes that can be chosen for a run.</summary>
    /// <param name="heroPool">Heroes that a map recommends; null if it has no preference.</param>
    /// <param name="bonuses">Heroes that earn more, which counts in the endless mode.</param>
    public static List<HeroCollectionData> Sort(List<HeroCollectionData> input, List<int>? heroPool, GameMode gameMode, List<int>? bonuses, SortType sortType)
    {
        bool hasPool = heroPool is { Count: > 0 }, isEndless = gameMode == GameMode.Endless, hasBonus = isEndless && bonuses is not null;
        // In the endless mode some heroes fight above their own level.
        bool isRaised = isEndless && (hasBonus || sortType == SortType.Favorite);
        int Level(HeroCollectionData hero) => isRaised ? HeroTemporaryEnhanceHandler.GetLevel(hero.record.id, true) : hero.level;
        int familiar = DataAPIController.GetData<int>(DataPath.LAST_PLAYED_HERO) is > 0 and var played ? played : DataAdventureAPI.TUTORIAL_CHARACTER;
        bool IsFamiliar(HeroCollectionData hero) => hero.record.id == familiar;
        bool IsPriority(HeroCollectionData hero) => isEndless && HeroTemporaryEnhanceHandler.IsPriority(hero.record.id, true);

        var unlocked = input.Where(hero => hero.isUnlocked).OrderBy(_ => 0);
        if (hasPool) unlocked = unlocked.ThenByDescending(hero => heroPool!.Contains(hero.record.id));
        else if (hasBonus && sortType != SortType.Favorite) unlocked = unlocked.ThenByDescending(hero => bonuses!.Contains(hero.record.id));
        unlocked = sortType switch
        {
            SortType.Enhancement => unlocked.ThenByDescending(Level).ThenByDescending(hero => hero.record.tier),
            SortType.Favorite => unlocked.ThenByDescending(hero => hero.isFavorite).ThenByDescending(hero => hero.record.tier).ThenByDescending(Level),
            // The screens select the first hero, so the hero of the last run precedes others of the same rarity.
            _ when hasPool => unlocked.ThenByDescending(hero => hero.record.tier).ThenByDescending(IsFamiliar).ThenByDescending(Level),
            _ => unlocked.ThenByDescending(hero => hero.record.tier).ThenByDescending(Level),
        };
        if (hasBonus || sortType == SortType.Favorite) unlocked = unlocked.ThenByDescending(IsPriority);
        // The number makes the order of equal heroes independent of the collection's current order.
        unlocked = unlocked.ThenByDescending(IsFamiliar).ThenBy(hero => hero.record.id);
        var locked = input.Where(hero => !hero.isUnlocked).OrderByDescending(hero => hero.record.tier);
        if (sortType != SortType.Favorite) locked = locked.ThenBy(hero => hero.record.id);
        return Store(input, unlocked.Concat(locked));
    }

    static List<T> Store<T>(List<T> list, IEnumerable<T> order)
    {
        T[] sorted = [.. order];
        list.Clear();
        list.AddRange(sorted);
        return list;
    }
}
