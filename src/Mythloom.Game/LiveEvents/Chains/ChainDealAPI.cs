using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.LiveEvents;

/// <summary>
/// A chain of packs for players who have unlocked the dungeons: available for a week, then closed for a week. Whether it is open depends on the date,
/// not on a countdown.
/// </summary>
public static class ChainDealAPI
{
    public const int DAY_DURATION = 7, DAY_COOLDOWN = 7;

    public static PackChain Chain { get; } = new(
        DataPath.CHAIN_DEAL_DATA, "chain_deal_", static () => ConfigController.ConfigFreeChainPack, static () => ConfigController.ConfigChainPackRewardPool);

    /// <summary>True if no cycle is running.</summary>
    public static bool HasEnd { get; private set; } = true;

    /// <summary>The data of the current cycle, or of the next one.</summary>
    public static ChainDealData? Data => Chain.Data;

    /// <summary>A cycle in which a pack was taken continues, even if the clock was set back to before its start.</summary>
    public static void Initialize()
    {
        Dispose();
        HasEnd = Data is not { } data || (TimerUtility.GetNow() < data.StartTime && data.CurrentPack == 0);
        EndIfOver(0);
        TimerUtility.OnTick.Add(EndIfOver);
        TimerUtility.ON_RESUME.Add(OnGameResume);
    }

    public static void Dispose()
    {
        HasEnd = true;
        TimerUtility.OnTick.Remove(EndIfOver);
        TimerUtility.ON_RESUME.Remove(OnGameResume);
    }

    /// <summary>Starts a cycle if it is due. Returns whether the home screen should announce the current one.</summary>
    public static bool CheckChainDealEvent()
    {
        if (!FeatureUnlockAPI.IS_UNLOCK_DUNGEON) return false;
        StartIfDue();
        return !HasEnd && DataAPIController.GetData<bool>(DataPath.PATH_IS_FIRST_TIME_CHAIN_DEAL_EVENT_APPEAR);
    }

    /// <summary>Gives the player the free pack that an ended cycle still owes.</summary>
    public static bool HasRewardNotClaimed(out List<Item> lsReward)
    {
        EndIfOver(0);
        return Chain.WithdrawReward(out lsReward);
    }

    public static void ClaimPack(ChainPackUIData data)
    {
        if (GetTime() > 0) Chain.Claim(data);
    }

    public static bool IsOutOfStock() => !HasEnd && Chain.IsOutOfStock;

    /// <summary>Seconds until the cycle ends.</summary>
    public static float GetTime() => HasEnd ? 0 : (float)(Data!.StartTime.AddDays(DAY_DURATION) - TimerUtility.GetNow()).TotalSeconds;

    static void OnGameResume(double away)
    {
        EndIfOver(away);
        if (Data is not null) StartIfDue();
    }

    static void StartIfDue()
    {
        if (!HasEnd || !PackChain.MayTurn || TimerUtility.GetNow() <= Data?.StartTime) return;
        HasEnd = false;
        CreateNewData(TimerUtility.GetNow());
    }

    static void EndIfOver(double seconds)
    {
        if (HasEnd || !PackChain.MayTurn || GetTime() > 0) return;
        var next = Data!.StartTime;
        while (next <= TimerUtility.GetNow()) next = next.AddDays(DAY_DURATION + DAY_COOLDOWN);
        HasEnd = true;
        CreateNewData(next);
    }

    static void CreateNewData(DateTime startTime)
    {
        DataAPIController.SetData(true, DataPath.PATH_IS_FIRST_TIME_CHAIN_DEAL_EVENT_APPEAR);
        Chain.Turn(startTime);
    }
}
