namespace Mythloom.Game.Config;

/// <summary>The stats of whoever fights. Screens read a hero's stats by position, so the order counts.</summary>
public enum StatType
{
    PhysicalPower = 1,
    MagicalPower = 2,
    ElementalPower = 3,
    AmplifyBlock = 4,
    AmplifyHealing = 5,
    MaxHP = 6,
    PhysicalResistance = 7,
    MagicalResistance = 8,
    Weight = 9,
}
