using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Adding, changing and moving cards. The rules are in the draw manager.</summary>
public sealed partial class PlayerUnit
{
    public override int CardNumber => playerDeckManager.CardNumber;

    /// <summary>Adds a new card to the hand without triggering effects.</summary>
    public void AddCardNonTransform(int x, int y, int gemID)
    {
        if (ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(x, y)) is null) return;
        var card = NewCard(new(x, y), gemID);
        TriggerPassiveCondition(PassiveConditionType.PreProcessCardAdding, default, card);
        if (playerDeckManager.TryActiveEffectWhenDraw(card) || CardNumber >= PlayerDeckDataManager.MAX_CARD_IN_HAND) return;
        TriggerPassiveCondition(PassiveConditionType.CardAdded, default, card);
        playerDeckManager.DirectAdd(card);
        AddHandExecuteJob(HandChange.Draw(card));
        Battle.BlockJob(null);
    }

    public void AddCard(int x, int y, int gemID, DeckIndex deckIndex, int time)
    {
        Int2 id = new(x, y);
        if (ConfigController.ConfigCardData.GetRecordByKeySearch(id) is not null)
        {
            if (deckIndex == DeckIndex.InDrawPipe) AddCardToDrawPile(id, time, Vector2.Zero, null);
            for (int i = 0; i < time && deckIndex == DeckIndex.InDiscardPipe; i++) AddCardToDiscardPile(new CardBehaviorData(id, null, deckIndex));
            for (int i = 0; i < time && deckIndex == DeckIndex.InHand; i++)
            {
                if (gemID == 0) AddCardById(id, isFromPool: false, null);
                else playerDeckManager.AddCardByData(NewCard(id, gemID));
            }
        }
        Battle.BlockJob(null);
    }

    public override void AddCard(CardBehaviorData card) => playerDeckManager.AddCardByData(card);

    public override CardBehaviorData? AddCardById(Int2 id, bool isFromPool, Action? callback) => playerDeckManager.AddCardById(id, isFromPool, callback);

    /// <summary>Adds a visible card to the hand, or returns it there.</summary>
    public void InsertCard(ICardContainer card, int index, CardBehaviorData cardData, bool isDrawing, bool isInsertAfterCancelDiscard)
    {
        if (isInsertAfterCancelDiscard || card.Index < 0) playerDeckManager.InsertCard(card, index, cardData);
        AddHandExecuteJob(HandChange.InsertInitedCard(card));
        if (isDrawing) TriggerPassiveCondition(PassiveConditionType.CardDrawn, default, cardData);
        Battle.BlockJob(null);
    }

    public void InsertCards(List<ICardContainer> cards, bool isTransforming)
    {
        foreach (var card in cards)
        {
            if (card.Index < 0) playerDeckManager.InsertCard(card, -1, card.cardData);
        }
        AddHandExecuteJob(HandChange.InsertListInitedCard([.. cards]));
        if (isTransforming) AddHandExecuteJob(HandChange.UpdateHandData());
        Battle.BlockJob(null);
    }

    public override void TransformCard(CardBehaviorData? from, CardBehaviorData to)
    {
        if (from is null)
        {
            AddCard(to);
            return;
        }
        // It is still being played: its souls and its way to a pile are its own.
        from.NeededToTransformTo = to.id;
        AddHandExecuteJob(HandChange.CardTransform(playerDeckManager.TryGetIndex(from), from));
    }

    [UnusedByGame]
    public void ModifyCard(ICardContainer card) => playerDeckManager.ModifyCard(card);

    public void AddCardToDrawPile(CardBehaviorData card) => playerDeckManager.AddCardToDrawPile(card);

    [UnusedByGame]
    public void AddCardToDrawPile(Int2 id) => playerDeckManager.AddCardToDrawPile(id);

    public override void AddCardToDrawPile(Int2 id, int num, Vector2 position, Action? callback) =>
        playerDeckManager.AddCardToDrawPile(id, num, position, callback);

    public void AddCardToDiscardPile(CardBehaviorData card) => playerDeckManager.AddCardToDiscardPile(card);

    [UnusedByGame]
    public void AddCardToDiscardPile(List<CardBehaviorData> cards) => playerDeckManager.AddCardToDiscardPile(cards);

    public void AddUniqueDiscard(List<CardBehaviorData> cards) => playerDeckManager.AddUniqueDiscard(cards);

    public override void RefreshCardMods(bool isDirty)
    {
        var hand = playerDeckManager.GetHand();
        List<int> places = [];
        for (int i = 0; i < hand.Count; i++)
        {
            hand[i].IsDirty |= isDirty;
            hand[i].Refresh();
            places.Add(i);
        }
        Battle.ForceExecuteDeckJob(HandChange.InteractWithCMiltipleardBehaviorData(places), null);
    }

    public override void UpdateCardMods()
    {
        var hand = playerDeckManager.GetHand();
        List<int> changed = [];
        for (int i = 0; i < hand.Count; i++)
        {
            if (hand[i].IsDirty) changed.Add(i);
        }
        AddHandExecuteJob(HandChange.InteractWithCMiltipleardBehaviorData(changed));
    }

    public override void OnDraw(int time, Action? callback) => playerDeckManager.OnDraw(time, callback);

    public override List<CardBehaviorData> GetPreviewDraw(int time) => playerDeckManager.GetPreviewDraw(time);

    public void OnApplyPreviewDraw(List<(CardBehaviorData Card, Vector2 Position)> cards, Action? callback) =>
        playerDeckManager.OnApplyPreviewDraw(cards, callback);

    public override void TryDrawFromPool(Action? onSuccess, Action? onFail)
    {
        if (playerDeckManager.TryDrawFromPool(onSuccess)) return;
        Battle.Shown.View.ShowDrawLocked();
        onFail?.Invoke();
    }

    public override void DrawThenDiscard(int t) => playerDeckManager.DrawThenDiscard(t);

    public override void DrawThenDiscard(int t, CardType cardType) => playerDeckManager.DrawThenDiscard(t, cardType);

    public override void DrawByType(int t, CardType cardType) => playerDeckManager.DrawByType(t, cardType);

    public void SetDrawSeed(int seed, bool isSave) => playerDeckManager.SetDrawSeed(seed, isSave);

    public override void SetDoubleActiveActiveWhenDraw() => playerDeckManager.SetDoubleActiveActiveWhenDraw();

    public override void RemoveDoubleActiveActiveWhenDraw() => playerDeckManager.RemoveDoubleActiveActiveWhenDraw();

    public override void OnRandomAddCardByCondition(int time, Func<ConfigCardDataRecord, bool> condition, Action? callback) =>
        playerDeckManager.OnRandomAddByCondition(time, condition, callback);

    public override void OnAddRandomCardToDrawPipe(int time, Func<ConfigCardDataRecord, bool> condition) =>
        playerDeckManager.OnAddRandomCardToDrawPipe(time, condition);

    public override void CheckFleetingCard() => playerDeckManager.CheckFleetingCard();

    /// <summary>Returns the number of burnt cards.</summary>
    public override int BurnHand()
    {
        int count = CardNumber;
        playerDeckManager.BurnHand();
        return count;
    }

    public override int DiscardAllHand() => playerDeckManager.DiscardAllHand();

    public override void DiscardRandom() => playerDeckManager.DiscardRandom();

    public int GetDiscardableCard() => playerDeckManager.GetDiscardableCard();

    public int GetUnqueDiscardableCard() => playerDeckManager.GetUnqueDiscardableCard();

    public override (int Index, bool IsAtEdge) GetHighestCostCardInHand() => playerDeckManager.GetHighestCostCardInHand();

    public override Int2 GetHighestCostCardInDrawPile() => playerDeckManager.GetHighestCostCardInDrawPile();

    public override int GetCardNumberByCardType(CardType type, DeckIndex deckIndex) => playerDeckManager.GetCardNumberByCardType(type, deckIndex);

    public override List<CardBehaviorData> GetCardDataByCardType(CardType type) => playerDeckManager.GetCardDataByCardType(type);

    public override int GetColorInHand() => playerDeckManager.GetColorInHand();

    public override int GetColorInDeck() => playerDeckManager.GetColorInDeck();

    public override int CardCount(Int2 id) => playerDeckManager.CardCount(id);

    public override void AddHandExecuteJob(HandLogData change) => Battle.Jobs.AddHandExecuteJob(change);

    /// <summary>The same, but all following changes wait for it.</summary>
    [UnusedByGame]
    public void ForceAddHandExecuteJob(HandExecutingJobType type, Action? callback, params object?[] args)
    {
        AddHandExecuteJob(type, callback, args);
        Battle.BlockJob(null);
    }

    CardBehaviorData NewCard(Int2 id, int gemID) =>
        new(new Save.CardInHandData(id, -1, 1, false, [], [gemID]), this, DeckIndex.InHand);
}
