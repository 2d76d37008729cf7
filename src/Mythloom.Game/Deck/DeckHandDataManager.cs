using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Deck;

/// <summary>The player's hand from left to right. The limit on cards in hand is checked elsewhere.</summary>
public sealed partial class DeckHandDataManager
{
    List<CardBehaviorData> _cards = [];
    PlayerDeckDataManager _parent = null!;

    public int CardNumber => _cards.Count;

    public void Init(PlayerDeckDataManager parent)
    {
        _parent = parent;
        var saved = DataAPIController.GetData<List<CardInHandData>?>(DataPath.LIST_DECK_IN_HAND) ?? [];
        _cards = saved.ConvertAll(card => new CardBehaviorData(card, parent.parent, DeckIndex.InHand));
        parent.UpdateHandIndicator();
    }

    public void Save() => DataAPIController.SetData(_cards.ConvertAll(card => card.ToData()), DataPath.LIST_DECK_IN_HAND);

    public override string ToString() => string.Concat(_cards);

    public void Add(CardBehaviorData card)
    {
        card.OnSwapPipe(DeckIndex.InHand);
        _cards.Add(card);
        _parent.UpdateHandIndicator();
    }

    public List<CardBehaviorData> AddRange(IEnumerable<CardBehaviorData> cards)
    {
        List<CardBehaviorData> added = [];
        foreach (var card in cards)
        {
            Add(card);
            added.Add(_cards[^1]);
        }
        _parent.UpdateHandIndicator();
        return added;
    }

    /// <summary>Returns the card's new index. An index outside the hand appends the card, which also marks it as being in hand.</summary>
    public int Insert(CardBehaviorData card, int index)
    {
        if (index < 0 || index >= _cards.Count)
        {
            Add(card);
            return _cards.Count - 1;
        }
        _cards.Insert(index, card);
        _parent.UpdateHandIndicator();
        return index;
    }

    /// <summary>Removes the first card that is equal to this one.</summary>
    public bool Remove(CardBehaviorData card) => Remove(card, out _);

    public bool Remove(CardBehaviorData card, out int index)
    {
        index = GetIndex(card);
        if (index >= 0) _cards.RemoveAt(index);
        _parent.UpdateHandIndicator();
        return index >= 0;
    }

    /// <summary>Removes exactly this card object and returns its index, or -1.</summary>
    public int RemoveRef(CardBehaviorData card)
    {
        int index = _cards.FindIndex(other => ReferenceEquals(other, card));
        RemoveAt(index);
        return index;
    }

    /// <inheritdoc cref="RemoveRef"/>
    [UnusedByGame]
    public int RemoveAt(CardBehaviorData card) => RemoveRef(card);

    public CardBehaviorData? RemoveAt(int index)
    {
        if (Hand(index) is not { } card) return null;
        _cards.RemoveAt(index);
        _parent.UpdateHandIndicator();
        return card;
    }

    /// <summary>Removes and returns the first card with this id; (-1, null) if there is none.</summary>
    public (int Index, CardBehaviorData? Card) ExecuteCardById(Int2 id)
    {
        int index = _cards.FindIndex(card => card.id == id);
        return (index, RemoveAt(index));
    }

    /// <summary>Empties the hand and returns its cards.</summary>
    public List<CardBehaviorData> Clear()
    {
        var cards = _cards;
        _cards = [];
        _parent.UpdateHandIndicator();
        return cards;
    }

    public CardBehaviorData? Hand(int index) => index >= 0 && index < _cards.Count ? _cards[index] : null;

    /// <summary>A copy of the list.</summary>
    public List<CardBehaviorData> GetHand() => [.. _cards];

    /// <summary>The index of the first card that is equal to this one, or -1.</summary>
    public int GetIndex(CardBehaviorData card) => _cards.FindIndex(other => other == card);

    public bool Contains(CardBehaviorData card) => _cards.Exists(other => ReferenceEquals(other, card));

