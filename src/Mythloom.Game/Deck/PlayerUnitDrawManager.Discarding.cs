using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>
/// Cards that leave the hand without being played, and moves of whole piles. A job stores both the card and its index at the time it left, because
/// other effects may change the hand before the job is shown.
/// </summary>
public sealed partial class PlayerUnitDrawManager
{
    /// <summary>Cards in hand that are being discarded together. The effects of one of them can't discard the others again.</summary>
    readonly HashSet<CardBehaviorData> _leaving = [];

    static bool IsExecutionStopped => CombatController.instance.IsExecutionStopped();

    /// <summary>Returns how many cards were discarded.</summary>
    public int DiscardAllHand() => Discard(GetHand().FindAll(IsInHandAndDiscardable), endsWithBattle: true);

    public void DiscardRandom()
    {
        if (_deckDataManager.GetRandomCardByCondition(IsInHandAndDiscardable) is { } card) DiscardByCardData(card);
    }

    public override void DiscardByCardData(CardBehaviorData card)
    {
        int index = RemoveRef(card);
        if (index < 0) return;
        CountDiscarded(1);
        Discard(card, index);
    }

    /// <summary>Discards all cards with the number; <paramref name="amount"/> is ignored.</summary>
    public override int DiscardByID(int id, int amount) =>
        Discard(GetHand().FindAll(card => card.id.x == id && IsInHandAndDiscardable(card)), endsWithBattle: false);

    public void BurnHand()
    {
        var hand = GetHand();
        List<int> places = [];
        List<CardBehaviorData> burnt = [];
        int activated = 0;
        for (int i = 0; i < hand.Count; i++)
        {
            if (IsExecutionStopped) return;
            if (RemoveAtHand(0) is not { } card) break;
            if (card.CardEffects.Contains(CardEffect.ExecuteThenBurn))
            {
                Activate(card, 0, key: -1, isActiveWhenDraw: false);
                activated++;
            }
            else
            {
                places.Add(i - activated);
                burnt.Add(card);
            }
        }
        TriggerBurn(hand);
        AddHandExecuteJob(HandChange.BurnCardByIndices(places, burnt));
        CountBurned(burnt.Count);
    }

    public override void BurnCard(int count)
    {
        // The hand as it is displayed when the cards burn.
        var shown = GetHand();
        List<CardBehaviorData> removed = [], burnt = [];
        for (; count > 0 && CardNumber > 0 && !IsExecutionStopped; count--)
        {
            int index = _deckDataManager.GetRandomElement(CardNumber);
            var card = RemoveAtHand(index)!;
            removed.Add(card);
            if (card.CardEffects.Contains(CardEffect.ExecuteThenBurn))
            {
                shown.RemoveAll(other => ReferenceEquals(other, card));
                Activate(card, index, key: -1, isActiveWhenDraw: false);
            }
            else
            {
                burnt.Add(card);
            }
        }
        if (burnt.Count == 0) return;
        TriggerBurn(removed);
        var places = shown.Index().Where(entry => burnt.Exists(card => ReferenceEquals(card, entry.Item))).ToList();
        AddHandExecuteJob(HandChange.BurnCardByIndices(places.ConvertAll(place => place.Index), places.ConvertAll(place => place.Item)));
        CountBurned(burnt.Count);
    }

    public override void BurnCardByID(DeckIndex deckIndex, int count, int id)
    {
        int burnt = _deckDataManager.BurnCardByID(deckIndex, count, id);
        AddHandExecuteJob(HandChange.BurnSameCardFromPile(new Int2(id, 0), deckIndex, burnt));
        CountBurned(burnt);
    }

    public override List<CardBehaviorData> RemoveHand()
    {
        var cards = _deckDataManager.ClearHand();
        if (IsExecutionStopped) return [];
        AddHandExecuteJob(HandChange.RemoveCardByIndices(Enumerable.Range(0, cards.Count).ToList(), cards));
        return cards;
    }

