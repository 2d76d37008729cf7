namespace Mythloom.Game.Config;

/// <summary>The player's energy.</summary>
public sealed class ConfigPlayerStamina : SingleDataCreator<ConfigPlayerStamina>
{
    /// <summary>Energy regrows up to this amount.</summary>
    public int maxStamina;

    /// <summary>Seconds for one point.</summary>
    public int timeToRefillPerStamina;
    public int staminaPerEnergyStone;
    public int convertStoneTimePerWeek;
}
