using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>Operations on whole piles, or on many of their cards.</summary>
public sealed partial class DrawDataManager
{
    /// <summary>
    /// Doubling a pile stops at this number of cards. The pile can hold further cards that double it, so without a limit a long battle would fill the memory.
    /// </summary>
    const int MostWhenDoubled = 100;

    /// <summary>Moves all cards with a number from one pile to the other.</summary>
    public List<CardBehaviorData> OnSwapHand(int IDx, DeckIndex from)
    {
        var moved = GetDataByIndex(from).FindAll(card => card.id.x == IDx);
        foreach (var card in moved)
        {
            if (from == DeckIndex.InDrawPipe)
            {
                RemoveDrawPile(card, isPush: false);
                AddDiscardPile(card, isPushed: false);
            }
            else
            {
                RemoveDiscardPile(card, isPushed: false);
                AddDrawPile(card, isPushed: false);
            }
        }
        PushBothPiles();
        return moved;
    }

    /// <summary>Exchanges the two piles. Returns how many cards each has now.</summary>
    public (int Discarded, int Drawable) OnSwapWholePile()
    {
        if (_drawPile.Count == 0 && _discardPile.Count == 0) return (0, 0);
        var drawPile = GetDataByIndex(DeckIndex.InDrawPipe);
        var queue = _queue.ConvertAll(slot => slot.Card);
        _drawPile.Clear();
        _queue.Clear();
        _drawPile.AddRange(_discardPile.Select(card => new PileSlot(card)));
        _queue.AddRange(_exchangedQueue.Select(card => _drawPile.Find(slot => ReferenceEquals(slot.Card, card))).OfType<PileSlot>());
        _exchangedQueue = queue;
        _discardPile.Clear();
        _discardPile.AddRange(drawPile);
        SetupPlayerDeck();
        PushBothPiles();
        return (_discardPile.Count, _drawPile.Count);
    }

    /// <summary>Adds a copy of every card of the pile to it, as far as there is room.</summary>
    public void DuplicatedPile(DeckIndex deckIndex)
    {
        var pile = GetDataByIndex(deckIndex);
        var cards = pile.Take(MostWhenDoubled - pile.Count).Select(static card => card.Clone()).ToList();
        if (deckIndex == DeckIndex.InDrawPipe)
        {
            cards.ForEach(AddSlot);
            PushCardToDrawPilePopup();
        }
        else if (cards.Count > 0)
        {
            _discardPile.AddRange(cards);
            PushCardToDiscardPilePopup();
        }
    }

    /// <summary>Removes the first cards with a number (all of them if count is below 0) and returns how many.</summary>
    public int BurnCardByID(DeckIndex deckIndex, int count, int id)
    {
        var burnt = GetDataByIndex(deckIndex).FindAll(card => card.id.x == id);
        if (count >= 0 && count < burnt.Count) burnt.RemoveRange(count, burnt.Count - count);
        if (deckIndex == DeckIndex.InDrawPipe)
        {
            foreach (var card in burnt) RemoveDrawPile(card, isPush: false);
            PushCardToDrawPilePopup();
        }
        else
        {
            foreach (var card in burnt) RemoveDiscardPile(card, isPushed: false);
            PushCardToDiscardPilePopup();
        }
        return burnt.Count;
    }

    [UnusedByGame]
    public void TransformAllCard(int from, int to)
    {
        foreach (var card in (List<CardBehaviorData>)[.. GetDataByIndex(DeckIndex.InDrawPipe), .. _discardPile])
        {
            if (card.id.x == from) card.Transform(SameVariant(card.id, to));
        }
        PushBothPiles();
    }

    public void AddModifierToAllDrawPile(int id, CardType type, int stack) => ChangeAll(DeckIndex.InDrawPipe, type, card => card.AddMod(id, stack));

    public void AddModifierToAllDiscardPile(int id, CardType type, int stack) => ChangeAll(DeckIndex.InDiscardPipe, type, card => card.AddMod(id, stack));

    public void MultiplyModifierForAllDrawPile(int id, CardType type, float mul) => ChangeAll(DeckIndex.InDrawPipe, type, card => card.MulMod(id, mul));

    public void MultiplyModifierForAllDiscardPile(int id, CardType type, float mul) => ChangeAll(DeckIndex.InDiscardPipe, type, card => card.MulMod(id, mul));

    public void AddModifierToRandomCardInDrawPile(CardType type, int id, int stack, int count) =>
        ChangeRandom(DeckIndex.InDrawPipe, type, count, card => card.AddMod(id, stack));

    public void AddModifierToRandomCardInDiscardPile(CardType type, int id, int stack, int count) =>
        ChangeRandom(DeckIndex.InDiscardPipe, type, count, card => card.AddMod(id, stack));

    public void MultiplyModifierForRandomDrawPile(CardType type, int id, float mul, int count) =>
        ChangeRandom(DeckIndex.InDrawPipe, type, count, card => card.MulMod(id, mul));

    public void MultiplyModifierForRandomDiscardPile(CardType type, int id, float mul, int count) =>
        ChangeRandom(DeckIndex.InDiscardPipe, type, count, card => card.MulMod(id, mul));

    /// <summary>The card with another number, in the same variant if that exists.</summary>
    internal static Int2 SameVariant(Int2 id, int to) =>
        id.y != 0 && ConfigController.ConfigCardData.HasRecord(new Int2(to, id.y)) ? new(to, id.y) : new(to, 0);

    void ChangeAll(DeckIndex deckIndex, CardType type, Action<CardBehaviorData> change)
    {
        foreach (var card in GetDataByIndex(deckIndex))
        {
            if (IsOfType(card, type)) change(card);
        }
    }

    /// <summary>Changes up to that many random cards, each once.</summary>
    void ChangeRandom(DeckIndex deckIndex, CardType type, int count, Action<CardBehaviorData> change)
    {
        var candidates = GetDataByIndex(deckIndex).FindAll(card => IsOfType(card, type));
        for (; count > 0 && candidates.Count > 0; count--)
        {
            int index = _parent.GetRandomElement(candidates.Count);
            change(candidates[index]);
            candidates.RemoveAt(index);
        }
    }

    void PushBothPiles()
    {
        PushCardToDiscardPilePopup();
        PushCardToDrawPilePopup();
    }
}
