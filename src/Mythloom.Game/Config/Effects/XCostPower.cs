namespace Mythloom.Game.Config;

/// <summary>What a card that takes all remaining mana makes of it.</summary>
public enum XCostPower
{
    None = 0,
    MultiplierStrength = 1,
    MultipilerUseTime = 2,
    XTimeMultipilerUseTime = 3,
}