    /// <summary>Removes cards with the fleeting keyword from this battle.</summary>
    public void CheckFleetingCard()
    {
        foreach (var card in GetHand().FindAll(card => card.CardEffects.Contains(CardEffect.Fleeting)))
        {
            AddHandExecuteJob(HandChange.CardFleet(RemoveRef(card), card));
        }
    }

    public override void TransformAllCard(int from, int to) => ShowTransformed(_deckDataManager.TransformAllCard(from, to));

    public override void TransformAllCard(Func<CardBehaviorData, bool> condition, Func<ConfigCardDataRecord> transform) =>
        ShowTransformed(_deckDataManager.TransformAllCard(condition, transform));

    public override int MoveAllCardToDrawPile()
    {
        var cards = _deckDataManager.ClearHand();
        if (cards.Count == 0) return 0;
        // They may be drawn again, and then they stay.
        _leaving.Clear();
        _deckDataManager.AddDrawPile(cards);
        AddHandExecuteJob(HandChange.MoveAllCardToDrawPile());
        return cards.Count;
    }

    public override void SwapWholePile()
    {
        var (discarded, drawable) = _deckDataManager.OnSwapWholePile();
        if (discarded > 0) AddHandExecuteJob(HandChange.MoveCardTrailIntoAnotherPipe(discarded, DeckIndex.InDrawPipe));
        if (drawable > 0) AddHandExecuteJob(HandChange.MoveCardTrailIntoAnotherPipe(drawable, DeckIndex.InDiscardPipe));
    }

    public override void OnSwapHand(int IDx, DeckIndex from, DeckIndex to)
    {
        const int mostShown = 8;
        if (to == DeckIndex.InHand) return;
        var moved = _deckDataManager.OnSwapHand(IDx, from);
        if (moved.Count == 0) return;
        AddHandExecuteJob(HandChange.MoveCardIntoAnotherPipe(new PileMove(Math.Min(moved.Count, mostShown), moved), from, isWaiting: false));
    }

    public override void ShuffleHand() => AddHandExecuteJob(HandChange.MoveHandAround(_deckDataManager.ShuffleHand()));

    static void TriggerBurn(List<CardBehaviorData> cards) => CombatEnvironmentController.instance.TriggerCondition(PassiveConditionType.ExceuteConsumeCard,
        default, new ModifyHandPassiveData(cards, ModifyHandType.ConsumeDiscard), TargetType.Self);

    bool IsInHandAndDiscardable(CardBehaviorData card) =>
        card.deckIndex == DeckIndex.InHand && !_leaving.Contains(card) && DeckHandDataManager.IsDiscardable(card);

    /// <summary>Returns how many of the cards were still in hand when it was their turn.</summary>
    int Discard(List<CardBehaviorData> cards, bool endsWithBattle)
    {
        _leaving.UnionWith(cards);
        CountDiscarded(cards.Count);
        return cards.Count(card => _leaving.Remove(card) && !(endsWithBattle && IsExecutionStopped) && TryDiscard(card));
    }

    /// <summary>Returns false when an effect has removed the card from the hand in the meantime.</summary>
    bool TryDiscard(CardBehaviorData card)
    {
        int index = RemoveRef(card);
        if (index < 0) return false;
        Discard(card, index);
        return true;
    }

    /// <summary>Handles a card that has left the hand: some act when discarded, and those with enough hydro charges return to the draw pile.</summary>
    void Discard(CardBehaviorData card, int index)
    {
        if (card.CardEffects.Contains(CardEffect.ActiveWhenDiscard))
        {
            Activate(card, index, key: -1, isActiveWhenDraw: false, isDiscarded: true);
            PutAway(card, isReturning: true);
        }
        else if (card.ReturnsToDrawPile)
        {
            AddCardToDrawPile(card);
            AddHandExecuteJob(HandChange.MoveCardToDrawPileByIndex(index, card));
        }
        else
        {
            AddHandExecuteJob(HandChange.DiscardByIndex(index, card));
            AddCardToDiscardPile(card);
        }
    }

    void ShowTransformed(List<(int Index, CardBehaviorData Card)> transformed) =>
        transformed.ForEach(entry => AddHandExecuteJob(HandChange.CardTransform(entry.Index, entry.Card)));
}
