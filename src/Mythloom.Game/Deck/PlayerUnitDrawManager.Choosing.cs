using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>Draws that leave the player a choice, or that use the card at once.</summary>
public sealed partial class PlayerUnitDrawManager
{
    /// <summary>Offers the top cards. Those that the player leaves come next, in any order.</summary>
    public override void LookThenDraw(int time)
    {
        // Cards that nobody can be offered would have left the pile for good.
        if (_deckDataManager.IsFull || CombatController.instance.TurnOwner != TargetType.Self) return;
        var cards = _deckDataManager.OnBlindDraw(time, false, out _, out var dataSwap);
        Action? offer = cards.Count > 0 ? () => CombatController.instance.LookIntoFuture(Offer(cards, PutOnTop), cards) : null;
        if (dataSwap.Count > 0) ShowReshuffle(dataSwap, offer);
        else offer?.Invoke();
    }

    public override void LookThenDraw(List<CardBehaviorData> pool)
    {
        if (!_deckDataManager.IsFull) CombatController.instance.LookIntoFuture(Offer(pool, Consume), pool);
    }

    /// <summary>The chosen card is played at once.</summary>
    public override void ChooseToActive(List<CardBehaviorData> pool) => CombatController.instance.SelectPool(Offer(pool, Consume), pool, card =>
    {
        card.cardData.Refresh();
        parent.ExecuteCardById(card, [], true, true);
    });

    /// <summary>The chosen card comes into the hand so many times.</summary>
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

    /// <summary>The cards pass through the hand, and those that can't be discarded stay there.</summary>
    public void DrawThenDiscard(List<CardBehaviorData> cards)
    {
        List<(CardBehaviorData Card, int Index)> discarded = [];
        foreach (var card in cards)
        {
            Trigger(PassiveConditionType.PreProcessCardAdding, card);
            if (TryActiveEffectWhenDraw(card)) continue;
            AddHandExecuteJob(HandExecutingJobType.Draw, null, card);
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

    /// <summary>Plays card after card from the pile; the first one that passes comes into the hand and ends it.</summary>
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

    /// <param name="onLeft">What becomes of the cards that the player leaves.</param>
    static DiscardParam Offer(List<CardBehaviorData> cards, Action<List<ICardContainer>> onLeft) =>
        new() { max = cards.Count, type = ModifyHandType.SelectCardThenReturn, callback = onLeft };

    static void Consume(List<ICardContainer> left) => left.ForEach(card => card.GoToConsume());

    void PutOnTop(List<ICardContainer> left)
    {
        left.Shuffle();
        foreach (var card in left)
        {
            card.GoToEmpty();
            _deckDataManager.AddIntoQueue(card.cardData);
        }
        PlayAtOnce(HandExecutingJobType.AddInitedCardIntoDrawPile, left);
    }
}
