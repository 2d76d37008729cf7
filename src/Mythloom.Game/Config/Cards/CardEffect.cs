namespace Mythloom.Game.Config;

/// <summary>The keywords of cards. All is only for filters.</summary>
public enum CardEffect
{
    All = -1,
    TopDeck = 1,
    Unplayerable = 2,
    ActiveWhenDraw = 3,
    CantBeDiscarded = 4,
    Reserve = 5,
    Fleeting = 6,
    UsingCardLifeTime = 7,
    ActiveWhenDiscard = 8,
    Conductor = 9,
    Echo = 10,
    OnPlay = 11,
    ExecuteThenBurn = 100,
    BurnWhenDrawThenDraw = 101,
    DynamicCost = 102,
    Foretell = 103,
    CheckDice = 104,
}
