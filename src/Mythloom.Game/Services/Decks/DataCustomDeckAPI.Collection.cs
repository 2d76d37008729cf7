using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The cards that the account owns, from which decks are built.</summary>
public static partial class DataCustomDeckAPI
{
    public static string ToCardCollectionKey(int cardId, int gemId) => StringUtility.ToCardCollectionKey(cardId, gemId);

    public static string ToCardCollectionKey(CardCollectionData data) => StringUtility.ToCardCollectionKey(data);

    public static int ToCardCollectionID(string key) => StringUtility.ToCardCollectionID(key);

    public static (int CardId, int GemId) ToCardCollectionData(string key) => StringUtility.ToCardCollectionData(key);

    [UnusedByGame]
    public static int GetClassIdByCardKey(string key) => GetClassByCardId(new(ToCardCollectionID(key), 0));

    public static int GetClassByCardId(Int2 cardId) => ConfigController.ConfigCardData.GetRecordByKeySearch(cardId)!.classId;

    /// <summary>Whether the card fits into a deck of any class.</summary>
    public static bool IsColourless(Int2 cardId) => ConfigCardData.ColourOf(cardId) == 0;

    public static void AddCardCollection(CardCollectionData card) => AddCardsCollection([card]);

    public static void AddCardCollection(int cardId, int gemId, int amount) => AddCardCollection(new(cardId, gemId, amount));

    public static void AddCardsCollection(List<CardCollectionData> cards)
    {
        var collection = Collection();
        foreach (var card in cards)
        {
            if (card.id.x < 1)
            {
                Log.Error("Invalid card id");
                continue;
            }
            string key = ToCardCollectionKey(card);
            collection[key] = AmountMath.Fit((long)collection.GetValueOrDefault(key) + card.amount);
        }
        DataAPIController.SetData(collection, DataPath.CARD_COLLECTION_DATA);
    }

    /// <summary>A copy of every owned stack.</summary>
    public static List<CardCollectionData> Stacks() => ConvertDataDictionaryToList(Collection());

    [UnusedByGame]
    public static int GetTotalCollectionCards() => Collection().Values.Sum();

    /// <summary>Burns cards for spirit. Copies that the player no longer owns are removed from the decks.</summary>
    public static void RemoveCardsCollection(List<string> cardKeys, List<BurnInfo> burnInfos, out int spirit)
    {
        spirit = 0;
        var collection = Collection();
        List<int> left = [];
        foreach (var (key, info) in cardKeys.Zip(burnInfos))
        {
            int owned = collection.GetValueOrDefault(key), burnt = Math.Min(info.ToBurn, owned);
            left.Add(owned - burnt);
            if (owned > burnt) collection[key] = owned - burnt;
            else collection.Remove(key);
            var (card, gem) = ToCardCollectionData(key);
            spirit = AmountMath.Fit((long)spirit + GetSpirit(card, gem, burnt));
        }
        DataInventoryAPI.AddCurrency((int)CurrencyType.CardSpirit, spirit);
        DataAPIController.SetData(collection, DataPath.CARD_COLLECTION_DATA);
        ChangeCardCustomDeckAmount(cardKeys, left);
    }

    /// <summary>The spirit for burning this many copies.</summary>
    public static int GetSpirit(int cardId, int gemId, int amount)
    {
        var value = ConfigController.ConfigBurnCardCollection;
        int each = value.spiritFromCardByRarity[(int)ConfigController.ConfigCardPackData.GetCardRarity(cardId) - 1];
        if (gemId > 0) each += value.spiritFromGemByRarity[(int)ConfigController.ConfigCardModifierGem.GetRecordByKeySearch(gemId)!.rarity];
        return AmountMath.Fit((long)amount * each);
    }

    /// <summary>Limits the copies of these cards in every deck to the remaining number; without a list, to none.</summary>
    public static void ChangeCardCustomDeckAmount(List<string> cardKeys, List<int>? newValues)
    {
        var decks = DataAPIController.GetData<CustomDeckData?[]>(DataPath.CUSTOM_DECK_DATA);
        foreach (var deck in decks)
            for (int i = 0; i < cardKeys.Count; i++) deck?.ChangeAmountCardEquipped(cardKeys[i], newValues?[i] ?? 0);
        DataAPIController.SetData(decks, DataPath.CUSTOM_DECK_DATA);
    }

    [UnusedByGame]
    public static void ForceRemoveCardsCustomDeck(List<string> cardKeys) => ChangeCardCustomDeckAmount(cardKeys, null);

    public static bool IsCardRemoveHasEquipped(List<string> cardKeys) => Decks.Any(deck => deck?.ContainCards(cardKeys) == true);

    [UnusedByGame]
    public static CardCollectionData? ConvertToCardCollectionData(Item item) => item.itemType == ItemType.CardCollection ? new(item) : null;

