using System.Diagnostics.CodeAnalysis;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>
/// The decks that players build, and the deck of each hero. A hero without one uses the default deck, which belongs to the main class and has the id of that
/// class's root.
/// </summary>
public static partial class DataCustomDeckAPI
{
    const int NoDeck = -1, FirstDefaultDeck = 101;

    static CustomDeckData?[] Decks => DataAPIController.GetRefData<CustomDeckData?[]?>(DataPath.CUSTOM_DECK_DATA) ?? [];

    /// <summary>Resets heroes whose equipped slot is empty to their default decks, so that they do not get the next deck created there.</summary>
    public static void Initialize()
    {
        foreach (int hero in OwnedHeroes.All.Values.Select(hero => hero.id).Where(hero => GetHeroCustomDeckData(hero) is null).ToList())
            UnEquipCustomDeck(hero);
    }

    public static void EquipCustomDeck(int idHero, int idDeck)
    {
        StoreEquippedDeck(idHero, idDeck);
        Log.Information($"Character {idHero} equipped deck {idDeck}");
    }

    public static void UnEquipCustomDeck(int idHero)
    {
        if (!HasEquipCustomDeck(idHero)) return;
        StoreEquippedDeck(idHero, NoDeck);
        Log.Information($"Character {idHero} remove deck");
    }

    public static bool HasEquipCustomDeck(int idHero) => OwnedHeroes.Find(idHero) is { currentEquippedDeck: not NoDeck };

    [UnusedByGame]
    public static bool HasEquipCustomDeck(int idHero, out CustomDeckData? deck)
    {
        deck = GetHeroCustomDeckData(idHero);
        return deck is not null;
    }

    /// <summary>The deck that the player built for the hero, if any.</summary>
    public static CustomDeckData? GetHeroCustomDeckData(int idHero) =>
        OwnedHeroes.Find(idHero) is { } hero ? GetCustomDeckDataByDeckId(hero.currentEquippedDeck) : null;

    /// <summary>The deck that the hero uses.</summary>
    public static CustomDeckData GetHeroEquippedCustomDeckData(int idHero) => GetHeroCustomDeckData(idHero) ?? GetDefaultDeck(idHero);

    /// <summary>Stores the deck in the first free slot.</summary>
    public static void CreateNewDeck(CustomDeckData newDeck)
    {
        int place = Array.IndexOf(Decks, null);
        if (place < 0) Log.Error("Cannot create deck");
        else EditDeck(place, newDeck);
    }

    public static void EditDeck(int idDeck, CustomDeckData newDeck)
    {
        newDeck.id = idDeck;
        Store(idDeck, newDeck);
    }

    /// <summary>Heroes that used the deck return to their default decks.</summary>
    public static void DeleteDeck(int idDeck)
    {
        Store(idDeck, null);
        int[] players = [.. OwnedHeroes.All.Values.Where(hero => hero.currentEquippedDeck == idDeck).Select(hero => hero.id)];
        foreach (int hero in players) UnEquipCustomDeck(hero);
    }

    public static void RenameCustomDeck(int idDeck, string name)
    {
        if (!TryGetCustomDeckDataByDeckId(idDeck, out var deck)) return;
        deck.name = name;
        Store(idDeck, deck);
    }

    public static void SetFavoriteDeck(int idDeck, bool isFavorite)
    {
        if (!TryGetCustomDeckDataByDeckId(idDeck, out var deck) || deck.isFavorite == isFavorite) return;
        deck.isFavorite = isFavorite;
        Store(idDeck, deck);
    }

    /// <summary>A copy; null for an empty slot.</summary>
    public static CustomDeckData? GetCustomDeckDataByDeckId(int idDeck) => idDeck >= 0 && idDeck < Decks.Length ? Decks[idDeck]?.Clone() : null;

    public static bool TryGetCustomDeckDataByDeckId(int idDeck, [NotNullWhen(true)] out CustomDeckData? deck) =>
        (deck = GetCustomDeckDataByDeckId(idDeck)) is not null;

    /// <summary>The number in the name of the next new deck.</summary>
    public static int GetDeckInDex() => Decks.Count(deck => deck is not null) + 1;

    /// <summary>Whether the hero can take the deck into a run. A lack of cards is ignored here.</summary>
    /// <param name="isEndless">Whether the run is an endless one, in which a temporary level can open more class slots.</param>
    public static bool CanEquipDeck(int idHero, int idDeck, IReadOnlyList<int> bannedClass, out CustomDeckData? deck, out CustomDeckErrorType error,
        out List<int> bannedInDeck, bool isEndless = false)
    {
        bool isDefault = idDeck >= FirstDefaultDeck;
        deck = isDefault ? GetDefaultDeck(idHero) : GetCustomDeckDataByDeckId(idDeck);
        int[] classes = deck?.classes ?? [];
        bannedInDeck = [.. classes.Select(id => isDefault ? ConfigInitCardDeckRecord.RootOf(id) : id).Intersect(bannedClass)];
        error = bannedInDeck.Count > 0 ? CustomDeckErrorType.ContainClassBanned : CustomDeckErrorType.None;
        if (isDefault || OwnedHeroes.Find(idHero) is not { } hero) return deck is not null && error == CustomDeckErrorType.None;
        int openSlots = hero.GetArrayClassUnlocked(HeroTemporaryEnhanceHandler.GetLevel(idHero, isEndless)).Count(isOpen => isOpen);
        if (classes.Count(id => id != -1) > openSlots) error |= CustomDeckErrorType.NotEnoughSlotUnlocked;
        if (classes.Any(id => id >= 0 && !hero.listUnlockedClasses.Contains(id))) error |= CustomDeckErrorType.ContainClassNotUnlocked;
        return deck is not null && error == CustomDeckErrorType.None;
    }

