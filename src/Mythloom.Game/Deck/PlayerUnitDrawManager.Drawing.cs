using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>
/// Drawing cards. Effects of a drawn card run completely before the next card of the same draw, so their jobs are queued between those of the draw.
/// </summary>
public sealed partial class PlayerUnitDrawManager
{
    /// <summary>The cards drawn since the player's last decision, and those of them that came back and were drawn again.</summary>
    readonly HashSet<CardBehaviorData> _drawn = [], _drawnAgain = [];

    public override bool IsDrawnAgain(CardBehaviorData card) => _drawnAgain.Contains(card);

    public void OnDraw(int time, Action? callback)
    {
        TakeDrawn(_deckDataManager.OnBlindDraw(time, true, out int index, out var dataSwap), index, dataSwap, TriggerDrawn);
        EndBlock(callback);
    }

    /// <summary>Adds a card that was already removed from its pile. It is lost if the hand is full.</summary>
    public void OnDraw(CardBehaviorData card)
    {
        if (_deckDataManager.IsFull) return;
        Trigger(PassiveConditionType.PreProcessCardAdding, card);
        if (!TryActiveEffectWhenDraw(card))
        {
            _deckDataManager.AddHand(card);
            // Before the trigger, which may discard the card: the player must see it come before it goes.
            ShowArrival(card);
        }
        TriggerDrawn(card);
    }

    /// <summary>Some cards act when drawn instead of joining the hand. Returns whether this one did.</summary>
    public bool TryActiveEffectWhenDraw(CardBehaviorData card)
    {
        if (card.CardEffects.Contains(CardEffect.BurnWhenDrawThenDraw))
        {
            AddHandExecuteJob(HandChange.DrawThenBurn(card));
            CountBurned(1);
            OnDraw(1, null);
            return true;
        }
        if (!card.CardEffects.Contains(CardEffect.ActiveWhenDraw)) return false;
        ActivateUnheld(card);
        PutAway(card, isReturning: false);
        return true;
    }

    public void DrawByType(int t, CardType cardType) =>
        HandleDrawResult(_deckDataManager.OnBlindDraw(t, cardType, out int index, out var dataSwap), index, dataSwap);

    public override void OnBlindDrawButNotWithId(int amount, int idx) =>
        HandleDrawResult(_deckDataManager.OnBlindDrawButNotWithId(amount, idx, out int index, out var dataSwap), index, dataSwap);

    /// <summary>Takes cards that were drawn by their type or name. Nothing that answers drawn cards hears of them.</summary>
    public void HandleDrawResult(List<CardBehaviorData> cards, int index, PileMove dataSwap) => TakeDrawn(cards, index, dataSwap, onTaken: null);

    public override void DrawByCondition(Func<CardBehaviorData, bool> condition)
    {
        var card = _deckDataManager.GetDrawCardByCondition(condition, out var dataSwap);
        ShowReshuffle(dataSwap);
        if (card is not null) OnDraw(card);
    }

    public override Int2 GetHighestCostCardInDrawPile()
    {
        var id = _deckDataManager.GetHighestCostCardInDrawPile(out var dataSwap);
        ShowReshuffle(dataSwap);
        return id;
    }

    /// <summary>The starting hand while the player can still replace it.</summary>
    public List<CardBehaviorData> GetPreviewDraw(int time) => _deckDataManager.OnPreviewDraw(time);

    /// <summary>Called when the player keeps the starting hand.</summary>
    /// <param name="data">The cards and their positions on the screen.</param>
    public void OnApplyPreviewDraw(List<(CardBehaviorData Card, Vector2 Position)> data, Action? callback)
    {
        var cards = _deckDataManager.OnApplyPreviewDraw(data.ConvertAll(entry => entry.Card));
        List<(CardBehaviorData Card, Vector2 Position)> inserted = [];
        int applied = -1;
        for (int i = 0; i < cards.Count; i++)
        {
            cards[i].OnAdded();
            Trigger(PassiveConditionType.PreProcessCardAdding, cards[i]);
            if (applied < 0 && (cards[i].CardEffects.Contains(CardEffect.ActiveWhenDraw) || cards[i].CardEffects.Contains(CardEffect.BurnWhenDrawThenDraw)))
                applied = i;
            else inserted.Add((cards[i], data[i].Position));
        }
        if (applied >= 0) ActivateFromPreview(cards[applied], data[applied].Position);
        PlayAtOnce(HandChange.InsertAlreadyListExistCard(inserted, CardNumber - inserted.Count));
        BurnDrawnHand();
        ExecuteCardByEffect(CardEffect.ActiveWhenDraw, callback);
    }

