namespace Mythloom.Game.Config;

/// <summary>The resource that pays for a card or a skill.</summary>
public enum CardCostType
{
    Mana = 0,
    HP = 1,
    EarthEssence = 2,
    Block = 3,
    Posion = 4,
}
