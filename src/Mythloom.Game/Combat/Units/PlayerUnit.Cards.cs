using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>The hero's cards: playing, missing, and giving them up.</summary>
public sealed partial class PlayerUnit
{
    /// <summary>The cards of the set that must be in hand when card 5 is played.</summary>
    static readonly int[] FivePieces = [1, 2, 3, 4, 6];

    /// <summary>Plays a card from the hand.</summary>
    /// <param name="onFail">Called if the hero misses.</param>
    public void PlayCard(ICardContainer card, bool isAuto, Action? onFail, bool isTriggerCondition, bool isForetell)
    {
        RemoveCardThatDiscard(card);
        CheckWet(
            () => CheckDazzle(() => Play(card, [], isAuto, isTriggerCondition, isForetell), () => Miss(card.cardData, isAuto, onFail, isWet: false)),
            () => Miss(card.cardData, isAuto, onFail, isWet: true));
    }

    /// <summary>Checks whether the hero misses with a card that requires other cards, before the player selects them.</summary>
    public void OnTryToPlayCard(ICardContainer card, CardBehaviorData data, Action? onSuccess)
    {
        CheckWet(() => CheckDazzle(onSuccess, Deny), () =>
        {
            Dry();
            Deny();
        });
        CardActivedInTurn++;

        void Deny()
        {
            DeniedCardByBuff(card, data);
            AddCardPlayCounter(data);
        }
    }

    public void DeniedCardByBuff(ICardContainer card, CardBehaviorData data)
    {
        ApplyCost(data.CostType, data.GetCost(), isAuto: false, isUseSpecialCost: data.record!.cost < 0, isMissed: true);
        card.GoToMiss();
        feedbackManager.Missed();
        CheckCardModDirtyState();
        if (data.GoesToPile) AddCardToDiscardPile(data);
        Battle.BlockJob(null);
    }

    public override void PlayedCard(CardBehaviorData card, bool isAuto, bool isDiscarded)
    {
        // A card that becomes a copy of another one does so in its pile, but was played as itself.
        var played = card.NeededToTransformTo.x > 0 ? card.Clone() : card;
        if (card.GoesToPile) playerDeckManager.AddCardToPile(card, isDiscarded);
        if (!isAuto) AddCardPlayCounter(played);
        CheckCardModDirtyState();
        CardActivedInTurn++;
    }

    public override void AddCardPlayCounter(CardBehaviorData card)
    {
        base.AddCardPlayCounter(card);
        if (card.IsTakenForFree) AddCounter(UnitCounterType.CardPlayedForFree, CardBehaviorModifier.PlayedKey(card.id), 1);
        NumberOfCardsPlayedInBattle++;
        List<int> escalated = [];
        for (int i = 0; i < playerDeckManager.CardNumber; i++)
        {
            var held = playerDeckManager.HandAt(i)!;
            bool isDearer = HandRules.IsTurnLong(this) || held.id == card.id && (held.IsEscalated || CardPlayedInTurn >= HandRules.FreePlays);
            if (!isDearer) continue;
            held.IsDirty = true;
            held.Refresh();
            escalated.Add(i);
        }
        AddHandExecuteJob(HandChange.InteractWithCMiltipleardBehaviorData(escalated));
        Battle.BlockJob(null);
        if (card.CardConsumeType == CardConsumeType.Consume) RememberConsumed(card.id);
    }

    /// <summary>Removes a card from the hand. The card remembers its index.</summary>
    public void RemoveCardThatDiscard(ICardContainer card)
    {
        card.cardData.IsTakenForFree = card.cardData.IsFree;
        int index = playerDeckManager.RemoveRef(card.cardData);
        (card.LeftIndex, card.RightIndex) = (index - 1, index + 1);
    }

    /// <summary>Plays a card after the player has given up other cards for it.</summary>
    public override void ExecuteCardById(ICardContainer card, List<CardBehaviorData> consumedCard, bool isAuto, bool isTriggerCondition)
    {
        var data = card.cardData;
        RollDiceThenExecute(this, data, dice =>
        {
            playerDeckManager.OnPlayCard(card, consumedCard, isAuto, dice, isTriggerCondition, isForetell: isTriggerCondition);
            if (data.GoesToPile) AddCardToDiscardPile(data);
        });
    }

    public override void ExecuteCardById(Int2 id)
    {
        var (index, card) = playerDeckManager.ExecuteCardById(id);
        if (card is not null) ExecuteHeld(index, card);
    }

    public override void ExecuteCardByIndex(int index)
    {
        if (playerDeckManager.TakeForCard(index) is { } card) ExecuteHeld(index, card);
    }

    public override void ExecuteCardByEffect(CardEffect effect, Action? callback) => playerDeckManager.ExecuteCardByEffect(effect, callback);

    /// <summary>Called when the player has selected cards in hand.</summary>
    public void FinishDiscard(List<ICardContainer> result, ModifyHandType type)
    {
        if (type == ModifyHandType.SelectGeneratedCardToTransform) return;
        foreach (var card in result) playerDeckManager.RemoveRef(card.cardData);
        switch (type)
        {
            case ModifyHandType.ConsumeDiscard or ModifyHandType.BurnToActivate:
                Burn(result, isActivating: type == ModifyHandType.BurnToActivate);
                break;
            case ModifyHandType.SelectCardThenReturn:
                break;
            case ModifyHandType.SwapCardTypeInDrawPile:
                Battle.ForceExecuteDeckJob(HandChange.AddInitedCardIntoDrawPile(result), null);
                foreach (var card in result) AddCardToDrawPile(card.cardData);
                break;
            default:
                SubmitDiscardCards(result, type);
                break;
        }
    }

