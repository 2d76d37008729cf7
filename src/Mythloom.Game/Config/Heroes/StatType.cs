namespace Mythloom.Game.Config;

/// <summary>The stats of a fighting unit. Screens read a hero's stats by position, so the order matters.</summary>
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
