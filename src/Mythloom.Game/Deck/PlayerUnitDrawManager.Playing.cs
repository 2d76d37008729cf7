using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>Running cards: played by the player from the hand, or automatically. Automatic cards are identified on the screen by a card key.</summary>
public sealed partial class PlayerUnitDrawManager
{
    /// <summary>How many cards in hand other cards may play between two decisions of the player.</summary>
    const int MostPlayedByCards = 50;

    int _playedByCards;

    /// <summary>Called when the player plays a card, uses a skill or begins a turn.</summary>
    public void OnDecided()
    {
        _drawn.Clear();
        _drawnAgain.Clear();
        _playedByCards = 0;
    }

    /// <summary>Removes a card from the hand that another card plays. Null if there is none, or if too many were played like that.</summary>
    public CardBehaviorData? TakeForCard(int index) => MayPlayAnother() ? RemoveAtHand(index) : null;

    /// <summary>Runs a card that was checked and removed from the hand already. The caller moves it to its pile afterwards.</summary>
    public void OnPlayCard(ICardContainer card, List<CardBehaviorData>? subCard, bool isAuto, int diceRolled, bool isTriggerCondition, bool isForetell)
    {
        if (!isAuto) OnDecided();
        var cardData = card.cardData;
        int time = cardData.cardExecutingInfo.executeTime, index = card.RightIndex - 1;
        var shares = isAuto ? [] : SharesOfLightning(cardData, card.LeftIndex, CardNumber);
        foreach (var (stacks, place) in shares) GiveLightning(stacks, place);
        CardBehavior behaviour = new() { IsForetell = isForetell };
        behaviour.Init(parent.self, cardData, index, CardNumber + 1, diceRolled);
        behaviour.SetSubSource(subCard);
        if (time < 2)
        {
            behaviour.OnExecute(card.Position, isAuto, isPlayed: true, isFirstExecute: true);
            card.GoToExecute();
            cardData.OnExecuted();
            if (shares.Length > 0) cardData.MulMod(CardBehaviorData.LIGHTNING_CHARGE_ID, 0);
            EndBlock();
            return;
        }
        for (int i = 0; i < time; i++)
        {
            bool isFirst = i == 0;
            AddHandExecuteJob(HandChange.MultipleTimeExecute(card, isFirst));
            if (i == time - 1) AddHandExecuteJob(HandChange.Execute(card));
            behaviour.OnExecute(card.Position, isAuto || !isFirst, isPlayed: true, isFirst);
        }
        cardData.OnExecuted();
        EndBlock();
    }

    /// <summary>Runs a card automatically.</summary>
    /// <param name="indexCard">Its index in the hand, -1 if it was never there.</param>
    /// <param name="key">The key of its view if it is shown already; below 0 its view is taken from the hand.</param>
    public void OnActiveCardInHand(int indexCard, Vector2 pos, CardBehaviorData cardData, int diceRolled, int key, bool isActiveWhenDraw, bool isDiscarded,
        bool isAuto)
    {
        cardData.SetAutoActive();
        if (key < 0)
        {
            key = GetCardInVisualID();
            AddHandExecuteJob(HandChange.AutoExecuteInHand(indexCard, key, cardData));
        }
        int time = cardData.cardExecutingInfo.executeTime + (isActiveWhenDraw && _isDoubleActiveWhenDraw ? 1 : 0);
        OnPlayCardByCardKey(key, indexCard, pos, cardData, isDiscarded, isAuto, time, diceRolled);
        parent.CardActivedInTurn++;
    }

