using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Collection;

/// <summary>The lists of decks that screens show, and the names of decks.</summary>
public static class DeckLists
{
    public const int MaxNameLength = 20;

    public static bool HasFreeSlot => Stored().Count() < ConfigController.ConfigCustomDeck.maxDeck;

    /// <summary>All of the player's decks; those with too few cards come last.</summary>
    public static List<CustomDeckUIElementData> ForLibrary() =>
        [.. Sorted(Stored().Select(static deck => new CustomDeckUIElementData(deck, Shortage(deck), false, [])))];

    /// <summary>The player's deck in use if there is one, the default deck, then the player's other decks.</summary>
    public static List<CustomDeckUIElementData> ForHero(int idHero, IReadOnlyList<int> bannedClasses, bool isEndless = false)
    {
        int? equipped = DataCustomDeckAPI.GetHeroCustomDeckData(idHero)?.id;
        var own = Stored().Select(Entry).ToList();
        return
        [
            .. own.Where(static entry => entry.isInUse), new(DataCustomDeckAPI.GetDefaultDeck(idHero), bannedClasses, isInUse: equipped is null),
            .. Sorted(own.Where(static entry => !entry.isInUse)),
        ];

        CustomDeckUIElementData Entry(CustomDeckData deck)
        {
            DataCustomDeckAPI.CanEquipDeck(idHero, deck.id, bannedClasses, out _, out var error, out var banned, isEndless);
            return new(deck, error | Shortage(deck), deck.id == equipped, banned);
        }
    }

    /// <summary>The sample decks of a class. Their ids are rows of the sample table, not slots.</summary>
    public static List<CustomDeckUIElementData> Samples(int idClass) =>
    [
        .. from sample in ConfigController.ConfigSampleDeck.Records
        where sample.classId == idClass
        let name = Texts.General($"{sample.name}_class_deck", ClassBooks.Record(idClass).Name)
        select new CustomDeckUIElementData(new(sample.id, name, [idClass, -1, -1], [], false, false, false), null, isInUse: false),
    ];

    /// <summary>The typed name trimmed and cut to length; the old one if nothing is left.</summary>
    public static string CleanName(string typed, string old)
    {
        string name = string.Concat(typed.Trim().EnumerateRunes().Take(MaxNameLength)).TrimEnd();
        return name.Length > 0 ? name : old;
    }

    static IEnumerable<CustomDeckData> Stored() => DataAPIController.GetData<CustomDeckData?[]>(DataPath.CUSTOM_DECK_DATA).OfType<CustomDeckData>();

    static CustomDeckErrorType Shortage(CustomDeckData deck) => deck.isErrored ? CustomDeckErrorType.NotEnoughCard : CustomDeckErrorType.None;

    static IEnumerable<CustomDeckUIElementData> Sorted(IEnumerable<CustomDeckUIElementData> entries) =>
        entries.OrderBy(static entry => entry.HasError).ThenBy(static entry => entry.data.classes[0]);
}