    public static List<CardCollectionData> ConvertDataDictionaryToList(Dictionary<string, int>? data) =>
        [.. (data ?? []).Select(stack => new CardCollectionData(stack.Key, stack.Value)).Where(stack => stack.id.x != 0)];

    public static Dictionary<string, int> ConvertDataListToDictionary(List<CardCollectionData> data) =>
        data.ToDictionary(ToCardCollectionKey, stack => stack.amount);

    public static List<CardCollectionData> ConvertDataSampleCardToCardCollection(List<SampleCardCollectionData> data) =>
        [.. data.Where(card => card is { Id: not 0, Amount: > 0 }).Select(card => new CardCollectionData(card.Id, card.GemId, card.Amount))];

    public static List<Item> ToListItems(List<CardCollectionData> cards) =>
        cards.ConvertAll(card => Item.CardCollectionItem(card.id.x, card.gemId, card.amount));

    public static int CardAmount(List<CardCollectionData> cards) => AmountMath.Total(cards.Select(card => card.amount));

    /// <summary>Whether the lists differ, regardless of their order.</summary>
    public static bool IsDirty(List<CardCollectionData> a, List<CardCollectionData> b) =>
        a.Count != b.Count || a.Exists(card => !b.Exists(other => other.Equals(card) && other.amount == card.amount));

    /// <summary>By colour, and by descending rarity within each.</summary>
    public static void SortCardCollectionByRarity(List<CardCollectionData>? cards) =>
        Sort(cards, card => card.id.x, order => order.ThenBy(card => card.id.x).ThenBy(card => card.gemId));

    /// <inheritdoc cref="SortCardCollectionByRarity(List{CardCollectionData}?)"/>
    public static void SortCardCollectionByRarity(List<int>? cardIds) => Sort(cardIds, id => id, order => order);

    /// <summary>A sample deck, as far as the player can build it. Owned cards come first; a copy with another gem is accepted.</summary>
    public static List<SampleCardCollectionData> GetSampleCardCollectionData(int idSampleDeck, out bool hasCardNotOwn, out ConfigSampleDeckRecord record)
    {
        record = ConfigController.ConfigSampleDeck.GetRecordByKeySearch(idSampleDeck)!;
        var collection = Stacks();
        var cards = record.listCard.ConvertAll(wanted => GetCardInCollection(collection, wanted.id.x, wanted.gemId) is { } owned
            ? new SampleCardCollectionData(owned.id.x, owned.gemId, wanted.amount, owned.amount)
            : new SampleCardCollectionData(wanted.id.x, wanted.gemId, wanted.amount));
        hasCardNotOwn = cards.Exists(card => card.Owned == 0);
        return [.. cards.OrderBy(card => card.Owned < 1).ThenBy(card => card.Id)];
    }

    /// <summary>The stack with this gem or, without one, the largest of the card.</summary>
    public static CardCollectionData? GetCardInCollection(List<CardCollectionData> collection, int cardId, int gemId) =>
        collection.Find(card => card.id.x == cardId && card.gemId == gemId) ?? collection.Where(card => card.id.x == cardId).MaxBy(card => card.amount);

    // For the console.

    [Command("AddRandomCardsCollection")]
    public static void AddRandomCards(int quantity)
    {
        var cards = DeckCards();
        for (int i = 0; i < quantity; i++) AddRandomly(cards[Chance.Range(0, cards.Count)]);
    }

    public static void AddAllCard(int amount) => AddCardsCollection(
    [
        .. from card in DeckCards() from gem in card.listAvailableGem.Prepend(0) select new CardCollectionData(card.id.x, gem, amount),
    ]);

    [Command("AddRandomCardsCollectionByClass")]
    public static void AddRandomCardsByClass(int class1, int class2, int class3)
    {
        foreach (int idClass in new[] { class1, class2, class3 })
            foreach (var card in ConfigController.ConfigCardData.Records.Where(card => card.classId == idClass).Take(2)) AddRandomly(card);
    }

    static Dictionary<string, int> Collection() => DataAPIController.GetData<Dictionary<string, int>>(DataPath.CARD_COLLECTION_DATA);

    static List<ConfigCardDataRecord> DeckCards() =>
        [.. ConfigController.ConfigCardData.Records.Where(card => card is { isSubCard: false, id.x: < ConfigCardData.FirstWithoutColour })];

    static void AddRandomly(ConfigCardDataRecord card) => AddCardCollection(card.id.x, Chance.Range(0, 12), Chance.Range(1, 20));

    static void Sort<T>(List<T>? cards, Func<T, int> number, Func<IOrderedEnumerable<T>, IOrderedEnumerable<T>> further)
    {
        if (cards is null) return;
        var packs = ConfigController.ConfigCardPackData;
        T[] sorted = [.. further(cards.OrderBy(card => ConfigCardData.ColourOf(number(card))).ThenByDescending(card => packs.GetCardRarity(number(card))))];
        cards.Clear();
        cards.AddRange(sorted);
    }
}
