using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Deck;

/// <summary>
/// The player's cards outside the hand: the draw pile, the discard pile and a queue of cards that must be drawn next. A draw takes the queue in
/// order, then random cards with the top-deck keyword, then any others. The order of the draw pile only matters for display.
/// </summary>
public sealed partial class DrawDataManager
{
    readonly List<CardBehaviorData> _discardPile = [];

    /// <summary>All cards that can still be drawn. Every slot is also in either the queue or one of the two pools.</summary>
    readonly List<PileSlot> _drawPile = [], _queue = [], _normalPool = [], _topDeckPool = [];

    /// <summary>The queue of a draw pile that was exchanged for the discard pile. It holds again if the pile comes back in the same turn.</summary>
    List<CardBehaviorData> _exchangedQueue = [];

    PlayerDeckDataManager _parent = null!;

    public void Init(PlayerDeckDataManager parent)
    {
        _parent = parent;
        InitData();
    }

    public void InitData()
    {
        _drawPile.Clear();
        _discardPile.Clear();
        _drawPile.AddRange(Load(DataPath.LIST_DRAW_CARD_IN_DECK, DeckIndex.InDrawPipe).Select(card => new PileSlot(card)));
        _discardPile.AddRange(Load(DataPath.LIST_CARD_IN_DISCARD_PILE, DeckIndex.InDiscardPipe));
        LoadQueue();
        SetupPlayerDeck();
        PushCardToDiscardPilePopup();
        PushCardToDrawPilePopup();
    }

    /// <summary>Sorts pile and pools as they will be after loading, so that the same cards are drawn then.</summary>
    public void Save()
    {
        SortDrawPile();
        SetupPlayerDeck();
        _exchangedQueue = [];
        DataAPIController.SetData(_drawPile.ConvertAll(slot => slot.Card.ToData()), DataPath.LIST_DRAW_CARD_IN_DECK);
        DataAPIController.SetData(_discardPile.ConvertAll(card => card.ToData()), DataPath.LIST_CARD_IN_DISCARD_PILE);
        DataAPIController.SetData(_queue.ConvertAll(slot => slot.Card.ToData()), DataPath.LIST_CARD_DRAW_QUEUE);
    }

    public void Refresh()
    {
        foreach (var slot in _drawPile) slot.Card.Refresh();
        foreach (var card in _discardPile) card.Refresh();
    }

    /// <summary>Distributes the draw pile to the pools again.</summary>
    public void SetupPlayerDeck()
    {
        _normalPool.Clear();
        _topDeckPool.Clear();
        foreach (var slot in _drawPile)
        {
            if (!_queue.Contains(slot)) PoolOf(slot.Card).Add(slot);
        }
    }

    public void AddDrawPile(CardBehaviorData card, bool isPushed)
    {
        card.OnSwapPipe(DeckIndex.InDrawPipe);
        AddSlot(card);
        if (isPushed) PushCardToDrawPilePopup();
    }

    public void AddDrawPile(IReadOnlyCollection<CardBehaviorData> cards)
    {
        foreach (var card in cards) AddDrawPile(card, isPushed: false);
        if (cards.Count > 0) PushCardToDrawPilePopup();
    }

    public void AddIntoQueue(CardBehaviorData card) => AddManyIntoQueue([card]);

    /// <summary>Lets a card of either pile come next, even if another seed is taken or the discard pile grows first.</summary>
    public void KeepNext(CardBehaviorData card)
    {
        if (_queue.Exists(slot => ReferenceEquals(slot.Card, card))) return;
        if (RemoveDrawPile(card, isPush: false) || RemoveDiscardPile(card, isPushed: true)) AddIntoQueue(card);
    }

    public void AddManyIntoQueue(IEnumerable<CardBehaviorData> cards)
    {
        foreach (var card in cards)
        {
            card.OnSwapPipe(DeckIndex.InDrawPipe);
            PileSlot slot = new(card);
            _queue.Add(slot);
            _drawPile.Add(slot);
        }
        PushCardToDrawPilePopup();
    }

    public bool RemoveDrawPile(CardBehaviorData card, bool isPush)
    {
        var slot = _queue.Find(slot => ReferenceEquals(slot.Card, card)) ?? _drawPile.Find(slot => ReferenceEquals(slot.Card, card));
        if (slot is null) return false;
        Remove(slot);
        if (isPush) PushCardToDrawPilePopup();
        return true;
    }

    public void OnRemoveRange(IEnumerable<CardBehaviorData> cards)
    {
        foreach (var card in cards) RemoveDrawPile(card, isPush: false);
        PushCardToDrawPilePopup();
    }

    public void AddDiscardPile(CardBehaviorData card, bool isPushed)
    {
        _discardPile.Add(card);
        card.OnSwapPipe(DeckIndex.InDiscardPipe);
        if (isPushed) PushCardToDiscardPilePopup();
    }

