using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>Draws after which the player chooses among the cards, or the card is used at once.</summary>
public sealed partial class PlayerUnitDrawManager
{
    /// <summary>Offers the top cards. Those not chosen are drawn next, in random order.</summary>
    public override void LookThenDraw(int time)
    {
        // Checked first: cards that can't be offered now would already be missing from the pile.
        if (_deckDataManager.IsFull || CombatController.instance.TurnOwner != TargetType.Self) return;
        var cards = _deckDataManager.OnBlindDraw(time, false, out _, out var dataSwap);
        Action? offer = cards.Count > 0 ? () => CombatController.instance.LookIntoFuture(OfferForHand(cards, PutOnTop), cards) : null;
        if (dataSwap.Count > 0) ShowReshuffle(dataSwap, offer);
        else offer?.Invoke();
    }

    public override void LookThenDraw(List<CardBehaviorData> pool)
    {
        if (!_deckDataManager.IsFull) CombatController.instance.LookIntoFuture(OfferForHand(pool, Consume), pool);
    }

    /// <summary>Plays the chosen card at once.</summary>
    public override void ChooseToActive(List<CardBehaviorData> pool) => CombatController.instance.SelectPool(Offer(pool, Consume), pool, card =>
    {
        card.cardData.Refresh();
        parent.ExecuteCardById(card, [], true, true);
    });

    /// <summary>Adds the chosen card to the hand several times.</summary>
    public override void LookThenAddMultiple(int amount, List<CardBehaviorData> pool)
    {
        if (_deckDataManager.IsFull) return;
        CombatController.instance.SelectPool(Offer(pool, Consume), pool, card =>
        {
            card.GoToConsume();
            AddCardByData(card.cardData.id, amount);
        });
    }

    public void DrawThenDiscard(int t) => DrawThenDiscard(_deckDataManager.OnBlindDrawWithoutSwap(t, isClamp: false));

    public void DrawThenDiscard(int t, CardType cardType) => DrawThenDiscard(_deckDataManager.OnBlindDrawWithoutSwap(t, cardType, isClamp: false));

    /// <summary>Adds the cards to the hand and discards them; those that can't be discarded stay in hand.</summary>
    public void DrawThenDiscard(List<CardBehaviorData> cards)
    {
        List<(CardBehaviorData Card, int Index)> discarded = [];
        foreach (var card in cards)
        {
            Trigger(PassiveConditionType.PreProcessCardAdding, card);
            if (TryActiveEffectWhenDraw(card)) continue;
            AddHandExecuteJob(HandChange.Draw(card));
            if (DeckHandDataManager.IsDiscardable(card)) discarded.Add((card, CardNumber));
            else _deckDataManager.AddHand(card);
        }
        CountDiscarded(discarded.Count);
        foreach (var (card, index) in discarded) Discard(card, index);
        EndBlock();
    }

    public override void DrawThenExecute(int time, Func<ConfigCardDataRecord, bool> condition)
    {
        foreach (var id in GetRandomAddByCardType(time, condition) ?? []) ActivateUnheld(NewCard(id, DeckIndex.InHand));
    }

    public override void AddThenExecute(CardBehaviorData card, bool isAuto) => ActivateUnheld(card, isAuto);

    /// <summary>Plays cards from the pile until one meets the condition; that card joins the hand.</summary>
    public override void DrawAndExecuteUntil(int max, Func<CardBehaviorData, bool> until)
    {
        for (; max > 0; max--)
        {
            var cards = _deckDataManager.OnBlindDraw(1, true, out _, out var dataSwap);
            ShowReshuffle(dataSwap);
            if (cards.Count == 0) return;
            if (until(cards[0]))
            {
                TakeDrawn(cards[0]);
                Trigger(PassiveConditionType.CardDrawn, cards[0]);
                return;
            }
            ActivateUnheld(cards[0]);
            PutAway(cards[0], isReturning: false);
        }
    }

    /// <param name="onLeft">Called with the cards that the player didn't choose.</param>
    static DiscardParam Offer(List<CardBehaviorData> cards, Action<List<ICardContainer>> onLeft) =>
        new() { max = cards.Count, type = ModifyHandType.SelectCardThenReturn, callback = onLeft };

    /// <summary>For a choice that adds a card to the hand, which may have become full while the request waited.</summary>
    DiscardParam OfferForHand(List<CardBehaviorData> cards, Action<List<ICardContainer>> onLeft)
    {
        var offer = Offer(cards, onLeft);
        offer.isPossible = () => !_deckDataManager.IsFull;
        return offer;
    }

    static void Consume(List<ICardContainer> left) => left.ForEach(card => card.GoToConsume());

    void PutOnTop(List<ICardContainer> left)
    {
        left.Shuffle();
        foreach (var card in left)
        {
            card.GoToEmpty();
            _deckDataManager.AddIntoQueue(card.cardData);
        }
        PlayAtOnce(HandChange.AddInitedCardIntoDrawPile(left));
    }
}
