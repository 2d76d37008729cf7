using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Cards that leave the hand without being played, and moves of whole piles.</summary>
sealed partial class PredictHeroDrawManager
{
    /// <summary>Known cards in hand that are being discarded together. The effects of one of them can't discard the others again.</summary>
    readonly HashSet<CardBehaviorData> _leaving = [];

    /// <summary>Whether an effect has taken cards from the hand since the last discarding began.</summary>
    bool _isHandMoved;

    /// <summary>Removes a card and returns the index it had. If the card has changed since the forecast began, it is replaced by what it has become.</summary>
    public int Remove(ref CardBehaviorData card)
    {
        card = Latest(card);
        int index = _hand.Known.IndexOf(card);
        if (index >= 0) _hand.Known.RemoveAt(index);
        return index;
    }

    /// <summary>Puts a card that has run into its pile, unless it is consumed.</summary>
    public void PutAway(CardBehaviorData card, bool isReturning = false)
    {
        if (card.CardConsumeType == CardConsumeType.Normal) AddToPile(card, isReturning);
    }

    public void RemoveFleeting(IEnumerable<CardBehaviorData> held)
    {
        foreach (var original in held.Where(card => Latest(card).CardEffects.Contains(CardEffect.Fleeting)).ToArray())
        {
            var card = original;
            Remove(ref card);
        }
        _isNumberOpen = IsMaybeDrawn(CardEffect.Fleeting);
    }

    public void DrawThenDiscard(int count, CardType type)
    {
        NoticeCardsThatAct(_drawPile, CardEffect.ActiveWhenDiscard, type);
        count = Math.Min(count, _drawPile.CountOf(type));
        _drawPile.AddOthers(-count);
        for (int i = 0; i < count; i++) Trigger(PassiveConditionType.PreProcessCardAdding);
        CountDiscarded(count);
        DiscardUnknown(count);
        Unit.PostExecute();
    }

    public override void OnSwapHand(int IDx, DeckIndex from, DeckIndex to)
    {
        if (to == DeckIndex.InHand) return;
        var moved = PileAt(from).Known.FindAll(card => card.id.x == IDx);
        PileAt(from).Known.RemoveAll(moved.Contains);
        PileAt(to).Known.AddRange(moved);
    }

    public override List<CardBehaviorData> RemoveHand()
    {
        List<CardBehaviorData> cards = [.. Clones(_hand.Known), .. Unknowns(CardNumber - _hand.Known.Count)];
        _hand.Clear();
        _isHandMoved = true;
        return cards;
    }

    public override int MoveAllCardToDrawPile()
    {
        _isHandMoved = true;
        int moved = CardNumber;
        _hand.MoveTo(_drawPile);
        return moved;
    }

    public override void SwapWholePile()
    {
        PredictPile between = new([]);
        _drawPile.MoveTo(between);
        _discardPile.MoveTo(_drawPile);
        between.MoveTo(_discardPile);
    }

    public override int DiscardByID(int id, int amount) => Discard(Discardable().FindAll(card => card.id.x == id), 0);

    public int DiscardAllHand() => Discard(Discardable(), CardNumber - _hand.Known.Count);

    public void DiscardRandom()
    {
        if (Discardable().Count + CardNumber - _hand.Known.Count > 0) GiveUp(1, ModifyHandType.NormalDiscard);
    }

    public int BurnHand()
    {
        int burnt = CardNumber;
        _isHandMoved = true;
        if (burnt > _hand.Known.Count) NoticeDrawn(CardEffect.ExecuteThenBurn);
        var acting = _hand.Known.FindAll(static card => card.CardEffects.Contains(CardEffect.ExecuteThenBurn));
        _hand.Clear();
        foreach (var card in acting) Activate(card, isDrawn: false);
        TriggerBurn(burnt);
        return burnt;
    }

    public override void BurnCard(int count)
    {
        _isHandMoved |= CardNumber > 0;
        if (CardNumber > 0) GiveUp(count, ModifyHandType.ConsumeDiscard);
    }

