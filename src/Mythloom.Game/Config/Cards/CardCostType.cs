namespace Mythloom.Game.Config;

/// <summary>What a card or a skill is paid in.</summary>
public enum CardCostType
{
    Mana = 0,
    HP = 1,
    EarthEssence = 2,
    Block = 3,
    Posion = 4,
}
