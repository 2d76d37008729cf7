using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

public partial class UnitIngame
{
    public virtual int ReshuffleTime => throw new NotImplementedException();
    public virtual int Freezy => throw new NotImplementedException();
    public virtual int CardPlayedInTurn => throw new NotImplementedException();
    public virtual int CardActivedInTurn { get; set; }
    public virtual List<ICardModifier> globalCardModifiers => throw new NotImplementedException();
    public virtual List<ICardModifier> GlobalModifiers => throw new NotImplementedException();
    public virtual bool IsPlayable(CardBehaviorData card) => throw new NotImplementedException();
    public virtual void SetFreeze(int currentStack) => throw new NotImplementedException();
    public virtual void FreezeCardType(CardType cardType) => throw new NotImplementedException();
    public virtual bool UnFreezeCardType(CardType cardType) => throw new NotImplementedException();
    public virtual void FreezeCardCostType(CardCostType cardCostType) => throw new NotImplementedException();
    public virtual void PlayedCard(CardBehaviorData card, bool isAuto, bool isDiscarded) => throw new NotImplementedException();
    public virtual void ExecuteCardById(ICardContainer card, List<CardBehaviorData> consumedCard, bool isAuto, bool isTriggerCondition) => throw new NotImplementedException();
    public virtual void ExecuteCardById(Int2 id) => throw new NotImplementedException();
    public virtual void ExecuteCardByIndex(int index) => throw new NotImplementedException();
    public virtual void ExecuteCardByEffect(CardEffect effect, Action? callback) => throw new NotImplementedException();
    public virtual void CheckFivePieceSet() => throw new NotImplementedException();
    public virtual void OnDraw(int time, Action? callback) => throw new NotImplementedException();
    public virtual void DrawByType(int t, CardType cardType) => throw new NotImplementedException();
    public virtual void DrawByCondition(Func<CardBehaviorData, bool> condition) => throw new NotImplementedException();
    public virtual void DrawThenDiscard(int t, CardType cardType) => throw new NotImplementedException();
    public virtual void TryDrawFromPool(Action? onSuccess, Action? onFail) => throw new NotImplementedException();
    public virtual List<CardBehaviorData>? GetPreviewDraw(int time) => throw new NotImplementedException();
    public virtual void OnRandomAddCardByCondition(int time, Func<ConfigCardDataRecord, bool> condition, Action? callback) => throw new NotImplementedException();
    public virtual void OnAddRandomCardToDrawPipe(int time, Func<ConfigCardDataRecord, bool> condition) => throw new NotImplementedException();
    public virtual CardBehaviorData? AddCardById(Int2 id, bool isFromPool, Action? callback) => throw new NotImplementedException();
    public virtual void AddCardToDrawPile(Int2 id, int num, Vector2 position, Action? callback) => throw new NotImplementedException();
    public virtual void CloningCard(int index) => throw new NotImplementedException();
    public virtual void TransformCard(CardBehaviorData? from, CardBehaviorData to) => throw new NotImplementedException();
    public virtual void OnSwapDeckIndex(int IDx, DeckIndex from, DeckIndex to) => throw new NotImplementedException();
    public virtual void OnSwappedDiscardPileToDrawPile() => throw new NotImplementedException();
    public virtual int DiscardAllHand() => throw new NotImplementedException();
    public virtual void DiscardRandom() => throw new NotImplementedException();
    public virtual int BurnHand() => throw new NotImplementedException();
    public virtual List<CardBehaviorData>? GetHand() => throw new NotImplementedException();
    public virtual CardBehaviorData? GetOldestCardInHand(IExecuteSource? source) => throw new NotImplementedException();
    public virtual int GetCardNumberByCardType(CardType type, DeckIndex deckIndex) => throw new NotImplementedException();
    public virtual int GetColorInHand() => throw new NotImplementedException();
    public virtual int GetColorInDeck() => throw new NotImplementedException();
    public virtual int CardCount(Int2 id) => throw new NotImplementedException();
    public virtual void AddGlobalCardModifier(int id, int stack) => throw new NotImplementedException();
    public virtual void AddGlobalCardModifier(ICardModifier condition) => throw new NotImplementedException();
    public virtual void RemoveGlobalCardModifier(string id) => throw new NotImplementedException();
    public virtual void OnActivedCard() => throw new NotImplementedException();
    public virtual void CheckCardModDirtyState() => throw new NotImplementedException();
    public virtual void ApplyCardMod(ref CardExecutingInfo info, CardBehaviorData dataOwner) => throw new NotImplementedException();
    public virtual void RefreshCardMods(bool isDirty) => throw new NotImplementedException();
    public virtual void UpdateCardMods() => throw new NotImplementedException();
    public virtual void MultiplyModifierStackForAllCard(DeckIndex deckIndex, CardType cardType, int id, float mul) => throw new NotImplementedException();
    public virtual void MultiplyModifierStackForRandomCard(DeckIndex deckIndex, CardType cardType, int id, float mul, int amount) => throw new NotImplementedException();
}
