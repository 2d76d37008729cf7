namespace Mythloom.Game.Config;

/// <summary>From what the player picks one thing with a pack of a chain deal.</summary>
public sealed class ConfigChainPackRewardPoolRecord
{
    public int id;
    public List<Item> rewardPool = [];
}
