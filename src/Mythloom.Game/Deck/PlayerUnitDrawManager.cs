using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>The player's cards in one battle, and all that can happen to them.</summary>
public sealed class PlayerUnitDrawManager : UnitDrawManager
{
    public PlayerUnitDrawManager(IUnit parent, float baseDraw) : base(parent) => throw new NotImplementedException();

    /// <summary>Reads the piles and the hand from the saved battle.</summary>
    public void Initialize() => throw new NotImplementedException();

    public void Save() => throw new NotImplementedException();

    public void SetDrawSeed(int seed, bool isSave) => throw new NotImplementedException();

    /// <summary>A new name for a card that acts without being in the hand.</summary>
    public int GetCardInVisualID() => throw new NotImplementedException();

    /// <summary>Runs the draw at once unless drawing is locked, and answers whether it may.</summary>
    public bool TryDrawFromPool(Action? onSuccess = null) => throw new NotImplementedException();

    public void AddHandExecuteJob(HandExecutingJobType type, Action? callback, params object?[] args) => throw new NotImplementedException();

    public void InsertHandExecuteJob(HandExecutingJobType type, Action? callback, params object?[] args) => throw new NotImplementedException();

    public int TryGetIndex(CardBehaviorData card) => throw new NotImplementedException();

    public CardBehaviorData? RemoveAtHand(int index) => throw new NotImplementedException();

    /// <summary>The place that this very card had, or -1.</summary>
    public int RemoveRef(CardBehaviorData card) => throw new NotImplementedException();

    public void InsertCard(ICardContainer card, int index, CardBehaviorData cardData) => throw new NotImplementedException();

    /// <summary>Into the hand, unseen and unheard.</summary>
    public void DirectAdd(CardBehaviorData card) => throw new NotImplementedException();

    public void AddCardToDrawPile(CardBehaviorData card) => throw new NotImplementedException();

    public void AddCardToDiscardPile(CardBehaviorData card) => throw new NotImplementedException();

    /// <summary>Takes the card out of the hand; the caller plays it. (-1, null) when there is none.</summary>
    public (int Index, CardBehaviorData? Card) ExecuteCardById(Int2 id) => throw new NotImplementedException();

    public int GetDiscardableCard() => throw new NotImplementedException();

    public int GetUnqueDiscardableCard() => throw new NotImplementedException();

    public int GetCardNumberByCardType(CardType type, DeckIndex deckIndex) => throw new NotImplementedException();

    public int CardCount(Int2 id) => throw new NotImplementedException();

    public string HandInfo() => throw new NotImplementedException();

    public void ModifyCard(ICardContainer card)
    {
    }

    public void OnDraw(int time, Action? callback) => throw new NotImplementedException();

    /// <summary>Into the hand with a card that already left its pile.</summary>
    public void OnDraw(CardBehaviorData card) => throw new NotImplementedException();

    /// <summary>Some cards act when they are drawn instead of staying in the hand. Answers whether this one did.</summary>
    public bool TryActiveEffectWhenDraw(CardBehaviorData card) => throw new NotImplementedException();

    public void DrawByType(int t, CardType cardType) => throw new NotImplementedException();

    public List<CardBehaviorData> GetPreviewDraw(int time) => throw new NotImplementedException();

    public void OnApplyPreviewDraw(List<(CardBehaviorData Card, Vector2 Position)> data, Action? callback) => throw new NotImplementedException();

    public void ExecuteCardByEffect(CardEffect effect, Action? callback) => throw new NotImplementedException();

    public void OnPlayCard(ICardContainer card, List<CardBehaviorData> subCard, bool isAuto, int diceRolled, bool isTriggerCondition, bool isForetell) =>
        throw new NotImplementedException();

    public void OnActiveCardInHand(int indexCard, Vector2 pos, CardBehaviorData cardData, int diceRolled, int key, bool isActiveWhenDraw, bool isDiscarded,
        bool isAuto) => throw new NotImplementedException();

    public void AddCardToDiscardPile(List<CardBehaviorData> cards) => throw new NotImplementedException();

    public void AddUniqueDiscard(List<CardBehaviorData> cards) => throw new NotImplementedException();

    public void AddCardToDrawPile(Int2 id) => throw new NotImplementedException();

    public void AddCardToDrawPile(Int2 id, int num, Vector2 pos, Action? callback) => throw new NotImplementedException();

    public void OnAddRandomCardToDrawPipe(int time, Predicate<ConfigCardDataRecord> condition) => throw new NotImplementedException();

    /// <summary>A new card, or with <paramref name="isFromPool"/> one of the draw pile; null when the hand is full.</summary>
    public CardBehaviorData? AddCardById(Int2 id, bool isFromPool, Action? callback) => throw new NotImplementedException();

    public void OnRandomAddByCondition(int time, Predicate<ConfigCardDataRecord> condition, Action? callback) => throw new NotImplementedException();

    public void DrawThenDiscard(int t) => throw new NotImplementedException();

    public void DrawThenDiscard(int t, CardType cardType) => throw new NotImplementedException();

    public int DiscardAllHand() => throw new NotImplementedException();

    public void DiscardRandom() => throw new NotImplementedException();

    public void BurnHand() => throw new NotImplementedException();

    public void CheckFleetingCard() => throw new NotImplementedException();
}
