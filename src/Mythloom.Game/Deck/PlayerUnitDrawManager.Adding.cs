using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>Creating and copying cards during a battle.</summary>
public sealed partial class PlayerUnitDrawManager
{
    public void AddCardToDiscardPile(List<CardBehaviorData> cards) => cards.ForEach(AddCardToDiscardPile);

    /// <summary>Adds copies of each card. They are shown flying in from random points near the centre.</summary>
    public override void AddCardToDiscardPile(CardBehaviorData[] cards, int each)
    {
        foreach (var card in cards)
        {
            for (int i = 0; i < each; i++) AddCopyToDiscardPile(card, Chance.Looks.InsideUnitCircle() * 2);
        }
    }

    public override void CloningCardToDiscardPile(CardBehaviorData card) =>
        AddCopyToDiscardPile(card, Layers.PixelsToWorld(InputController.lastestMousePosition));

    public void AddUniqueDiscard(List<CardBehaviorData> cards) => _deckDataManager.AddUniqueDiscard(cards);

    public void AddCardToDrawPile(Int2 id) => AddCardToDrawPile(NewCard(id, DeckIndex.InDrawPipe));

    public void AddCardToDrawPile(Int2 id, int num, Vector2 pos, Action? callback)
    {
        for (int i = 0; i < num; i++) AddCardToDrawPile(id);
        AddHandExecuteJob(HandChange.AddCardToDrawPile(id, pos, num));
        callback?.Invoke();
    }

    /// <summary>Adds that many copies of each card to the draw pile.</summary>
    public override void AddCardToDrawPile(CardBehaviorData[] cards, int each)
    {
        if (each < 1) return;
        foreach (var card in cards)
        {
            for (int i = 0; i < each; i++) AddCardToDrawPile(card.Clone());
            AddHandExecuteJob(HandChange.AddCardToDrawPile(card.id, Vector2.Zero, each));
        }
    }

    public void OnAddRandomCardToDrawPipe(int time, Func<ConfigCardDataRecord, bool> condition)
    {
        foreach (var id in _deckDataManager.OnAddRandomCardToDrawPipe(time, condition) ?? [])
        {
            AddCardToDrawPile(id);
            PlayAtOnce(HandChange.AddCardToDrawPile(id, Vector2.Zero, 1));
        }
    }

    /// <summary>
    /// Adds a new card to the hand, or with <paramref name="isFromPool"/> one from the draw pile. If the hand is full nothing is added, and a card
    /// taken from the pile is lost.
    /// </summary>
    public CardBehaviorData? AddCardById(Int2 id, bool isFromPool, Action? callback)
    {
        var card = isFromPool ? _deckDataManager.DrawByID(id) : NewCard(id, DeckIndex.InHand);
        if (card is null) return null;
        var trigger = isFromPool ? PassiveConditionType.CardDrawn : PassiveConditionType.CardAdded;
        Trigger(PassiveConditionType.PreProcessCardAdding, card);
        if (TryActiveEffectWhenDraw(card))
        {
            Trigger(trigger, card);
            return card;
        }
        if (_deckDataManager.IsFull) return null;
        Trigger(trigger, card);
        TakeAdded(card);
        EndBlock(callback);
        return card;
    }

    public override void AddCardByData(CardBehaviorData card, Action? callback = null)
    {
        Trigger(PassiveConditionType.PreProcessCardAdding, card);
        bool isRefused = TryActiveEffectWhenDraw(card) || _deckDataManager.IsFull;
        Trigger(PassiveConditionType.CardAdded, card);
        if (isRefused) return;
        TakeAdded(card);
        EndBlock(callback);
    }

    /// <summary>Stops at a card that acts when drawn: only one such card is created, and the callback isn't called.</summary>
    public override void AddCardByData(Int2 id, int count, Action? callback = null)
    {
        for (; count > 0 && !_deckDataManager.IsFull; count--)
        {
            if (!TryTakeNew(NewCard(id, DeckIndex.InHand))) return;
        }
        EndBlock(callback);
    }

    public override void AddCardByData(ConfigCardDataRecord cf)
    {
        if (!_deckDataManager.IsFull) TryTakeNew(new(cf, parent, DeckIndex.InHand));
    }

    public void OnRandomAddByCondition(int time, Func<ConfigCardDataRecord, bool> condition, Action? callback)
    {
        var ids = _deckDataManager.OnRandomAddByCondition(condition, time);
        if (ids is null) callback?.Invoke();
        for (int i = 0; i < ids?.Count; i++) AddCardById(ids[i], isFromPool: false, i == ids.Count - 1 ? callback : null);
    }

    public override void OnRandomAddByCardType(int time, CardType type) =>
        _deckDataManager.OnRandomAddByCardType(type, time)?.ForEach(id => AddCardById(id, isFromPool: false, null));

    public override List<Int2>? GetRandomAddByCardType(int time, Func<ConfigCardDataRecord, bool> condition)
    {
        var records = ConfigController.ConfigCardData.GetDrawableRecords(condition, false);
        if (records.Count == 0) return null;
        return [.. Enumerable.Range(0, time).Select(_ => _deckDataManager.GetRandomElement(records)!.id)];
    }

    /// <summary>Inserts the copy to the right of the card.</summary>
    public override void CloningCard(int index)
    {
        if (_deckDataManager.IsFull || HandAt(index) is not { } card) return;
        var copy = card.Clone();
        Trigger(PassiveConditionType.PreProcessCardAdding, copy);
        Trigger(PassiveConditionType.CardAdded, copy);
        _deckDataManager.InsertHand(copy, index + 1);
        AddHandExecuteJob(HandChange.Cloning(copy, index, card));
    }

    public override void DuplicatePile(DeckIndex deckIndex)
    {
        if (deckIndex == DeckIndex.InHand) Log.Error("Cannot duplicated hand");
        else _deckDataManager.DuplicatedPile(deckIndex);
    }

    CardBehaviorData NewCard(Int2 id, DeckIndex deckIndex) => new(ConfigController.ConfigCardData.GetRecordByKeySearch(id)!, parent, deckIndex);

    void AddCopyToDiscardPile(CardBehaviorData card, Vector2 from)
    {
        var copy = card.Clone();
        AddCardToDiscardPile(copy);
        AddHandExecuteJob(HandChange.CloneCardFromPosition(copy, from));
    }

    /// <summary>Returns false when the card acted at once instead of joining the hand.</summary>
    bool TryTakeNew(CardBehaviorData card)
    {
        bool isConsumed = TryActiveEffectWhenDraw(card);
        if (!isConsumed) Trigger(PassiveConditionType.PreProcessCardAdding, card);
        Trigger(PassiveConditionType.CardAdded, card);
        if (!isConsumed) TakeAdded(card);
        return !isConsumed;
    }

    void TakeAdded(CardBehaviorData card)
    {
        _deckDataManager.AddHand(card);
        ShowArrival(card);
    }
}
