using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>Passes operations on to the piles and the hand.</summary>
public sealed partial class PlayerDeckDataManager
{
    public List<CardBehaviorData> OnBlindDraw(int count, bool isHandLimit, out int swapPileIndex, out PileMove dataSwap) =>
        _drawData.OnBlindDraw(Fitting(count, isHandLimit), out swapPileIndex, out dataSwap);

    public List<CardBehaviorData> OnBlindDraw(int count, CardType type, out int swapPileIndex, out PileMove dataSwap) =>
        _drawData.OnBlindDraw(Fitting(count), type, out swapPileIndex, out dataSwap);

    public List<CardBehaviorData> OnBlindDrawButNotWithId(int count, int id, out int swapPileIndex, out PileMove dataSwap) =>
        _drawData.OnBlindDrawButNotWithId(Fitting(count), id, out swapPileIndex, out dataSwap);

    public List<CardBehaviorData> OnBlindDrawWithoutSwap(int count, bool isClamp) => _drawData.OnBlindDrawWithoutSwap(Fitting(count, isClamp));

    public List<CardBehaviorData> OnBlindDrawWithoutSwap(int count, CardType type, bool isClamp) =>
        _drawData.OnBlindDrawWithoutSwap(Fitting(count, isClamp), type);

    public List<CardBehaviorData> OnPreviewDraw(int count) => _drawData.OnPreviewDraw(Fitting(count));

    /// <summary>Draws the cards of a preview.</summary>
    public List<CardBehaviorData> OnApplyPreviewDraw(List<CardBehaviorData> cards)
    {
        _drawData.OnRemoveRange(cards);
        if (cards.Exists(card => card.CostType == CardCostType.EarthEssence)) ActivateEarthEssence();
        return _handData.AddRange(cards);
    }

    public void AddHand(CardBehaviorData card)
    {
        NoticeCost(card);
        _handData.Add(card);
    }

    public int InsertHand(CardBehaviorData card, int index)
    {
        NoticeCost(card);
        return _handData.Insert(card, index);
    }

    public void AddDrawPile(CardBehaviorData card)
    {
        NoticeCost(card);
        _drawData.AddDrawPile(card, isPushed: true);
    }

    public void AddDiscardPile(CardBehaviorData card)
    {
        _drawData.AddDiscardPile(card, isPushed: true);
        NoticeCost(card);
    }

    public int GetCardByCardType(CardType type, DeckIndex deckIndex) => deckIndex switch
    {
        DeckIndex.InDrawPipe => _drawData.GetDrawCardByCardType(type),
        DeckIndex.InHand => _handData.GetCardByCardType(type),
        _ => _drawData.GetDiscardCardByCardType(type),
    };

    public bool AnyCardCardInHand(DeckIndex deckIndex, Func<CardBehaviorData, bool> condition) =>
        deckIndex == DeckIndex.InHand ? _handData.Any(condition) : _drawData.Any(deckIndex, condition);

    /// <summary>Returns the changed indices of the hand; null for another pile, or if the whole hand changed.</summary>
    public List<int>? AddModifierToAllCard(DeckIndex deckIndex, CardType type, int id, int stack, int repeat)
    {
        if (deckIndex == DeckIndex.InHand) return _handData.AddModiferToAllCard(id, type, stack, repeat);
        if (deckIndex == DeckIndex.InDrawPipe) _drawData.AddModifierToAllDrawPile(id, type, stack);
        if (deckIndex == DeckIndex.InDiscardPipe) _drawData.AddModifierToAllDiscardPile(id, type, stack);
        return null;
    }

    /// <summary>Returns the changed cards of the hand; null for another pile.</summary>
    public List<(int Index, CardBehaviorData Card)>? AddModifierToRandomCard(DeckIndex deckIndex, CardType type, int id, int stack, int count, int repeat)
    {
        if (deckIndex == DeckIndex.InHand) return _handData.AddModiferToRandomCard(type, id, stack, count, repeat);
        if (deckIndex == DeckIndex.InDrawPipe) _drawData.AddModifierToRandomCardInDrawPile(type, id, stack, count);
        if (deckIndex == DeckIndex.InDiscardPipe) _drawData.AddModifierToRandomCardInDiscardPile(type, id, stack, count);
        return null;
    }

    /// <inheritdoc cref="AddModifierToAllCard"/>
    public List<int>? OnMultiplyModifierStackForAllCard(DeckIndex deckIndex, CardType type, int id, float mul)
    {
        if (deckIndex == DeckIndex.InHand) return _handData.MultiplyModiferForAllCard(id, type, mul);
        if (deckIndex == DeckIndex.InDrawPipe) _drawData.MultiplyModifierForAllDrawPile(id, type, mul);
        if (deckIndex == DeckIndex.InDiscardPipe) _drawData.MultiplyModifierForAllDiscardPile(id, type, mul);
        return null;
    }

    /// <inheritdoc cref="AddModifierToRandomCard"/>
    public List<(int Index, CardBehaviorData Card)>? OnMultiplyModifierStackForRandomCard(DeckIndex deckIndex, CardType type, int id, float mul, int count)
    {
        if (deckIndex == DeckIndex.InHand) return _handData.MultiplyModiferForRandomCard(type, id, mul, count);
        if (deckIndex == DeckIndex.InDrawPipe) _drawData.MultiplyModifierForRandomDrawPile(type, id, mul, count);
        if (deckIndex == DeckIndex.InDiscardPipe) _drawData.MultiplyModifierForRandomDiscardPile(type, id, mul, count);
        return null;
    }

