using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Collection;

/// <summary>Rules that connect a hero's classes with the hero's deck.</summary>
public static class HeroDecks
{
    /// <inheritdoc cref="DataCustomDeckAPI.CanEquipDeck"/>
    public static DeckReadiness Check(int idHero, IReadOnlyList<int> bannedClasses, bool isEndless = false)
    {
        var deck = DataCustomDeckAPI.GetHeroEquippedCustomDeckData(idHero);
        if (deck.isErrored) return DeckReadiness.Unusable;
        // Unlocking classes is only offered if the deck can be used afterwards.
        if (!DataCustomDeckAPI.CanEquipDeck(idHero, deck.id, bannedClasses, out _, out var error, out _, isEndless))
            return error == CustomDeckErrorType.ContainClassNotUnlocked ? DeckReadiness.ClassLocked : DeckReadiness.Unusable;
        return DataCustomDeckAPI.IsEquippedClassMatchWithEquippedCustomDeckClass(idHero) ? DeckReadiness.Ready : DeckReadiness.ClassesDiffer;
    }

    /// <summary>Equips the deck and its classes at their highest level. True when the hero's classes changed.</summary>
    public static bool Apply(int idHero, CustomDeckData deck)
    {
        if (deck.isDefault) DataCustomDeckAPI.UnEquipCustomDeck(idHero);
        else DataCustomDeckAPI.EquipCustomDeck(idHero, deck.id);
        return !DataCustomDeckAPI.IsEquippedClassMatchWithEquippedCustomDeckClass(idHero) && DataCustomDeckAPI.SyncEquippedClassWithCustomDeckClass(idHero);
    }

    /// <summary>Whether these slots lack a class that the hero's own deck needs. False without such a deck.</summary>
    public static bool WouldBreakDeck(int idHero, int[] slots) =>
        DataCustomDeckAPI.GetHeroCustomDeckData(idHero) is { } deck
            && !DataCustomDeckAPI.IsMatching(deck.classes, Array.ConvertAll(slots, ConfigInitCardDeckRecord.RootOf));

    /// <summary>
    /// Like <see cref="WouldBreakDeck"/>, but an upgraded class never counts as the deck's, so that each change of a hero with an upgraded main class is
    /// reported.
    /// </summary>
    public static bool WouldDifferFromDeck(int idHero, int[] slots) =>
        DataCustomDeckAPI.GetHeroCustomDeckData(idHero) is { } deck && !DataCustomDeckAPI.IsMatching(deck.classes, slots);

    /// <summary>The deck's classes that the hero has not unlocked.</summary>
    public static List<ConfigInitCardDeckRecord> MissingClasses(int idHero, int idDeck) =>
        [.. DataCustomDeckAPI.ClassRequiredToUnlockDeck(idHero, idDeck).Where(static id => id > 0).Select(ClassBooks.Record)];

    /// <summary>Pays for and unlocks all missing classes, or none if there are too few books for one of them.</summary>
    public static bool TryUnlockAll(int idHero, int idDeck)
    {
        var missing = MissingClasses(idHero, idDeck);
        if (!missing.TrueForAll(static record => record.CanPay(isLocked: true))) return false;
        foreach (var record in missing) DataInventoryAPI.SubtractItem(record.Price(isLocked: true));
        DataInventoryAPI.UnlockClasses(missing.ConvertAll(static record => record.id), idHero);
        return true;
    }

    /// <summary>Gives the cards of every unlocked class that were not given yet. Returns false if there are none.</summary>
    public static bool CheckCardRewardClaimable(out List<CardCollectionData> cards, out List<int> classes)
    {
        (cards, classes) = ([], []);
        // The dungeons may have been unlocked since the save was loaded.
        DataInventoryAPI.CheckUnlockClassRewardNotClaimed();
        foreach (int id in DataInventoryAPI.ClassRewardClaimable)
        {
            if (!DataInventoryAPI.TryGetUnlockClassReward(id, out var reward)) continue;
            classes.Add(id);
            cards.AddRange(reward);
        }
        if (classes.Count > 0) DataInventoryAPI.ClearClassReward();
        return classes.Count > 0;
    }
}
