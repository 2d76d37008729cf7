namespace Mythloom.Game.Config;

/// <summary>What the quarry's plain chests can hold.</summary>
public sealed class ConfigCelestialQuarryRewardPool : SingleDataCreator<ConfigCelestialQuarryRewardPool>
{
    public List<Item> rewards = [];
}
