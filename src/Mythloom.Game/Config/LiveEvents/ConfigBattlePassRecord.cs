namespace Mythloom.Game.Config;

/// <summary>A level of an event's pass, with a reward on each of its three tracks.</summary>
public sealed class ConfigBattlePassRecord
{
    public int id;

    /// <summary>Counted from the start of the pass.</summary>
    public int expRequired;
    public Item freeReward;
    public Item premiumReward;
    public Item deluxeReward;
}