    public bool Any(Func<CardBehaviorData, bool> condition) => _cards.Any(condition);

    public int CountOf(Int2 id) => _cards.Count(card => card.id == id);

    public bool IsHasCardWithCostType(CardCostType costType) => _cards.Exists(card => card.CostType == costType);

    public int GetCardByCardType(CardType type) => GetCardDataByCardType(type).Count;

    public List<CardBehaviorData> GetCardDataByCardType(CardType type) => _cards.FindAll(card => card.CardType.Contains(type));

    public int GetDiscardableCard() => _cards.Count(IsDiscardable);

    /// <summary>Leaves out card numbers that were already discarded this turn.</summary>
    public int GetUnqueDiscardableCard()
    {
        var discarded = DataAPIController.GetRefData<List<int>?>(DataPath.LIST_CARD_DISCARDED_IN_ROUND) ?? [];
        return _cards.Count(card => IsDiscardable(card) && !discarded.Contains(card.id.x));
    }

    public int DistinctHandColor() => PlayerDeckDataManager.CountColours(_cards.Select(card => card.id));

    public CardBehaviorData? GetRandomCardByCondition(Func<CardBehaviorData, bool> condition) =>
        _parent.GetRandomElement(_cards.FindAll(card => card.deckIndex == DeckIndex.InHand && condition(card)));

    /// <summary>The index of the most expensive card, and whether it is the first or last in hand.</summary>
    public (int Index, bool IsAtEdge) GetHighestCostCardInHand()
    {
        if (_cards.Count == 0) return (-1, false);
        int highest = _cards.Max(card => card.RawCost);
        List<int> dearest = [.. Enumerable.Range(0, _cards.Count).Where(i => _cards[i].RawCost == highest)];
        int index = dearest.Count > 1 ? _parent.GetRandomElement(dearest) : dearest[0];
        return (index, index == 0 || index == _cards.Count - 1);
    }

    /// <summary>The card that has been in hand longest, except for the one being played.</summary>
    public CardBehaviorData? GetOldestCard(IExecuteSource? source)
    {
        var others = _cards.FindAll(card => !ReferenceEquals(card, source?.sourceData));
        if (others.Count == 0) return null;
        int age = others.Max(card => card.lifeTime);
        return UtilitiesFunction.GetRandomElementOfList(others, card => card.lifeTime == age);
    }

    public void Refresh() => _cards.ForEach(card => card.Refresh());

    public List<(int Index, CardBehaviorData Card)> TransformAllCard(int from, int to)
    {
        var transformed = IndexedWhere(card => card.id.x == from);
        foreach (var (_, card) in transformed) card.Transform(DrawDataManager.SameVariant(card.id, to));
        return transformed;
    }

    public List<(int Index, CardBehaviorData Card)> TransformAllCard(Func<CardBehaviorData, bool> condition, Func<ConfigCardDataRecord> transform)
    {
        var transformed = IndexedWhere(condition);
        foreach (var (_, card) in transformed) card.Transform(transform());
        return transformed;
    }

    /// <summary>Returns for each new index the old index of its card.</summary>
    public int[] Shuffle()
    {
        _cards.Shuffle(out int[] places);
        return places;
    }

    /// <summary>Returns the indices of the cards that changed.</summary>
    public List<int> TickStartTurn()
    {
        List<int> changed = [];
        for (int i = 0; i < _cards.Count; i++)
        {
            if (_cards[i].OnStartTurn()) changed.Add(i);
        }
        return changed;
    }

    public void TickEndTurn() => _cards.ForEach(card => card.OnEndTurn());

    internal static bool IsDiscardable(CardBehaviorData card) => !card.CardEffects.Contains(CardEffect.CantBeDiscarded);

    internal List<(int Index, CardBehaviorData Card)> IndexedWhere(Func<CardBehaviorData, bool> condition) =>
        [.. _cards.Index().Where(entry => condition(entry.Item))];
}
