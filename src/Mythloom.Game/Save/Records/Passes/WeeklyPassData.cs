namespace Mythloom.Game.Save;

/// <summary>The pass of one week. Each week has a new record.</summary>
public sealed class WeeklyPassData : SaveRecord<WeeklyPassData>
{
    public DateTime startTime;
    public int currentPoint;

    /// <summary>One flag for each step of the free track.</summary>
    [SharedByCopies]
    public bool[] normalRewardClaimed = [];

    /// <summary>The same for the premium track.</summary>
    [SharedByCopies]
    public bool[] premiumRewardClaimed = [];

    /// <summary>From weeks that ended before their rewards were claimed.</summary>
    public UnshownRewards unshownRewards = new();
}

/// <summary>What was claimed from the growth fund of one rank of heroes.</summary>
public sealed class GrowthFundPassData : SaveRecord<GrowthFundPassData>
{
    [SharedByCopies]
    public bool[] normalRewardClaimed = [];

    [SharedByCopies]
    public bool[] premiumRewardClaimed = [];
}
