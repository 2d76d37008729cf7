namespace Mythloom.Game.Config;

/// <summary>All cards, by number and variant.</summary>
public sealed class ConfigCardData : KeyedTable<ConfigCardDataRecord>, IRecordSearcher<ConfigCardDataRecord>
{
    /// <summary>Cards with this number or a higher one have no colour: cards found only in runs, curses, and cards of enemies.</summary>
    public const int FirstWithoutColour = 5000;

    /// <summary>The first number that is a curse.</summary>
    public const int FirstCurse = 6000;

    /// <summary>The first number that is a card of enemies.</summary>
    public const int FirstEnemyCard = 8000;

    const int CardsPerColour = 1000;

    public static readonly Int2 BleedID = new(6002, 0);
    public static readonly Int2 PetrifiedID = new(6003, 0);
    public static readonly Int2 ManaBurnID = new(6004, 0);
    public static readonly Int2 JinxID = new(6005, 0);
    public static readonly Int2 HellFireID = new(6006, 0);

    /// <summary>Where the cards of a colour stand in the table; the end is one past the last.</summary>
    public Dictionary<int, (int Start, int End)> IndexByColor { get; private set; } = [];

    /// <summary>The numbers of the cards that are only created by other cards.</summary>
    public static List<int> ListSubCard { get; private set; } = [];

    /// <summary>The number of cards and variants that are not curses.</summary>
    public static int NORMAL_CARD_COUNT { get; private set; }

    public static bool IsCurse(int number) => number is >= FirstCurse and < FirstCurse + CardsPerColour;

    /// <summary>0 for colourless cards.</summary>
    public static int ColourOf(int number) => number / CardsPerColour;

    /// <inheritdoc cref="ColourOf(int)"/>
    public static int ColourOf(Int2 id) => ColourOf(id.x);

    public override string KeyCompare => nameof(ConfigCardDataRecord.id);

    public override void InitComparison() => recordCompare = new VectorCompareUsingKeyValue<ConfigCardDataRecord>(this);

    public ConfigCardDataRecord GetKey(object key) => new() { id = (Int2)key };

    public override void ImportDataUsingJsonReader(string textData)
    {
        base.ImportDataUsingJsonReader(textData);
        BuildGem();
    }

    public void BuildGem()
    {
        var classes = TableFiles.Load<ConfigInitCardDeck>(ResourcesPath.CONFIG_INIT_CARD_DECK_PATH);
        foreach (var card in records) card.listAvailableGem = CardGemGen.Process(card, classes);
    }

    public void InitizializeSubCard()
    {
        ListSubCard = [.. records.Where(card => card.isSubCard).Select(card => card.id.x).Distinct()];
        NORMAL_CARD_COUNT = records.Count(card => card.id.x < FirstCurse);
        IndexByColor =
            records.Index().GroupBy(card => ColourOf(card.Item.id)).ToDictionary(group => group.Key, group => (group.First().Index, group.Last().Index + 1));
    }

    /// <summary>The cards of a pool. Its ids must ascend within each colour, because each search continues where the last one ended.</summary>
    public List<ConfigCardDataRecord> GetRandomCardReward(IReadOnlyList<Int2> listIdPool)
    {
        List<ConfigCardDataRecord> cards = [];
        int colour = -1, at = 0, end = 0;
        foreach (var id in listIdPool)
        {
            if (ColourOf(id) != colour)
            {
                colour = ColourOf(id);
                (at, end) = IndexByColor[colour];
            }
            while (at < end && records[at].id != id) at++;
            if (at < end) cards.Add(records[at]);
        }
        return cards;
    }

    /// <summary>A card of this rarity by weight or, if the list has none, of the next lower one.</summary>
    public static ConfigCardDataRecord? GetRandomCardReward(IReadOnlyList<ConfigCardDataRecord> data, CardRarity rarity)
    {
        for (; rarity >= CardRarity.Common; rarity--)
        {
            List<ConfigCardDataRecord> candidates = [.. data.Where(card => card.rarity == rarity)];
            if (candidates.Count > 0) return GetRandomCardReward(candidates);
        }
        return null;
    }

