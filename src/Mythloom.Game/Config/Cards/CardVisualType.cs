namespace Mythloom.Game.Config;

/// <summary>The frame a card is drawn in.</summary>
public enum CardVisualType
{
    Agi = 0,
    Str = 1,
    Int = 2,
    Hp = 3,
    Cursed = 4,
    Pure = 5,
    GodUnique = 6,
}
