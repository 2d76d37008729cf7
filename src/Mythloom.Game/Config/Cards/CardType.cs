namespace Mythloom.Game.Config;

/// <summary>The kinds a card can be of, several at once. All is only for filters.</summary>
public enum CardType
{
    All = -1,
    Attack = 1,
    Support = 2,
    Defense = 3,
    Cursed = 4,
    Nature = 5,
    Poison = 6,
    Water = 7,
    Frost = 8,
    STR = 9,
    Lightning = 10,
    Arcane = 11,
    Fire = 12,
    Unique = 13,
    Holy = 14,
    Time = 15,
    Earth = 16,
    ActiveWhenDrawn = 17,
    Astral = 18,
    Divination = 19,
}