    /// <summary>A card by weight.</summary>
    public static ConfigCardDataRecord? GetRandomCardReward(IReadOnlyList<ConfigCardDataRecord> data) =>
        RandomFromWeight<ConfigCardDataRecord>.GetRandomIndexFromListRate(data, card => card.weight, i => data[i]);

    /// <summary>Any card of a colour, sub cards and variants included.</summary>
    public ConfigCardDataRecord GetRandomCardByColor(SeededRandom rand, int colorIndex)
    {
        (int start, int end) = IndexByColor[colorIndex];
        return records[(int)rand.RandomRange(start, end)];
    }

    /// <summary>Every card of a type that a hero can hold, sub cards and variants included.</summary>
    public List<ConfigCardDataRecord> GetCardByCardType(CardType type) =>
        [.. records.Where(card => card.id.x < FirstEnemyCard && card.cardType.Contains(type))];

    /// <summary>The cards that random effects can create: no sub cards and, unless asked for, no curses.</summary>
    public List<ConfigCardDataRecord> GetDrawableRecords(Func<ConfigCardDataRecord, bool> condition, bool isIncludeCurseCard) =>
        [.. records.Where(card => !card.isSubCard && (isIncludeCurseCard || card.id.x < FirstCurse) && condition(card))];

    public List<ConfigCardDataRecord> GetCardByCodition(Func<ConfigCardDataRecord, bool> condition) => GetDrawableRecords(condition, true);

    public CardRarity GetCardRarity(Int2 id) => GetRecordByKeySearch(id)!.rarity;

    /// <summary>The rarest first; then those with most gems, then the highest numbers.</summary>
    public void SortByRarity<T>(List<T> listId) where T : ICardInstance =>
        Sort(listId,
            listId.OrderByDescending(card => GetCardRarity(card.CardID)).ThenByDescending(card => card.Gems.Count).ThenByDescending(card => card.CardID.x));

    /// <summary>A copy with the most common first; then by number, then by gem.</summary>
    public List<T> GetAndSortByRarity<T>(IEnumerable<T> listId) where T : ICardInstance =>
        [.. listId.OrderBy(card => GetCardRarity(card.CardID)).ThenBy(card => card.CardID.x).ThenBy(card => card.Gems.FirstOrDefault())];

    /// <summary>The same list, curses first, then as <see cref="GetAndSortByRarity"/>.</summary>
    public List<T> GetAndSortCursedCard<T>(List<T> listId) where T : ICardInstance =>
        Sort(listId, GetAndSortByRarity(listId).OrderBy(card => GetRecordByKeySearch(card.CardID)!.cardVisualType != CardVisualType.Cursed));

    /// <summary>The cards that can take one of the gems, in their order. After the first one, every later card with the same number is included too.</summary>
    /// <param name="baseData">Any elements that refer to cards.</param>
    /// <param name="listItem">The ids of the gems at hand.</param>
    /// <param name="idGetter">The card to which an element refers.</param>
    public static List<T> GetListCardAttachGemAvalabie<T>(IEnumerable<T> baseData, IReadOnlyCollection<int> listItem, Func<T, Int2> idGetter)
    {
        HashSet<int> taking = [];
        bool Takes(Int2 id) =>
            ConfigController.ConfigCardData.GetRecordByKeySearch(id) is { } card && card.listAvailableGem.Exists(gem => listItem.Contains(gem));
        return [.. baseData.Where(card => taking.Contains(idGetter(card).x) || Takes(idGetter(card)) && taking.Add(idGetter(card).x))];
    }

    static List<T> Sort<T>(List<T> list, IEnumerable<T> order)
    {
        T[] sorted = [.. order];
        for (int i = 0; i < sorted.Length; i++) list[i] = sorted[i];
        return list;
    }
}
