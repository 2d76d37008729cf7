using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Deck;

/// <summary>The player's piles and hand in one battle, with their random sources. Seeds are fixed, so reloading a battle gives the same draws.</summary>
public sealed partial class PlayerDeckDataManager
{
    public const int MAX_CARD_IN_HAND = 12;

    const int DrawSeedOffset = 3968367;

    public readonly IUnit parent;
    readonly DrawDataManager _drawData = new();
    readonly DeckHandDataManager _handData = new();
    readonly int _topDeckCount;

    public PlayerDeckDataManager(IUnit parent)
    {
        this.parent = parent;
        Seed = Clock.Ticks;
        var deck = DataAPIController.GetRefData<List<CardInHandData>?>(DataPath.LIST_DECK_DATA_CHARACTER) ?? [];
        ColorInDeck = CountColours(deck.Select(card => card.id));
        _topDeckCount = deck.Count(IsTopDeck);
    }

    /// <summary>Shows the piles; null in a battle without a screen.</summary>
    public static IDeckDisplay? Display { get; set; }

    /// <summary>Random source for everything except draws.</summary>
    public SeededRandom random { get; private set; } = null!;

    public SeededRandom randomForDrawing { get; private set; } = null!;

    /// <summary>Number of colours in the run's deck.</summary>
    public int ColorInDeck { get; }

    public int CardNumber => _handData.CardNumber;

    public bool IsFull => CardNumber >= MAX_CARD_IN_HAND;

    public int Seed
    {
        set
        {
            random = new(value);
            randomForDrawing = new(unchecked(value + DrawSeedOffset));
        }
    }

    int HandRoom => Math.Max(0, MAX_CARD_IN_HAND - CardNumber);

    /// <summary>Loads piles and hand from the saved battle.</summary>
    public void Initialize()
    {
        _drawData.Init(this);
        _handData.Init(this);
        if (_drawData.IsHasCardWithCostType(CardCostType.EarthEssence) || _handData.IsHasCardWithCostType(CardCostType.EarthEssence)) ActivateEarthEssence();
    }

    public void SetSeed(int seed, bool isSave)
    {
        Seed = seed;
        if (isSave) DataAPIController.SetData(seed, DataPath.DRAW_SEED_DATA_CHARACTER_IN_COMBAT);
    }

    public void Save()
    {
        _drawData.Save();
        _handData.Save();
    }

    public void Refresh()
    {
        _drawData.Refresh();
        _handData.Refresh();
    }

    public void UpdateHandIndicator() => Display?.SetHandStatNumber(CardNumber, MAX_CARD_IN_HAND);

    /// <summary>A random index for a list of that length; -1 if it is empty.</summary>
    public int GetRandomElement(int count) => count == 0 ? -1 : random.Next(0, count);

    /// <summary>The default for an empty list.</summary>
    public T? GetRandomElement<T>(IReadOnlyList<T> list) => GetRandomForDraw(random, list);

    public static T? GetRandomForDraw<T>(SeededRandom random, IReadOnlyList<T> list) => list.Count == 0 ? default : list[random.Next(0, list.Count)];

    /// <summary>Random card ids for the room left in the hand, perhaps with repetitions; null if no card matches.</summary>
    [UnusedByGame]
    public List<Int2>? OnRandomDrawByCardType(int count, CardType type) =>
        AddRandomCard(count, ConfigController.ConfigCardData.GetDrawableRecords(card => card.id.y == 0 && card.cardType.Contains(type), false));

    /// <inheritdoc cref="OnRandomDrawByCardType"/>
    public List<Int2>? OnRandomAddByCardType(CardType type, int count) => AddRandomCard(count, ConfigController.ConfigCardData.GetCardByCardType(type));

    /// <inheritdoc cref="OnRandomDrawByCardType"/>
    public List<Int2>? OnRandomAddByCondition(Func<ConfigCardDataRecord, bool> condition, int count) =>
        AddRandomCard(count, ConfigController.ConfigCardData.GetDrawableRecords(condition, false));

    /// <inheritdoc cref="OnRandomDrawByCardType"/>
    public List<Int2>? AddRandomCard(int count, List<ConfigCardDataRecord> records) => PickIds(Math.Min(count, HandRoom), records);

    /// <summary>Includes curses and ignores the hand limit; null if no card matches.</summary>
    public List<Int2>? OnAddRandomCardToDrawPipe(int count, Func<ConfigCardDataRecord, bool> condition) =>
        PickIds(count, ConfigController.ConfigCardData.GetDrawableRecords(condition, true));

    /// <summary>Remembers which card numbers were discarded this turn.</summary>
    public void AddUniqueDiscard(List<CardBehaviorData> cards) =>
        DataAPIController.AddListToList(cards.ConvertAll(card => card.id.x), DataPath.LIST_CARD_DISCARDED_IN_ROUND, isAllowDupElement: false);

    public int GetKeywordCount(CardEffect keyword) => keyword == CardEffect.TopDeck ? _topDeckCount : 0;

    /// <summary>Counts piles and hand.</summary>
    public int CardCount(Int2 id) => _drawData.CountOf(id) + _handData.CountOf(id);

    public int BurnCardByID(DeckIndex deckIndex, int count, int id)
    {
        if (deckIndex is DeckIndex.InDrawPipe or DeckIndex.InDiscardPipe) return _drawData.BurnCardByID(deckIndex, count, id);
        Log.Error($"Haven't support {deckIndex}");
        return 0;
    }

    internal static int CountColours(IEnumerable<Int2> ids) =>
        ids.Where(id => id.x < ConfigCardData.FirstWithoutColour).Select(ConfigCardData.ColourOf).Distinct().Count();

    static bool IsTopDeck(CardInHandData card) =>
        ConfigController.ConfigCardData.GetRecordByKeySearch(card.id)?.cardEffects.Contains(CardEffect.TopDeck) == true ||
        card.gems.Exists(ConfigCardModifierGem.TopDeckGems.Contains);

    List<Int2>? PickIds(int count, List<ConfigCardDataRecord> records)
    {
        if (records.Count == 0) return null;
        List<Int2> ids = [];
        for (; count > 0; count--) ids.Add(GetRandomElement(records)!.id);
        return ids;
    }

    /// <summary>The first card that is paid in earth essence makes that energy available in the battle.</summary>
    void NoticeCost(CardBehaviorData card)
    {
        if (card.CostType == CardCostType.EarthEssence) ActivateEarthEssence();
    }

    void ActivateEarthEssence() => (parent as PlayerUnit)?.SetActiveEarthEssence(true);
}
