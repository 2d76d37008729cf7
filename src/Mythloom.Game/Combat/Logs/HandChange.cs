using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Kind = Mythloom.Game.Deck.HandExecutingJobType;

namespace Mythloom.Game.Combat;

/// <summary>
/// What rules tell the hand on the screen. Each kind of change has two methods of its name: rules call the one that makes it, and the hand reads it with the
/// one that takes a <see cref="HandLogData"/>. Nothing else knows the order of the arguments. An index is that at the moment of the change; the card beside it
/// is found even if it has moved since.
/// </summary>
public static class HandChange
{
    /// <summary>A card comes from the draw pile.</summary>
    public static HandLogData Draw(CardBehaviorData card) => new(Kind.Draw, [card], null);
    public static CardBehaviorData Draw(HandLogData change) => Get<CardBehaviorData>(change, 0);

    /// <summary>A card has been played.</summary>
    public static HandLogData Execute(ICardContainer card) => new(Kind.Execute, [card], null);
    public static ICardContainer Execute(HandLogData change) => Get<ICardContainer>(change, 0);

    /// <summary>A card acts one of several times.</summary>
    public static HandLogData MultipleTimeExecute(ICardContainer card, bool isFirst) => new(Kind.MultipleTimeExecute, [card, isFirst], null);
    public static (ICardContainer Card, bool IsFirst) MultipleTimeExecute(HandLogData change) => (Get<ICardContainer>(change, 0), Get<bool>(change, 1));

    /// <summary>A card outside the hand has acted.</summary>
    public static HandLogData ExecuteByCardKey(int key, int hydroCharge, bool isDiscarded) =>
        new(Kind.ExecuteByCardKey, [key, hydroCharge, isDiscarded], null);
    public static (int Key, int HydroCharge, bool IsDiscarded) ExecuteByCardKey(HandLogData change) =>
        (Get<int>(change, 0), Get<int>(change, 1), Get<bool>(change, 2));

    /// <summary>A card outside the hand acts one of several times.</summary>
    public static HandLogData MultipleTimeExecuteByCardKey(int key, bool isFirst) => new(Kind.MultipleTimeExecuteByCardKey, [key, isFirst], null);
    public static (int Key, bool IsFirst) MultipleTimeExecuteByCardKey(HandLogData change) => (Get<int>(change, 0), Get<bool>(change, 1));

    /// <summary>A card that is shown elsewhere joins the hand.</summary>
    public static HandLogData InsertInitedCard(ICardContainer card) => new(Kind.InsertInitedCard, [card], null);
    public static ICardContainer InsertInitedCard(HandLogData change) => Get<ICardContainer>(change, 0);

    public static HandLogData InsertListInitedCard(List<ICardContainer> cards) => new(Kind.InsertListInitedCard, [cards], null);
    public static IEnumerable<ICardContainer> InsertListInitedCard(HandLogData change) => Get<IEnumerable<ICardContainer>>(change, 0);

    /// <summary>A new card joins the hand from this place.</summary>
    [UnusedByGame]
    public static HandLogData InsertAlreadyExistCard(CardBehaviorData card, Vector2 place) => new(Kind.InsertAlreadyExistCard, [card, place], null);
    public static (CardBehaviorData Card, Vector2 Place) InsertAlreadyExistCard(HandLogData change) =>
        (Get<CardBehaviorData>(change, 0), Get<Vector2>(change, 1));

    public static HandLogData InsertAlreadyListExistCard(List<(CardBehaviorData Card, Vector2 Place)> cards, int firstIndex) =>
        new(Kind.InsertAlreadyListExistCard, [cards, firstIndex], null);
    public static List<(CardBehaviorData Card, Vector2 Place)> InsertAlreadyListExistCard(HandLogData change) =>
        Get<List<(CardBehaviorData, Vector2)>>(change, 0);

    /// <summary>A card leaves the hand to act by itself. The following changes find it by the key.</summary>
    public static HandLogData AutoExecuteInHand(int index, int key, CardBehaviorData card) => new(Kind.AutoExecuteInHand, [index, key, card], null);
    public static (int Index, int Key, CardBehaviorData? Card) AutoExecuteInHand(HandLogData change) =>
        (Get<int>(change, 0), Get<int>(change, 1), Find<CardBehaviorData>(change, 2));

    /// <summary>A fleeting card vanishes.</summary>
    public static HandLogData CardFleet(int index, CardBehaviorData card) => new(Kind.CardFleet, [index, card], null);
    public static (int Index, CardBehaviorData? Card) CardFleet(HandLogData change) => Held(change);

    /// <summary>A card that was never in the hand acts by itself. The following changes find it by the key.</summary>
    public static HandLogData AutoExecuteWhenDraw(CardBehaviorData card, int key) => new(Kind.AutoExecuteWhenDraw, [card, key], null);
    public static (CardBehaviorData Card, int Key) AutoExecuteWhenDraw(HandLogData change) => (Get<CardBehaviorData>(change, 0), Get<int>(change, 1));