    /// <summary>The deck of the hero's main class. It is never stored.</summary>
    public static CustomDeckData GetDefaultDeck(int idHero)
    {
        var hero = OwnedHeroes.Copy(idHero);
        var cards = (ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(hero.MainClass)?.baseCard ?? [])
            .GroupBy(card => ToCardCollectionKey(card.x, 0)).ToDictionary(copies => copies.Key, copies => copies.Count());
        return new(ConfigInitCardDeckRecord.RootOf(hero.MainClass), Texts.General("default_deck"), hero.currentEquipedClass, cards,
            isFavorite: false, isErrored: false, isDefault: true);
    }

    /// <summary>For each class of the deck, its id if the hero has not learnt it, else -1.</summary>
    public static List<int> ClassRequiredToUnlockDeck(int idHero, int idDeck)
    {
        var unlocked = OwnedHeroes.Find(idHero)?.listUnlockedClasses ?? [];
        return [.. (GetCustomDeckDataByDeckId(idDeck)?.classes ?? [-1, -1, -1]).Select(id => unlocked.Contains(id) ? -1 : id)];
    }

    /// <summary>Whether the deck can be played with the classes that the hero has equipped.</summary>
    public static bool IsEquippedClassMatchWithEquippedCustomDeckClass(int idHero) =>
        IsMatching([.. GetHeroEquippedCustomDeckData(idHero).classes.Select(ConfigInitCardDeckRecord.RootOf)],
            [.. OwnedHeroes.Find(idHero)!.currentEquipedClass.Select(ConfigInitCardDeckRecord.RootOf)]);

    public static bool IsCustomDeckClassMatchWithEquippedClass(int[] classes, int idHero) => IsMatching(classes, OwnedHeroes.Find(idHero)!.currentEquipedClass);

    /// <summary>Equips the hero with the classes of the deck, at their current upgrades. True if anything changed.</summary>
    public static bool SyncEquippedClassWithCustomDeckClass(int idHero)
    {
        int[] classes = GetHeroEquippedCustomDeckData(idHero).classes;
        var hero = OwnedHeroes.Copy(idHero);
        // A single sub class goes into the first sub slot while the second is locked.
        if (classes is [int main, < 0, int sub] && !hero.GetArrayClassUnlocked()[2]) classes = [main, sub, -1];
        int[] equipped = hero.currentEquipedClass;
        bool isChanged = false;
        for (int i = 0; i < classes.Length; i++)
        {
            if (classes[i] < 0 || classes[i] == equipped[i]) continue;
            equipped[i] = hero.HighestClassUnlocked(classes[i]);
            isChanged = true;
        }
        // Removes a class from its previous slot if the deck has put it into another one.
        for (int i = 1; i < equipped.Length; i++)
        {
            bool isFromDeck = i < classes.Length && classes[i] >= 0;
            if (equipped[i] == equipped[0] || (!isFromDeck && equipped.Count(id => id == equipped[i]) > 1)) equipped[i] = -1;
        }
        if (isChanged) OwnedHeroes.Store(hero);
        return isChanged;
    }

    /// <summary>The single cards of the deck, for the start of a run.</summary>
    [return: NotNullIfNotNull(nameof(deck))]
    public static List<CardInHandData>? ToCardInHandData(CustomDeckData? deck)
    {
        if (deck is null)
        {
            Log.Error("Init deck null");
            return null;
        }
        List<CardInHandData> cards = [];
        foreach (var (key, copies) in deck.cards)
        {
            var (card, gem) = ToCardCollectionData(key);
            for (int i = 0; i < copies; i++) cards.Add(new(new Int2(card, 0)) { isOriginal = true, gems = gem == 0 ? [] : [gem] });
        }
        return cards;
    }

    internal static bool IsMatching(int[] deck, int[] hero) => deck[0] == hero[0] && deck[1..].All(id => id < 1 || hero.AsSpan(1).Contains(id));

    static void Store(int place, CustomDeckData? deck)
    {
        var decks = DataAPIController.GetData<CustomDeckData?[]>(DataPath.CUSTOM_DECK_DATA);
        decks[place] = deck;
        DataAPIController.SetData(decks, DataPath.CUSTOM_DECK_DATA);
    }

    static void StoreEquippedDeck(int idHero, int idDeck)
    {
        var hero = OwnedHeroes.Copy(idHero);
        hero.currentEquippedDeck = idDeck;
        OwnedHeroes.Store(hero);
    }
}
