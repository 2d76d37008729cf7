namespace Mythloom.Game.Config;

/// <summary>The rewards from which the player picks one with a pack of a chain deal.</summary>
public sealed class ConfigChainPackRewardPoolRecord
{
    public int id;
    public List<Item> rewardPool = [];
}