    /// <summary>A card of the starting hand acts by itself. The following changes find it by the key.</summary>
    public static HandLogData DoubleAutoExecuteInStartingHand(CardBehaviorData card, Vector2 place, int key) =>
        new(Kind.DoubleAutoExecuteInStartingHand, [card, place, key], null);
    public static (CardBehaviorData Card, Vector2 Place, int Key) DoubleAutoExecuteInStartingHand(HandLogData change) =>
        (Get<CardBehaviorData>(change, 0), Get<Vector2>(change, 1), Get<int>(change, 2));

    public static HandLogData Discard(ICardContainer card, ModifyHandType reason) => new(Kind.Discard, [card, reason], null);
    public static ICardContainer Discard(HandLogData change) => Get<ICardContainer>(change, 0);

    /// <summary>Cards fly between draw and discard pile and show their faces.</summary>
    /// <param name="isWaiting">Whether the next change waits for them.</param>
    public static HandLogData MoveCardIntoAnotherPipe(PileMove move, DeckIndex from, bool isWaiting, Action? callback = null) =>
        new(Kind.MoveCardIntoAnotherPipe, [move, from, isWaiting ? 1 : 0], callback);
    public static (PileMove Move, DeckIndex From, bool IsWaiting) MoveCardIntoAnotherPipe(HandLogData change) =>
        (Get<PileMove>(change, 0), Get<DeckIndex>(change, 1), Get<int>(change, 2) > 0);

    public static HandLogData DiscardByIndex(int index, CardBehaviorData? card) => new(Kind.DiscardByIndex, [index, card], null);
    public static (int Index, CardBehaviorData? Card) DiscardByIndex(HandLogData change) => Held(change);

    public static HandLogData MoveCardToDrawPileByIndex(int index, CardBehaviorData card) => new(Kind.MoveCardToDrawPileByIndex, [index, card], null);
    public static (int Index, CardBehaviorData? Card) MoveCardToDrawPileByIndex(HandLogData change) => Held(change);

    public static HandLogData MoveAllCardToDrawPile() => new(Kind.MoveAllCardToDrawPile, [], null);

    public static HandLogData MoveCardToDrawPile(ICardContainer card) => new(Kind.MoveCardToDrawPile, [card], null);
    public static ICardContainer MoveCardToDrawPile(HandLogData change) => Get<ICardContainer>(change, 0);

    /// <summary>A card in the hand has become another one.</summary>
    public static HandLogData CardTransform(int index, CardBehaviorData card) => new(Kind.CardTransform, [(index, card)], null);
    public static (int Index, CardBehaviorData Card) CardTransform(HandLogData change) => Get<(int, CardBehaviorData)>(change, 0);

    /// <summary>New cards appear at this place and fly to the draw pile.</summary>
    public static HandLogData AddCardToDrawPile(Int2 id, Vector2 place, int count) => new(Kind.AddCardToDrawPile, [id, place, count], null);
    public static (Int2 Id, Vector2 Place, int Count) AddCardToDrawPile(HandLogData change) =>
        (Get<Int2>(change, 0), Get<Vector2>(change, 1), Get<int>(change, 2));

    [UnusedByGame]
    public static HandLogData SetCardBehaviorData(int index, CardBehaviorData card) => new(Kind.SetCardBehaviorData, [index, card], null);
    public static (int Index, CardBehaviorData Card) SetCardBehaviorData(HandLogData change) => (Get<int>(change, 0), Get<CardBehaviorData>(change, 1));

    /// <summary>Costs, numbers or charges of a card have changed.</summary>
    public static HandLogData InteractWithCardBehaviorData(int index, CardBehaviorData card) => new(Kind.InteractWithCardBehaviorData, [index, card], null);
    public static (int Index, CardBehaviorData? Card) InteractWithCardBehaviorData(HandLogData change) => Held(change);

    public static HandLogData InteractWithCMiltipleardBehaviorData(List<int> indices, List<CardBehaviorData?>? cards = null) =>
        new(Kind.InteractWithCMiltipleardBehaviorData, cards is null ? [indices] : [indices, cards], null);
    public static IEnumerable<(int Index, CardBehaviorData? Card)> InteractWithCMiltipleardBehaviorData(HandLogData change) => AllHeld(change);

    /// <summary>The turns left to the cards in the hand have changed.</summary>
    public static HandLogData UpdateTimeLife() => new(Kind.UpdateTimeLife, [], null);

    /// <summary>The copy appears beside the copied card.</summary>
    public static HandLogData Cloning(CardBehaviorData copy, int index, CardBehaviorData card) => new(Kind.Cloning, [copy, index, card], null);
    public static (CardBehaviorData Copy, int Index, CardBehaviorData? Card) Cloning(HandLogData change) =>
        (Get<CardBehaviorData>(change, 0), Get<int>(change, 1), Find<CardBehaviorData>(change, 2));

