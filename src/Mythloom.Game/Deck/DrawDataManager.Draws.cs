using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>Draws remove cards from the piles and return them; the caller decides where they go.</summary>
public sealed partial class DrawDataManager
{
    /// <summary>The cards from which the next draw picks when the queue is empty.</summary>
    List<PileSlot> DrawPool => _topDeckPool.Count > 0 ? _topDeckPool : _normalPool;

    /// <param name="swapPileIndex">Index of the first card drawn after the discard pile was shuffled in; -1 if it wasn't.</param>
    public List<CardBehaviorData> OnBlindDraw(int count, out int swapPileIndex, out PileMove dataSwap)
    {
        (swapPileIndex, dataSwap) = (-1, PileMove.None);
        List<CardBehaviorData> drawn = [];
        while (drawn.Count < count)
        {
            if (_drawPile.Count == 0)
            {
                if (swapPileIndex >= 0 || !SwapPile(out dataSwap)) break;
                swapPileIndex = drawn.Count;
                continue;
            }
            drawn.Add(GetCard());
        }
        PushCardToDrawPilePopup();
        return drawn;
    }

    public List<CardBehaviorData> OnBlindDraw(int count, CardType type, out int swapPileIndex, out PileMove dataSwap) =>
        DrawByPool(count, card => IsOfType(card, type), isSwapping: true, out swapPileIndex, out dataSwap);

    public List<CardBehaviorData> OnBlindDrawButNotWithId(int count, int id, out int swapPileIndex, out PileMove dataSwap) =>
        DrawByPool(count, card => card.id.x != id, isSwapping: true, out swapPileIndex, out dataSwap);

    public List<CardBehaviorData> OnBlindDrawWithoutSwap(int count)
    {
        List<CardBehaviorData> drawn = [];
        while (drawn.Count < count && _drawPile.Count > 0) drawn.Add(GetCard());
        PushCardToDrawPilePopup();
        return drawn;
    }

    public List<CardBehaviorData> OnBlindDrawWithoutSwap(int count, CardType type) =>
        DrawByPool(count, card => IsOfType(card, type), isSwapping: false, out _, out _);

    public CardBehaviorData? DrawByID(Int2 id)
    {
        var candidates = _drawPile.FindAll(slot => slot.Card.id == id);
        if (candidates.Count == 0) return null;
        var slot = candidates[Chance.Range(0, candidates.Count)];
        Remove(slot);
        PushCardToDrawPilePopup();
        return slot.Card;
    }

    public CardBehaviorData? DrawCardByCondition(Func<CardBehaviorData, bool> condition, out PileMove dataSwap)
    {
        dataSwap = PileMove.None;
        if (_drawPile.Count == 0 && !SwapPile(out dataSwap)) return null;
        var candidates = _drawPile.FindAll(slot => condition(slot.Card));
        if (candidates.Count == 0) return null;
        var slot = PlayerDeckDataManager.GetRandomForDraw(_parent.randomForDrawing, candidates)!;
        Remove(slot);
        PushCardToDrawPilePopup();
        return slot.Card;
    }

    /// <summary>The cards that a draw would take, without removing them. Uses up random numbers, so a second call gives other cards.</summary>
    public List<CardBehaviorData> OnPreviewDraw(int count)
    {
        List<PileSlot> queue = [.. _queue], topDeck = [.. _topDeckPool], normal = [.. _normalPool];
        List<CardBehaviorData> preview = [];
        for (int i = 0; i < count; i++)
        {
            var pool = queue.Count > 0 ? queue : topDeck.Count > 0 ? topDeck : normal;
            if (pool.Count == 0) break;
            int index = pool == queue ? 0 : _parent.randomForDrawing.Next(0, pool.Count);
            preview.Add(pool[index].Card);
            pool.RemoveAt(index);
        }
        return preview;
    }

    /// <summary>The card that the next draw will take. Uses up no random numbers.</summary>
    public CardBehaviorData? TestDraw()
    {
        if (_queue.Count > 0) return _queue[0].Card;
        List<CardBehaviorData> pool = _drawPile.Count > 0 ? DrawPool.ConvertAll(slot => slot.Card)
            : !IsAllowToSwapPile ? []
            : _discardPile.Exists(IsTopDeck) ? _discardPile.FindAll(IsTopDeck)
            : _discardPile;
        return PlayerDeckDataManager.GetRandomForDraw(_parent.randomForDrawing.CloneRandom(), pool);
    }

    /// <summary>The id of the most expensive card, chosen at random among equals; it stays in the pile. (0, 0) if there is none.</summary>
    public Int2 GetHighestCostCardInDrawPile(out PileMove dataSwap)
    {
        dataSwap = PileMove.None;
        if (_drawPile.Count == 0 && !SwapPile(out dataSwap) || _drawPile.Count == 0) return Int2.Zero;
        int highest = _drawPile.Max(slot => slot.Card.RawCost);
        var dearest = _drawPile.FindAll(slot => slot.Card.RawCost == highest).ConvertAll(slot => slot.Card).Distinct(ReferenceEqualityComparer.Instance);
        return _parent.GetRandomElement(dearest.Cast<CardBehaviorData>().ToList())!.id;
    }

    public bool IsAllowToDraw() => _drawPile.Count > 0 || _discardPile.Count > 0 && IsAllowToSwapPile;

    public bool IsAllowToSwapPile => _parent.parent.GetStackBuff(StringUtility.ToBuffKey(BuffBehavior.DISRUPTOR_BUFF_ID)) < 1;

    /// <summary>
    /// Shuffles the discard pile into the draw pile. The cards' <see cref="CardBehaviorData.deckIndex"/> still names the discard pile until they move
    /// on.
    /// </summary>
    public bool SwapPile(out PileMove dataSwap)
    {
        dataSwap = PileMove.None;
        if (!IsAllowToSwapPile)
        {
            PlayerDeckDataManager.Display?.ShowReshuffleLocked();
            return false;
        }
        if (_discardPile.Count == 0) return false;
        _parent.parent.OnSwappedDiscardPileToDrawPile();
        dataSwap = new(_discardPile.Count, [.. _discardPile]);
        _drawPile.AddRange(_discardPile.Select(card => new PileSlot(card)));
        ClearDicardPile();
        SetupPlayerDeck();
        return true;
    }

    CardBehaviorData GetCard()
    {
        var slot = _queue.Count > 0 ? _queue[0] : PlayerDeckDataManager.GetRandomForDraw(_parent.randomForDrawing, DrawPool)!;
        Remove(slot);
        return slot.Card;
    }

    /// <summary>Draws only cards that match, whether queued or not. Shuffles the discard pile in when no match is left, even if other cards remain.</summary>
    List<CardBehaviorData> DrawByPool(int count, Func<CardBehaviorData, bool> filter, bool isSwapping, out int swapPileIndex, out PileMove dataSwap)
    {
        (swapPileIndex, dataSwap) = (-1, PileMove.None);
        List<CardBehaviorData> drawn = [];
        var candidates = _drawPile.FindAll(slot => filter(slot.Card));
        while (drawn.Count < count)
        {
            if (candidates.Count == 0)
            {
                if (!isSwapping || swapPileIndex >= 0 || !SwapPile(out dataSwap)) break;
                swapPileIndex = drawn.Count;
                candidates = _drawPile.FindAll(slot => filter(slot.Card));
                continue;
            }
            var slot = PlayerDeckDataManager.GetRandomForDraw(_parent.randomForDrawing, candidates)!;
            candidates.Remove(slot);
            Remove(slot);
            drawn.Add(slot.Card);
        }
        PushCardToDrawPilePopup();
        return drawn;
    }
}
