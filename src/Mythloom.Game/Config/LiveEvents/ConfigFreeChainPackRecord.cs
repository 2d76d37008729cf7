namespace Mythloom.Game.Config;

/// <summary>What every second pack of a chain deal holds.</summary>
public sealed class ConfigFreeChainPackRecord
{
    public int id;
    public List<Item> rewards = [];
}