    [UnusedByGame]
    public static HandLogData ExecuteInDiscardPanel(ICardContainer card) => new(Kind.ExecuteInDiscardPanel, [card], null);
    public static ICardContainer ExecuteInDiscardPanel(HandLogData change) => Get<ICardContainer>(change, 0);

    [UnusedByGame]
    public static HandLogData BurnCard(ICardContainer card) => new(Kind.BurnCard, [card], null);
    public static ICardContainer BurnCard(HandLogData change) => Get<ICardContainer>(change, 0);

    public static HandLogData BurnCardByKey(int key) => new(Kind.BurnCardByKey, [key], null);
    public static int BurnCardByKey(HandLogData change) => Get<int>(change, 0);

    public static HandLogData BurnCardByIndices(List<int> indices, List<CardBehaviorData> cards) => new(Kind.BurnCardByIndices, [indices, cards], null);
    public static IEnumerable<(int Index, CardBehaviorData? Card)> BurnCardByIndices(HandLogData change) => AllHeld(change);

    /// <summary>Cards that are shown outside the hand fly to the draw pile.</summary>
    public static HandLogData AddInitedCardIntoDrawPile(List<ICardContainer> cards) => new(Kind.AddInitedCardIntoDrawPile, [cards], null);
    public static IEnumerable<ICardContainer> AddInitedCardIntoDrawPile(HandLogData change) => Get<IEnumerable<ICardContainer>>(change, 0);

    /// <summary>A copy that goes to the discard pile appears at this place.</summary>
    public static HandLogData CloneCardFromPosition(CardBehaviorData copy, Vector2 place) => new(Kind.CloneCardFromPosition, [copy, place], null);
    public static (CardBehaviorData Copy, Vector2 Place) CloneCardFromPosition(HandLogData change) =>
        (Get<CardBehaviorData>(change, 0), Get<Vector2>(change, 1));

    public static HandLogData DrawThenBurn(CardBehaviorData card) => new(Kind.DrawThenBurn, [card], null);
    public static CardBehaviorData DrawThenBurn(HandLogData change) => Get<CardBehaviorData>(change, 0);

    /// <summary>Cards in the hand have got a gem.</summary>
    public static HandLogData InsertGemInHand(List<(CardBehaviorData Card, int Index)> cards) => new(Kind.InsertGemInHand, [cards], null);
    public static List<(CardBehaviorData Card, int Index)> InsertGemInHand(HandLogData change) => Get<List<(CardBehaviorData, int)>>(change, 0);

    public static HandLogData BurnSameCardFromPile(Int2 id, DeckIndex pile, int count) => new(Kind.BurnSameCardFromPile, [id, pile, count], null);
    public static (Int2 Id, DeckIndex Pile, int Count) BurnSameCardFromPile(HandLogData change) =>
        (Get<Int2>(change, 0), Get<DeckIndex>(change, 1), Get<int>(change, 2));

    /// <summary>Cards in the hand are consumed.</summary>
    public static HandLogData RemoveCardByIndices(List<int> indices, List<CardBehaviorData> cards) => new(Kind.RemoveCardByIndices, [indices, cards], null);
    public static IEnumerable<(int Index, CardBehaviorData? Card)> RemoveCardByIndices(HandLogData change) => AllHeld(change);

    /// <summary>Draw and discard pile change places.</summary>
    public static HandLogData MoveCardTrailIntoAnotherPipe(int count, DeckIndex from) => new(Kind.MoveCardTrailIntoAnotherPipe, [count, from], null);
    public static (int Count, DeckIndex From) MoveCardTrailIntoAnotherPipe(HandLogData change) => (Get<int>(change, 0), Get<DeckIndex>(change, 1));

    /// <param name="formerIndices">For each place in the hand, the index of its card before.</param>
    public static HandLogData MoveHandAround(int[] formerIndices) => new(Kind.MoveHandAround, [formerIndices], null);
    public static int[] MoveHandAround(HandLogData change) => Get<int[]>(change, 0);

    /// <summary>Several cards have been inserted, so that all have a new index.</summary>
    public static HandLogData UpdateHandData() => new(Kind.UpdateHandData, [], null);

    /// <summary>Five cards that belong together win the battle.</summary>
    public static HandLogData FivePieceSet(List<int> indices) => new(Kind.FivePieceSet, [indices], null);
    public static IReadOnlyList<int> FivePieceSet(HandLogData change) => Get<IReadOnlyList<int>>(change, 0);

    static T Get<T>(HandLogData change, int place) => (T)change.param[place]!;

    static T? Find<T>(HandLogData change, int place) where T : class => place < change.param.Length ? change.param[place] as T : null;

    static (int Index, CardBehaviorData? Card) Held(HandLogData change) => (Get<int>(change, 0), Find<CardBehaviorData>(change, 1));

    static IEnumerable<(int Index, CardBehaviorData? Card)> AllHeld(HandLogData change)
    {
        var cards = Find<IReadOnlyList<CardBehaviorData?>>(change, 1);
        return Get<IReadOnlyList<int>>(change, 0).Select((index, i) => (index, cards?[i]));
    }
}
