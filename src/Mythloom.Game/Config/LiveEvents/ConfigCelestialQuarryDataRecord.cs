namespace Mythloom.Game.Config;

/// <summary>The layout of the quarry's floors up to and including this one.</summary>
public sealed class ConfigCelestialQuarryDataRecord
{
    public int floor;
    public int maxRow;
    public int maxColumn;

    /// <summary>How many hits a block takes.</summary>
    public List<WeightElement> stiffPool = [];

    /// <summary>One entry for each thing hidden on the floor.</summary>
    public List<QuarryState> rewardsSpawner = [];
    [MembersOf(typeof(QuarryTool))] public List<WeightElement> toolPool = [];
    public List<Item> goldenRewards = [];
    public int maxNormalReward;
}