    /// <summary>Takes the cards from the hand that the player has to select to play another one. Returns what stands for them.</summary>
    public List<CardBehaviorData> GiveUp(int count, ModifyHandType type)
    {
        count = Math.Min(count, CardNumber);
        // Only if all must be given, it is known which.
        List<CardBehaviorData> known = count == CardNumber && _hand.IsCertain ? GetHand() : [];
        switch (type)
        {
            case ModifyHandType.ConsumeDiscard or ModifyHandType.BurnToActivate:
                NoticeCardsThatAct(_hand, type == ModifyHandType.BurnToActivate ? null : CardEffect.ExecuteThenBurn);
                _hand.AddOthers(-count);
                TriggerBurn(count);
                break;
            case ModifyHandType.SelectCardThenReturn:
                _hand.AddOthers(-count);
                break;
            case ModifyHandType.SwapCardTypeInDrawPile:
                _hand.AddOthers(-count);
                _drawPile.AddOthers(count);
                break;
            default:
                if (known.Count == 0) NoticeCardsThatAct(_hand, CardEffect.ActiveWhenDiscard);
                // All have left the hand before the first of them acts.
                _hand.AddOthers(-count);
                CountDiscarded(count);
                known.ForEach(Discard);
                DiscardUnknown(count - known.Count);
                break;
        }
        return known.Count > 0 ? Clones(known) : Unknowns(count);
    }

    void CountDiscarded(int count)
    {
        Unit.AddCounter(UnitCounterType.CardDiscarded, 0, count);
        Unit.TriggerPassiveCondition(PassiveConditionType.CardDiscarded, default, (float)count);
    }

    List<CardBehaviorData> Discardable() =>
        _hand.Known.FindAll(card => DeckHandDataManager.IsDiscardable(card) && !_leaving.Select(Latest).Contains(card));

    /// <summary>Discards these cards and a number of others. Returns how many of them were still in hand when it was their turn.</summary>
    int Discard(List<CardBehaviorData> cards, int others)
    {
        others = Math.Max(others, 0);
        _leaving.UnionWith(cards);
        CountDiscarded(cards.Count + others);
        int discarded = others;
        _isHandMoved = false;
        foreach (var original in cards)
        {
            _leaving.Remove(original);
            if (IsKnownHandOpen) Forecast.LeaveOpen();
            var card = original;
            if (Remove(ref card) < 0) continue;
            Discard(card);
            discarded++;
        }
        // One of the cards may have taken them from the hand.
        if (others > 0 && _isHandMoved) Forecast.LeaveOpen();
        _hand.AddOthers(-others);
        DiscardUnknown(others);
        return discarded;
    }

    /// <summary>Discards a card that has left the hand.</summary>
    void Discard(CardBehaviorData card)
    {
        if (card.CardEffects.Contains(CardEffect.ActiveWhenDiscard))
        {
            Activate(card, isDrawn: false);
            PutAway(card, isReturning: true);
            return;
        }
        Show();
        AddToPile(card, isReturning: true);
    }

    /// <param name="isReturning">Whether a card with enough hydro charges returns to the draw pile.</param>
    void AddToPile(CardBehaviorData card, bool isReturning)
    {
        if (isReturning && card.ReturnsToDrawPile)
        {
            _drawPile.Known.Add(card);
            return;
        }
        Trigger(PassiveConditionType.MoveToDiscardPile);
        _discardPile.Known.Add(card);
    }

    void DiscardUnknown(int count)
    {
        if (count > 0) NoticeDrawn(CardEffect.ActiveWhenDiscard);
        AddCardToDiscardPile([Unknown], count);
    }

    void TriggerBurn(int count) => Forecast.TriggerCondition(PassiveConditionType.ExceuteConsumeCard, default,
        new ModifyHandPassiveData(Unknowns(count), ModifyHandType.ConsumeDiscard), TargetType.Self);
}
