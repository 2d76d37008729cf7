namespace Mythloom.Game.Save;

/// <summary>What was claimed from an endless pass, under "K_" + id of the step.</summary>
public sealed class EndlessPassReward : SaveRecord<EndlessPassReward>
{
    public const int ENDLESS_PASS_01_VERSION = 1;
    public const int ENDLESS_PASS_02_VERSION = 1;

    public Dictionary<string, RewardItemStatus> dicRarityRecived = [];

    /// <summary>The same for the premium track.</summary>
    public Dictionary<string, RewardItemStatus> dicLegendaryRecived = [];

    public int version;
}

/// <summary>What was claimed from the pass of the first week, which can no longer make progress.</summary>
public sealed class FirstWeekPassReward : SaveRecord<FirstWeekPassReward>
{
    public Dictionary<string, RewardItemStatus> dicRarityRecived = [];
    public Dictionary<string, RewardItemStatus> dicLegendaryRecived = [];
}

public enum RewardItemStatus
{
    LOCK = 0,
    CAN_CLAIM = 1,
    CLAIMED = 2,
}
