namespace Mythloom.Game.Config;

/// <summary>How a card that spends all remaining mana uses the amount.</summary>
public enum XCostPower
{
    None = 0,
    MultiplierStrength = 1,
    MultipilerUseTime = 2,
    XTimeMultipilerUseTime = 3,
}
