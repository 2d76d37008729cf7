using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;

namespace Mythloom.Tests.Months;

/// <summary>Starts as many expeditions as Energy allows, and buys an Energy Stone if there is too little.</summary>
static class Expeditions
{
    const int FeathersForBoth = 100;

    public static void Run(Diary diary)
    {
        if (!FeatureUnlockAPI.IS_UNLOCK_AUTO_MODE) return;
        while (AutoModeDataAPI.Data.runs.FindIndex(run => run.IsFinished) is >= 0 and var home) Claim(home, diary);
        while (Send(diary) || TryBuyEnergy(diary)) { }
    }

    static void Claim(int index, Diary diary)
    {
        if (!AutoModeDataAPI.TryClaimReward(index, out _, out var met, out _)) return;
        diary.Count(met is null ? "expeditions failed" : "expeditions won");
        diary.Look();
        if (met is null) return;
        var rewards = ExpeditionRewards.Waiting!;
        rewards.TryClaim(EndloopRewardType.SpecialSummon);
        if (Market.Held(CurrencyType.PhoenixFeather) >= FeathersForBoth) rewards.TryClaim(EndloopRewardType.ConsumableItem);
        rewards.Leave();
        diary.Look();
    }

    static bool Send(Diary diary)
    {
        if (!AutoModeDataAPI.TryAutoFillSlot(out var plan)) return false;
        AutoModeDataAPI.ApplyFillState(plan.Record);
        var runs = AutoModeDataAPI.Data.runs;
        for (int run = 0; run < runs.Count; run++)
            if (AutoModeDataAPI.OwnedBoosters() is [var booster, ..] && AutoModeDataAPI.TryApplyItem(booster.id, run, out _)) diary.Count("boosters");
        return true;
    }

    static bool TryBuyEnergy(Diary diary)
    {
        if (AutoModeDataAPI.TryAutoFillSlot(out _).message != AutoModeDataAPI.NoStamina) return false;
        if (StaminaExchangeAPI.MostStonesToBreak < 1 && !(IAPPackAPI.EnergyPacks is [var pack, ..] && IAPPackAPI.TryBuy(pack))) return false;
        diary.Count("Energy Stones");
        return StaminaExchangeAPI.TryBreakStones(1);
    }
}