    public void SubmitDiscardCards(List<ICardContainer> result, ModifyHandType type)
    {
        var discarded = result.ConvertAll(static card => card.cardData);
        AddCounter(UnitCounterType.CardDiscarded, 0, result.Count);
        TriggerPassiveCondition(PassiveConditionType.CardDiscarded, default, (float)result.Count);
        foreach (var card in result)
        {
            var data = card.cardData;
            if (data.CardEffects.Contains(CardEffect.ActiveWhenDiscard))
            {
                Activate(card, data.Clone(), isDiscarded: true);
                if (data.GoesToPile) playerDeckManager.AddCardToPile(data, isReturning: true);
                continue;
            }
            bool isReturning = data.ReturnsToDrawPile;
            playerDeckManager.AddCardToPile(data, isReturning: true);
            if (isReturning) AddHandExecuteJob(HandChange.MoveCardToDrawPile(card));
            else AddHandExecuteJob(HandChange.Discard(card, type));
        }
        if (type == ModifyHandType.UniqueDiscard) AddUniqueDiscard(discarded);
    }

    public override void CheckFivePieceSet()
    {
        if (CheckForFivePieceSet() is { } places) Battle.UnitExecuted(HandChange.FivePieceSet(places), this);
    }

    /// <summary>The indices of the five cards that win the battle when played together; null if one is missing.</summary>
    public List<int>? CheckForFivePieceSet()
    {
        var hand = playerDeckManager.GetHand();
        List<int> places = [];
        foreach (int piece in FivePieces)
        {
            int place = hand.FindIndex(card => card.id == new Int2(Executer.EXODIA_ID_X, piece));
            if (place < 0) return null;
            places.Add(place);
        }
        return places;
    }

    void Play(ICardContainer card, List<CardBehaviorData> subCards, bool isAuto, bool isTriggerCondition, bool isForetell)
    {
        var data = card.cardData;
        RollDiceThenExecute(this, data, dice =>
        {
            playerDeckManager.OnPlayCard(card, subCards, isAuto, dice, isTriggerCondition, isForetell);
            PlayedCard(data, isAuto, isDiscarded: false);
        });
    }

    void Miss(CardBehaviorData card, bool isAuto, Action? onFail, bool isWet)
    {
        // In its pile, the card no longer has the price that it had in hand.
        var (kind, cost) = (card.CostType, card.GetCost());
        PlayedCard(card, isAuto, isDiscarded: false);
        ApplyCost(kind, cost, isAuto, isUseSpecialCost: card.record!.cost < 0, isMissed: false);
        if (!isAuto) OnActivedCard();
        onFail?.Invoke();
        feedbackManager.Missed();
        if (isWet) Dry();
        Battle.BlockJob(null);
    }

    void ExecuteHeld(int index, CardBehaviorData card)
    {
        Quests.QuestnAchievementController.instance.Add(TaskType.ExecuteCard, 1, true, card.id.x, card.id.y);
        AutoRollDiceThenExecute(this, card, dice => playerDeckManager.OnActiveCardInHand(index, Vector2.Zero, card, dice, key: -1, isActiveWhenDraw: false,
            isDiscarded: false, isAuto: true));
        if (card.GoesToPile) AddCardToDiscardPile(card);
    }

    /// <summary>Plays a visible card automatically.</summary>
    void Activate(ICardContainer card, CardBehaviorData data, bool isDiscarded)
    {
        int key = playerDeckManager.GetCardInVisualID();
        Battle.AssignCardByKey(key, card);
        AutoRollDiceThenExecute(this, data, dice => playerDeckManager.OnActiveCardInHand(card.Index, card.Position, data, dice, key, isActiveWhenDraw: false,
            isDiscarded, isAuto: true));
    }

    void Burn(List<ICardContainer> cards, bool isActivating)
    {
        var burnt = cards.ConvertAll(static card => card.cardData);
        foreach (var card in cards)
        {
            if (isActivating) card.cardData.cardExecutingInfo.Add(CardEffect.ExecuteThenBurn);
            if (card.cardData.CardEffects.Contains(CardEffect.ExecuteThenBurn))
            {
                Activate(card, card.cardData, isDiscarded: false);
                continue;
            }
            card.GoToBurn();
            playerDeckManager.CountBurned(1);
        }
        Triggers.TriggerCondition(PassiveConditionType.ExceuteConsumeCard, default, new ModifyHandPassiveData(burnt, ModifyHandType.ConsumeDiscard),
            TargetType.Self);
    }

    /// <summary>Adds a consumed card to the saved list, in the form "|0012,0000" that other effects read. Each card is added once.</summary>
    void RememberConsumed(Int2 id)
    {
        string text = $"{id.x:0000},{id.y:0000}";
        string before = GetFixedCounter(CombatConfig.LAST_COMSUMED_CARD_PLAYED_KEY, CounterType.Combat, out object? value) ? value as string ?? "" : "";
        if (!before.Contains(text)) SetFixedCounter(CombatConfig.LAST_COMSUMED_CARD_PLAYED_KEY, $"{before}|{text}");
    }
}