    void OnPlayCardByCardKey(int cardKey, int index, Vector2 pos, CardBehaviorData cardData, bool isDiscarded, bool isAuto, int time, int diceRolled)
    {
        CardBehavior behaviour = new();
        behaviour.Init(parent.self, cardData, index, CardNumber + 1, diceRolled);
        if (time < 2)
        {
            ShowEndByKey(cardKey, cardData, isDiscarded);
            behaviour.OnExecute(pos, isAuto, isPlayed: false, isFirstExecute: true);
            cardData.OnExecuted();
        }
        else
        {
            for (int i = 0; i < time; i++)
            {
                AddHandExecuteJob(HandChange.MultipleTimeExecuteByCardKey(cardKey, i == 0));
                behaviour.OnExecute(pos, isAuto: true, isPlayed: false, isFirstExecute: i == 0);
            }
            ShowEndByKey(cardKey, cardData, isDiscarded);
        }
        EndBlock();
    }

    void ShowEndByKey(int cardKey, CardBehaviorData cardData, bool isDiscarded)
    {
        if (!cardData.CardEffects.Contains(CardEffect.ExecuteThenBurn))
        {
            AddHandExecuteJob(HandChange.ExecuteByCardKey(cardKey, cardData.GetModStack(CardBehaviorData.HYDRO_CHARGE_ID), isDiscarded));
            return;
        }
        AddHandExecuteJob(HandChange.BurnCardByKey(cardKey));
        CountBurned(1);
    }

    /// <summary>
    /// A played card with hydro charges passes its lightning charges on: the leftmost card to its right neighbour, the rightmost to the new last card, any
    /// other half to each side with the odd one to the left. Returns how many go to which indices.
    /// </summary>
    /// <param name="leftIndex">The index of its left neighbour, -1 if it had none.</param>
    /// <param name="others">The number of other cards in hand.</param>
    internal static (int Stacks, int Index)[] SharesOfLightning(CardBehaviorData card, int leftIndex, int others)
    {
        int stacks = card.GetModStack(CardBehaviorData.LIGHTNING_CHARGE_ID), last = others - 1;
        if (card.HydroChargeCount < 1 || stacks < 1) return [];
        if (leftIndex < 0) return [(stacks, 0)];
        return leftIndex + 1 < last ? [((stacks + 1) / 2, leftIndex), (stacks / 2, leftIndex + 1)] : [(stacks, last)];
    }

    void GiveLightning(int stacks, int index)
    {
        var (place, card) = _deckDataManager.AddModiferToSomeCard(CardBehaviorData.LIGHTNING_CHARGE_ID, stacks, index);
        if (card is not null) AddHandExecuteJob(HandChange.InteractWithCardBehaviorData(place, card));
    }

    /// <summary>Rolls the card's dice first, if it has any.</summary>
    void Activate(CardBehaviorData card, int index, int key, bool isActiveWhenDraw, bool isDiscarded = false, bool isAuto = true, Vector2 position = default) =>
        UnitIngame.AutoRollDiceThenExecute(parent, card, dice => OnActiveCardInHand(index, position, card, dice, key, isActiveWhenDraw, isDiscarded, isAuto));

    /// <summary>Activates a card that was never in the hand.</summary>
    void ActivateUnheld(CardBehaviorData card, bool isAuto = true)
    {
        int key = GetCardInVisualID();
        AddHandExecuteJob(HandChange.AutoExecuteWhenDraw(card, key));
        Activate(card, -1, key, isActiveWhenDraw: true, isAuto: isAuto);
    }

    /// <summary>Cards that copy and play each other would never stop.</summary>
    bool MayPlayAnother() => _playedByCards++ < MostPlayedByCards;

    /// <summary>Puts away a card that ran automatically. Cards that are consumed go to no pile.</summary>
    /// <param name="isReturning">Whether a card with enough hydro charges returns to the draw pile.</param>
    void PutAway(CardBehaviorData card, bool isReturning)
    {
        if (card.CardConsumeType == CardConsumeType.Normal) AddCardToPile(card, isReturning);
    }

    /// <summary>Puts a card on the discard pile, or back on the draw pile.</summary>
    /// <param name="isReturning">Whether a card with enough hydro charges returns to the draw pile.</param>
    internal void AddCardToPile(CardBehaviorData card, bool isReturning)
    {
        if (isReturning && card.ReturnsToDrawPile) AddCardToDrawPile(card);
        else AddCardToDiscardPile(card);
    }
}
