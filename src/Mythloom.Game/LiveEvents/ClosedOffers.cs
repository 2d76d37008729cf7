namespace Mythloom.Game.LiveEvents;

/// <summary>The chain of packs for those who have reached the dungeons. It is closed: no cycle begins, so none leaves anything over.</summary>
public static class ChainDealAPI
{
    /// <summary>No cycle is running.</summary>
    public static bool HasEnd => true;

    /// <summary>Whether home is to announce a new cycle.</summary>
    public static bool CheckChainDealEvent() => false;

    /// <summary>What a cycle that has ended still owed.</summary>
    public static bool HasRewardNotClaimed(out List<Item> lsReward)
    {
        lsReward = [];
        return false;
    }
}

/// <summary>The chain of packs of the quarry. It is closed like the other one.</summary>
public static class QuarryChainDealAPI
{
    /// <summary>Home has not announced this cycle since the game started.</summary>
    public static bool IsFirstTimeAppear { get; set; }

    public static bool IsEndEvent => true;

    public static bool CheckOpenChainDealEvent() => false;

    /// <inheritdoc cref="ChainDealAPI.HasRewardNotClaimed"/>
    public static bool HasRewardNotClaimed(out List<Item> lsRewards)
    {
        lsRewards = [];
        return false;
    }
}
