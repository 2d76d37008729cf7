using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game;

/// <summary>
/// The latest value that each date of the save can have. A later one was saved while the computer's clock ran ahead, and would stop its service until that day.
/// It is moved back to this value, so that the current period ends at its next regular date and no new one begins.
/// </summary>
static class SavedDates
{
    /// <summary>Pulls the dates back while the game runs, if its date went back meanwhile.</summary>
    public static void WatchClock()
    {
        var latest = TimerUtility.GetNow();
        TimerUtility.OnTick.Add(_ =>
        {
            var now = TimerUtility.GetNow();
            bool isBehind = now < latest;
            // Not during a battle, because losing it would restore the old dates.
            if (isBehind && DataAPIController.IsUsingTemporaryData) return;
            latest = now;
            if (isBehind) PullBackNow();
        });
    }

    public static void PullBack(PlayerData save)
    {
        var now = TimerUtility.GetNow();
        // The game didn't exist yet, so it is the clock that is wrong, and not the dates.
        if (now < DataMirageModeAPI.MIRAGE_START_TIME) return;
        var midnight = now.Date.AddDays(1);
        var inADay = now.AddDays(1);
        var inAWeek = now.AddDays(TimerUtility.DAY_PER_WEEK);

        // The starts of periods, and dates in the past.
        Limit(ref save.timeCreated, now);
        Limit(ref save.buffResetClassTime, now);
        Limit(ref save.lastTimeWithdrawStamina, now);
        Limit(ref save.mysteriousMerchantData.lastRefreshTime, now);
        if (save.weeklyPassData is { } weeklyPass) Limit(ref weeklyPass.startTime, now);
        if (save.cardPackShopData is { } packs) Limit(ref packs.packShopLastLastRefresh, now);
        if (save.eventDailyLoginData is { } login) Limit(ref login.LastTime, now);
        if (save.mirageModeData is { } mirage) Limit(ref mirage.currentMirageStartTime, DataMirageModeAPI.PeriodStart);
        DataAPIController.LimitWeek(save.cacheIntFlag);

        // The ends of periods.
        if (save.dataDailyQuest is { } day) Limit(ref day.dataDailyQuestReward.nextResetTime, midnight);
        foreach (ref var next in save.dungeonPackCountdownData.timeReceived.AsSpan()) Limit(ref next, midnight);
        Limit(ref save.dungeonDailyTierClearingData.nextResetTime, inADay);
        Limit(ref save.dungeonPassData.rewardsData.nextResetTime, inAWeek);
        Limit(ref save.freeStaminaFinishTime, now.AddSeconds(ConfigController.ConfigEndlessFreeStamina.duration));
        Limit(ref save.tempEnhanceFinishTime, now.AddSeconds(ConfigController.ConfigEndlessTemporaryEnhance.duration));
        if (save.autoModeData is { } expeditions) Limit(ref expeditions.nextQueueTime, now.AddMinutes(AutoModeData.GetTimeInMinRequiredToComplete()));
        if (save.quarryChainDealData is { } quarryChain) Limit(ref quarryChain.StartTime, now.AddDays(QuarryChainDealAPI.CycleDays));
        // Before a chain begins, its record holds the date of the beginning.
        if (save.chainDealData is { } chain)
        {
            bool hasBegun = chain.CurrentPack > 0 || !ChainDealAPI.HasEnd;
            Limit(ref chain.StartTime, hasBegun ? now : now.AddDays(ChainDealAPI.DAY_DURATION + ChainDealAPI.DAY_COOLDOWN));
        }

        var nextKey = now.AddSeconds(ConfigController.DungeonConfig.GenerateKey.timeToRefill);
        var keys = save.playerInventory.generateDungeonKeys;
        foreach (string key in keys.Keys.ToArray()) keys[key] = Earlier(keys[key], nextKey);
        var nextCharge = now.AddSeconds(GameConfig.instance.config.timerWithPassive);
        if (save.additionalPassivesDatas is not { } passives) return;
        foreach (var charges in passives.stackData.Values) Limit(ref charges.counterStartAt, nextCharge);
    }

    static void PullBackNow()
    {
        DataAPIController.ChangeEverywhere(static save =>
        {
            PullBack(save);
            LimitedEventAPI.FindRounds(save);
        });
        AdsController.instance.SetupTime();
        // The services calculate their countdowns again.
        TimerUtility.ON_RESUME.Raise(0);
    }

    static void Limit(ref DateTime saved, DateTime latest) => saved = Earlier(saved, latest);

    static DateTime Earlier(DateTime one, DateTime other) => one < other ? one : other;
}
