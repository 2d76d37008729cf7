using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

public partial interface IUnit
{
    int ReshuffleTime { get; }
    int Freezy { get; }
    int CardPlayedInTurn { get; }
    int CardActivedInTurn { get; set; }
    List<ICardModifier> globalCardModifiers { get; }
    [UnusedByGame]
    List<ICardModifier> GlobalModifiers { get; }

    bool IsPlayable(CardBehaviorData card);
    void SetFreeze(int currentStack);
    void FreezeCardType(CardType cardType);
    bool UnFreezeCardType(CardType cardType);
    void FreezeCardCostType(CardCostType cardCostType);

    void PlayedCard(CardBehaviorData card, bool isAuto, bool isDiscarded);
    void ExecuteCardById(ICardContainer card, List<CardBehaviorData> consumedCard, bool isAuto, bool isTriggerCondition);
    [UnusedByGame]
    void ExecuteCardById(Int2 id);
    void ExecuteCardByIndex(int index);
    void ExecuteCardByEffect(CardEffect effect, Action? callback);
    void CheckFivePieceSet();

    void OnDraw(int time, Action? callback);
    void DrawByType(int t, CardType cardType);
    void DrawByCondition(Func<CardBehaviorData, bool> condition);
    void DrawThenDiscard(int t, CardType cardType);
    void TryDrawFromPool(Action? onSuccess, Action? onFail);
    List<CardBehaviorData>? GetPreviewDraw(int time);
    void OnRandomAddCardByCondition(int time, Func<ConfigCardDataRecord, bool> condition, Action? callback);
    void OnAddRandomCardToDrawPipe(int time, Func<ConfigCardDataRecord, bool> condition);
    CardBehaviorData? AddCardById(Int2 id, bool isFromPool, Action? callback);
    void AddCardToDrawPile(Int2 id, int num, Vector2 position, Action? callback);
    void CloningCard(int index);
    void TransformCard(CardBehaviorData? from, CardBehaviorData to);
    void OnSwapDeckIndex(int IDx, DeckIndex from, DeckIndex to);
    void OnSwappedDiscardPileToDrawPile();
    int DiscardAllHand();
    void DiscardRandom();
    int BurnHand();

    List<CardBehaviorData>? GetHand();
    CardBehaviorData? GetOldestCardInHand(IExecuteSource? source);
    int GetCardNumberByCardType(CardType type, DeckIndex deckIndex);
    int GetColorInHand();
    int GetColorInDeck();
    int CardCount(Int2 id);

    void AddGlobalCardModifier(int id, int stack);
    void AddGlobalCardModifier(ICardModifier condition);
    void RemoveGlobalCardModifier(string id);

    /// <summary>Called when a card was played. Uses up one use of the modifiers that last for a number of uses.</summary>
    void OnActivedCard();
    void CheckCardModDirtyState();
    [UnusedByGame]
    void ApplyCardMod(ref CardExecutingInfo info, CardBehaviorData dataOwner);
    void RefreshCardMods(bool isDirty);
    void UpdateCardMods();
    void MultiplyModifierStackForAllCard(DeckIndex deckIndex, CardType cardType, int id, float mul);
    void MultiplyModifierStackForRandomCard(DeckIndex deckIndex, CardType cardType, int id, float mul, int amount);
}
