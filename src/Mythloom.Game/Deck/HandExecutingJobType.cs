namespace Mythloom.Game.Deck;

/// <summary>Animations of the hand. The comments list each job's arguments, which are read by position.</summary>
public enum HandExecutingJobType
{
    /// <summary>(card)</summary>
    Draw = 0,

    /// <summary>(card view)</summary>
    Execute = 1,

    /// <summary>(card view, whether it is the first time)</summary>
    MultipleTimeExecute = 2,

    /// <summary>(card key, hydro charge, whether it was discarded)</summary>
    ExecuteByCardKey = 3,

    /// <summary>(card key, whether it is the first time)</summary>
    MultipleTimeExecuteByCardKey = 4,

    /// <summary>(card view)</summary>
    InsertInitedCard = 5,

    /// <summary>(card views)</summary>
    InsertListInitedCard = 6,

    /// <summary>(card, start position)</summary>
    InsertAlreadyExistCard = 7,

    /// <summary>(cards with their start positions, first hand index)</summary>
    InsertAlreadyListExistCard = 8,

    /// <summary>(hand index, card key)</summary>
    AutoExecuteInHand = 9,

    /// <summary>(hand index)</summary>
    CardFleet = 10,

    /// <summary>(card, card key)</summary>
    AutoExecuteWhenDraw = 11,

    /// <summary>(card, start position, card key)</summary>
    DoubleAutoExecuteInStartingHand = 12,

    /// <summary>(card view, what asked for it)</summary>
    Discard = 13,

    /// <summary>((count, cards), pile they leave, 1 to wait for the flight)</summary>
    MoveCardIntoAnotherPipe = 14,

    /// <summary>(hand index)</summary>
    DiscardByIndex = 15,

    /// <summary>(hand index)</summary>
    MoveCardToDrawPileByIndex = 16,

    /// <summary>No arguments.</summary>
    MoveAllCardToDrawPile = 17,

    /// <summary>(card view)</summary>
    MoveCardToDrawPile = 18,

    /// <summary>((hand index, card))</summary>
    CardTransform = 19,

    /// <summary>(card id, start position, count)</summary>
    AddCardToDrawPile = 20,

    /// <summary>(hand index, card)</summary>
    SetCardBehaviorData = 21,

    /// <summary>(hand index, card)</summary>
    InteractWithCardBehaviorData = 22,

    /// <summary>No arguments.</summary>
    UpdateTimeLife = 23,

    /// <summary>(the copy, hand index of the copied card)</summary>
    Cloning = 24,

    /// <summary>(card view)</summary>
    ExecuteInDiscardPanel = 25,

    /// <summary>(card view)</summary>
    BurnCard = 26,

    /// <summary>(card key)</summary>
    BurnCardByKey = 27,

    /// <summary>(hand indices, ascending)</summary>
    BurnCardByIndices = 28,

    /// <summary>(card views)</summary>
    AddInitedCardIntoDrawPile = 29,

    /// <summary>(the copy, start position)</summary>
    CloneCardFromPosition = 30,

    /// <summary>(card)</summary>
    DrawThenBurn = 31,

    /// <summary>(cards with their hand indices)</summary>
    InsertGemInHand = 32,

    /// <summary>(card id, pile, count)</summary>
    BurnSameCardFromPile = 33,

    /// <summary>(hand indices)</summary>
    InteractWithCMiltipleardBehaviorData = 34,

    /// <summary>(hand indices, ascending)</summary>
    RemoveCardByIndices = 35,

    /// <summary>(count, pile they leave)</summary>
    MoveCardTrailIntoAnotherPipe = 36,

    /// <summary>(the old hand indices in their new order)</summary>
    MoveHandAround = 37,

    /// <summary>No arguments.</summary>
    UpdateHandData = 38,

    /// <summary>(hand indices)</summary>
    FivePieceSet = 39,
}
