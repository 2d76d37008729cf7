using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.LiveEvents;

/// <summary>The quarry's chain of packs. It restarts every three days while the event runs; the time in its record is the end of the cycle.</summary>
public static class QuarryChainDealAPI
{
    public const string IAP_KEY = "quarry_chain_deal_";

    internal const int CycleDays = 3;

    public static PackChain Chain { get; } = new(DataPath.QUARRY_CHAIN_DEAL_DATA, IAP_KEY,
        static () => ConfigController.ConfigQuarryFreeChainPack, static () => ConfigController.ConfigQuarryChainPackRewardPool);

    /// <summary>Whether the home screen should announce the cycle.</summary>
    public static bool IsFirstTimeAppear { get; set; }

    /// <summary>True if the last cycle ended together with the event's round.</summary>
    public static bool IsEndEvent { get; private set; }

    /// <summary>Null until the event has run.</summary>
    public static ChainDealData? Data => Chain.Data;

    static bool IsEventRunning => !LimitedEventAPI.IsEventEnded(QuarryEventAPI.KEY_QUARRY_EVENT_ID);

    public static void Initialize()
    {
        (IsEndEvent, IsFirstTimeAppear) = (false, false);
        TimerUtility.OnTick.Remove(Update);
        TimerUtility.OnTick.Add(Update);
        Update(0);
    }

    public static bool CheckOpenChainDealEvent() => Data is not null && FeatureUnlockAPI.IS_UNLOCK_DUNGEON && IsEventRunning;

    /// <inheritdoc cref="ChainDealAPI.HasRewardNotClaimed"/>
    public static bool HasRewardNotClaimed(out List<Item> lsRewards)
    {
        Update(0);
        return Chain.WithdrawReward(out lsRewards);
    }

    public static void ClaimPack(ChainPackUIData data)
    {
        if (CheckOpenChainDealEvent() && GetTimer() > 0) Chain.Claim(data);
    }

    public static bool IsOutOfStock() => Chain.IsOutOfStock;

    /// <inheritdoc cref="ChainDealAPI.GetTime"/>
    public static float GetTimer() => Data is { } data ? (float)(data.StartTime - TimerUtility.GetNow()).TotalSeconds : 0;

    static void Update(double seconds)
    {
        if (!PackChain.MayTurn) return;
        if (!IsEventRunning)
        {
            IsEndEvent = true;
            // An unused record that is over remains, so that the next round's chain is announced.
            if (Data is not null && (Data.CurrentPack > 0 || GetTimer() > 0)) Chain.Turn(TimerUtility.GetNow());
        }
        else if (GetTimer() <= 0)
        {
            (IsEndEvent, IsFirstTimeAppear) = (false, Data is not null);
            InitNewData();
        }
    }

    static void InitNewData() => Chain.Turn(TimerUtility.GetNow().AddDays(CycleDays));
}