    /// <summary>Activates all cards in hand with a keyword, or every card for <see cref="CardEffect.All"/>.</summary>
    public void ExecuteCardByEffect(CardEffect effect, Action? callback)
    {
        foreach (var card in GetHand())
        {
            if (effect != CardEffect.All && !card.CardEffects.Contains(effect)) continue;
            if (effect == CardEffect.All && !MayPlayAnother()) break;
            int index = RemoveRef(card);
            if (index < 0) continue;
            Activate(card, index, key: -1, isActiveWhenDraw: effect == CardEffect.ActiveWhenDraw);
            Trigger(PassiveConditionType.CardDrawn, card);
            PutAway(card, isReturning: true);
        }
        EndBlock(callback);
    }

    void ActivateFromPreview(CardBehaviorData card, Vector2 position)
    {
        int index = RemoveRef(card), key = GetCardInVisualID();
        PlayAtOnce(HandChange.DoubleAutoExecuteInStartingHand(card, position, key));
        if (card.CardEffects.Contains(CardEffect.BurnWhenDrawThenDraw))
        {
            AddHandExecuteJob(HandChange.BurnCardByKey(key));
            CountBurned(1);
            OnDraw(1, null);
            return;
        }
        Activate(card, index, key, isActiveWhenDraw: true, position: position);
        Trigger(PassiveConditionType.CardDrawn, card);
        PutAway(card, isReturning: true);
    }

    /// <summary>Treats the whole hand as drawn: cards that burn when drawn are burnt and replaced.</summary>
    void BurnDrawnHand()
    {
        List<int> places = [];
        List<CardBehaviorData> burnt = [];
        foreach (var (i, card) in GetHand().Index())
        {
            if (!card.CardEffects.Contains(CardEffect.BurnWhenDrawThenDraw))
            {
                Trigger(PassiveConditionType.CardDrawn, card);
            }
            else if (RemoveRef(card) >= 0)
            {
                places.Add(i);
                burnt.Add(card);
            }
        }
        if (burnt.Count == 0) return;
        AddHandExecuteJob(HandChange.BurnCardByIndices(places, burnt));
        CountBurned(burnt.Count);
        OnDraw(burnt.Count, null);
    }

    void TriggerDrawn(CardBehaviorData card)
    {
        if (!_drawn.Add(card)) _drawnAgain.Add(card);
        Trigger(PassiveConditionType.CardDrawn, card);
    }

    /// <param name="index">How many of the cards come before the discard pile is shuffled in; below 0 if it is not.</param>
    void TakeDrawn(List<CardBehaviorData> cards, int index, PileMove dataSwap, Action<CardBehaviorData>? onTaken)
    {
        if (cards.Count == 0 && index >= 0) ShowReshuffle(dataSwap);
        for (int i = 0; i < cards.Count; i++)
        {
            if (i == index) ShowReshuffle(dataSwap);
            if (TakeDrawn(cards[i])) onTaken?.Invoke(cards[i]);
        }
    }

    /// <summary>Returns false if a card that was drawn in between has taken the last place in hand. Then this one comes next.</summary>
    bool TakeDrawn(CardBehaviorData card)
    {
        if (_deckDataManager.IsFull)
        {
            _deckDataManager.AddIntoQueue(card);
            return false;
        }
        Trigger(PassiveConditionType.PreProcessCardAdding, card);
        if (TryActiveEffectWhenDraw(card)) return true;
        _deckDataManager.AddHand(card);
        ShowArrival(card);
        return true;
    }

    void ShowArrival(CardBehaviorData card)
    {
        card.OnAdded();
        AddHandExecuteJob(HandChange.Draw(card));
    }

    /// <summary>Does nothing if no card was shuffled in.</summary>
    void ShowReshuffle(PileMove dataSwap, Action? callback = null)
    {
        if (dataSwap.Count > 0) AddHandExecuteJob(HandChange.MoveCardIntoAnotherPipe(dataSwap, DeckIndex.InDiscardPipe, isWaiting: true, callback));
    }
}
