namespace Mythloom.Game.Config;

/// <summary>What a condition of an effect step checks.</summary>
public enum ExecuterConditionType
{
    None = 0,
    CheckHP = 1,
    CheckHPPercent = 2,
    CheckMana = 3,
    CheckPassiveStack = 4,
    CheckBuffStack = 5,
    CheckCardInHand = 6,
    CheckCardPlayed = 7,
    CheckDiscardedCard = 8,
    CheckArmor = 9,
    CheckDiscardableCard = 10,
    ComparePassive = 11,
    CompareBuff = 12,
    CompareStat = 13,
    CheckSpiritStack = 14,
    CheckCardEdge = 15,
    CheckHandOdd = 16,
    CheckHandColor = 17,
    CheckSourceModifyStack = 18,
    CheckDeckColor = 19,
    CheckUniqueCard = 20,
    CheckDeckCard = 21,
    CheckTargetID = 22,
    DeckKeywordCount = 23,
    ComboTypeAddedInTurn = 24,
    CheckForetell = 25,
    CheckDice = 26,
    CheckCardColorCount = 27,
}