    public bool RemoveDiscardPile(CardBehaviorData card, bool isPushed)
    {
        int index = _discardPile.FindIndex(other => ReferenceEquals(other, card));
        if (index < 0) return false;
        _discardPile.RemoveAt(index);
        if (isPushed) PushCardToDiscardPilePopup();
        return true;
    }

    public void ClearDicardPile()
    {
        _discardPile.Clear();
        PushCardToDiscardPilePopup();
    }

    public void ClearDrawPile()
    {
        _drawPile.Clear();
        _queue.Clear();
        SetupPlayerDeck();
        PushCardToDrawPilePopup();
    }

    public bool IsHasCardWithCostType(CardCostType costType) =>
        _discardPile.Exists(card => card.CostType == costType) || _drawPile.Exists(slot => slot.Card.CostType == costType);

    public int GetDrawCardByCardType(CardType type) => _drawPile.Count(slot => IsOfType(slot.Card, type));

    public int GetDiscardCardByCardType(CardType type) => _discardPile.Count(card => IsOfType(card, type));

    public int CountOf(Int2 id) => _drawPile.Count(slot => slot.Card.id == id) + _discardPile.Count(card => card.id == id);

    public bool Any(DeckIndex deckIndex, Func<CardBehaviorData, bool> condition) => GetDataByIndex(deckIndex).Any(condition);

    /// <summary>A new list with the cards of a pile.</summary>
    public List<CardBehaviorData> GetDataByIndex(DeckIndex deckIndex) =>
        deckIndex == DeckIndex.InDrawPipe ? _drawPile.ConvertAll(slot => slot.Card) : [.. _discardPile];

    /// <summary>Display order of the draw pile: the rarest first, then by gem and number.</summary>
    public static int SortPipe(CardBehaviorData x, CardBehaviorData y) =>
        (RarityOf(y), y.GetGemID(), y.id.x).CompareTo((RarityOf(x), x.GetGemID(), x.id.x));

    internal static bool IsOfType(CardBehaviorData card, CardType type) => type == CardType.All || card.CardType.Contains(type);

    static int RarityOf(CardBehaviorData card) => (int)(card.record?.rarity ?? 0);

    static bool IsTopDeck(CardBehaviorData card) => card.CardEffects.Contains(CardEffect.TopDeck);

    /// <summary>Everything that is saved of a card. Cards with the same state can take each other's place.</summary>
    static (string, int, int, bool, bool) StateOf(CardBehaviorData card)
    {
        var data = card.ToData();
        return (data.ToCompact(), data.dynamicCost, data.dynamicValue, data.isOriginal, data.isMirrored);
    }

    List<PileSlot> PoolOf(CardBehaviorData card) => IsTopDeck(card) ? _topDeckPool : _normalPool;

    void AddSlot(CardBehaviorData card)
    {
        PileSlot slot = new(card);
        _drawPile.Add(slot);
        PoolOf(card).Add(slot);
    }

    void Remove(PileSlot slot)
    {
        _ = _queue.Remove(slot) || _normalPool.Remove(slot) || _topDeckPool.Remove(slot);
        _drawPile.Remove(slot);
    }

    IEnumerable<CardBehaviorData> Load(string path, DeckIndex deckIndex) =>
        DataAPIController.GetData<List<CardInHandData>?>(path)?.Select(card => new CardBehaviorData(card, _parent.parent, deckIndex)) ?? [];

    /// <summary>Queued cards are saved in the draw pile too, so each is matched with its slot there. One without a match is added.</summary>
    void LoadQueue()
    {
        _queue.Clear();
        try
        {
            foreach (var card in Load(DataPath.LIST_CARD_DRAW_QUEUE, DeckIndex.InDrawPipe))
            {
                var slot = _drawPile.Find(slot => StateOf(slot.Card) == StateOf(card) && !_queue.Contains(slot));
                if (slot is null) _drawPile.Add(slot = new(card));
                _queue.Add(slot);
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, "The cards that were to be drawn next cannot be read.");
            _queue.Clear();
        }
    }

    void SortDrawPile()
    {
        // Nearly sorted already, and equal cards keep their order.
        for (int i = 1; i < _drawPile.Count; i++)
        {
            var slot = _drawPile[i];
            int place = i;
            for (; place > 0 && SortPipe(_drawPile[place - 1].Card, slot.Card) > 0; place--) _drawPile[place] = _drawPile[place - 1];
            _drawPile[place] = slot;
        }
    }

    void PushCardToDrawPilePopup()
    {
        SortDrawPile();
        if (PlayerDeckDataManager.Display is { } display) display.SetUpDrawPile(GetDataByIndex(DeckIndex.InDrawPipe));
    }

    void PushCardToDiscardPilePopup()
    {
        if (PlayerDeckDataManager.Display is { } display) display.SetUpDiscardile(GetDataByIndex(DeckIndex.InDiscardPipe));
    }
}