    public List<CardBehaviorData> GetPile(DeckIndex deckIndex) => _drawData.GetDataByIndex(deckIndex);
    public void AddManyIntoQueue(IEnumerable<CardBehaviorData> cards) => _drawData.AddManyIntoQueue(cards);
    public void AddIntoQueue(CardBehaviorData card) => _drawData.AddIntoQueue(card);
    public void KeepNext(CardBehaviorData card) => _drawData.KeepNext(card);
    public void AddDrawPile(IReadOnlyCollection<CardBehaviorData> cards) => _drawData.AddDrawPile(cards);
    [UnusedByGame]
    public bool RemoveDrawPile(CardBehaviorData card) => _drawData.RemoveDrawPile(card, isPush: true);
    [UnusedByGame]
    public bool RemoveDiscardPile(CardBehaviorData card) => _drawData.RemoveDiscardPile(card, isPushed: true);
    [UnusedByGame]
    public void ClearDrawPile() => _drawData.ClearDrawPile();
    [UnusedByGame]
    public void ClearDiscardPile() => _drawData.ClearDicardPile();
    public CardBehaviorData? DrawByID(Int2 id) => _drawData.DrawByID(id);
    public CardBehaviorData? OnLookAtWhatWillBeDrawn() => _drawData.TestDraw();
    public bool IsAllowToDraw() => _drawData.IsAllowToDraw();
    public Int2 GetHighestCostCardInDrawPile(out PileMove dataSwap) => _drawData.GetHighestCostCardInDrawPile(out dataSwap);
    public CardBehaviorData? GetDrawCardByCondition(Func<CardBehaviorData, bool> condition, out PileMove dataSwap) =>
        _drawData.DrawCardByCondition(condition, out dataSwap);
    public (int Discarded, int Drawable) OnSwapWholePile() => _drawData.OnSwapWholePile();
    public void DuplicatedPile(DeckIndex deckIndex) => _drawData.DuplicatedPile(deckIndex);
    public List<CardBehaviorData> OnSwapHand(int IDx, DeckIndex from) => _drawData.OnSwapHand(IDx, from);

    public int RemoveHandRef(CardBehaviorData card) => _handData.RemoveRef(card);
    [UnusedByGame]
    public bool RemoveHand(CardBehaviorData card) => _handData.Remove(card);
    [UnusedByGame]
    public bool RemoveHand(CardBehaviorData card, out int index) => _handData.Remove(card, out index);
    public CardBehaviorData? RemoveAtHand(int index) => _handData.RemoveAt(index);
    public CardBehaviorData? GetHandAt(int index) => _handData.Hand(index);
    public List<CardBehaviorData> ClearHand() => _handData.Clear();
    public List<CardBehaviorData> GetHand() => _handData.GetHand();
    public CardBehaviorData? GetRandomCardByCondition(Func<CardBehaviorData, bool> condition) => _handData.GetRandomCardByCondition(condition);
    public void OnEndTurn() => _handData.TickEndTurn();
    public List<int> OnStartTurn() => _handData.TickStartTurn();
    public int[] ShuffleHand() => _handData.Shuffle();
    public (int Index, bool IsAtEdge) GetHighestCostCardInHand() => _handData.GetHighestCostCardInHand();
    public (int Index, CardBehaviorData? Card) AddModiferToSomeCard(int id, int stack, int which) => _handData.AddModiferToSomeCard(id, stack, which);

    public List<int> OnAddModifierToHandWithCostCondition(int id, int stack, int repeat, Func<int, bool> costCondition) =>
        _handData.OnAddModifierToHandWithCostCondition(id, stack, repeat, costCondition);

    public void OnAddModIntoCards(int id, int stack, IEnumerable<CardBehaviorData> cards) => _handData.OnAddModIntoCards(id, stack, cards);
    public (int Index, CardBehaviorData? Card) ExecuteCardById(Int2 id) => _handData.ExecuteCardById(id);
    public List<(int Index, CardBehaviorData Card)> TransformAllCard(int from, int to) => _handData.TransformAllCard(from, to);

    public List<(int Index, CardBehaviorData Card)> TransformAllCard(Func<CardBehaviorData, bool> condition, Func<ConfigCardDataRecord> transform) =>
        _handData.TransformAllCard(condition, transform);

    public int GetDiscardableCard() => _handData.GetDiscardableCard();
    public int GetUnqueDiscardableCard() => _handData.GetUnqueDiscardableCard();
    public List<CardBehaviorData> GetCardDataByCardType(CardType type) => _handData.GetCardDataByCardType(type);
    public int GetColorInHand() => _handData.DistinctHandColor();
    public CardBehaviorData? GetOldestCard(IExecuteSource? source) => _handData.GetOldestCard(source);
    public int TryGetInHand(CardBehaviorData card) => _handData.GetIndex(card);
    public bool IsValidCardInHand(CardBehaviorData card) => _handData.Contains(card);
    public string GetHandInfo() => _handData.ToString();

    /// <summary>Limits the number to the room in the hand.</summary>
    int Fitting(int count, bool isHandLimit = true) => isHandLimit ? Math.Min(count, HandRoom) : count;
}
