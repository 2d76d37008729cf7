namespace Mythloom.Game.Save;

/// <summary>The choice of rewards after a successful expedition.</summary>
public sealed class ExpeditionRewardData : SaveRecord<ExpeditionRewardData>
{
    public int diffLevel;

    /// <summary>The characters met on the way.</summary>
    public List<int> pool = [];

    /// <summary>The rewards that were not claimed yet.</summary>
    public List<EndloopRewardType> open = [];

    public int claimed;
}
