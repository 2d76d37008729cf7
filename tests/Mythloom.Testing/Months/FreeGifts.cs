using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;

namespace Mythloom.Tests.Months;

/// <summary>Claims everything that is given for free or waits to be claimed.</summary>
static class FreeGifts
{
    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    static AdsController Offers => AdsController.instance;

    /// <summary>Does what the home screen does when the player enters it.</summary>
    public static void ArriveAtHome()
    {
        LimitedEventAPI.TryWithdrawEventData(out _);
        ExchangeCurrencyAPI.ExchangeAllExpireEventCurrencyOldVersion();
        ExchangeCurrencyAPI.ExchangeAllExpireEventCurrency();
        DataInventoryAPI.ConvertAllRedundantShards();
        ChainDealAPI.HasRewardNotClaimed(out _);
        ChainDealAPI.CheckChainDealEvent();
        QuarryChainDealAPI.HasRewardNotClaimed(out _);
    }

    /// <summary>Starts the next rounds of the events that were paid out, as the next start of the game does.</summary>
    public static void StartEvents()
    {
        if (LimitedEventAPI.EVENT_KEY.Values.All(DataAPIController.IsHasData<NorseEventData>)) return;
        var save = DataAPIController.DataClone;
        LimitedEventAPI.CheckData(save);
        foreach (string key in LimitedEventAPI.EVENT_KEY.Values)
            DataAPIController.SetData((NorseEventData?)typeof(PlayerData).GetField(key)!.GetValue(save), key);
        DataAPIController.SetData(save.cacheIntFlag, DataPath.CACHE_INT_FLAG);
        LimitedEventAPI.Initialize();
        QuarryEventAPI.Initialize();
        QuarryChainDealAPI.Initialize();
    }

    public static void TakeGifts()
    {
        if (FeatureUnlockAPI.IS_UNLOCK_GACHA)
        {
            if (Offers.HaveAnyTimeRequestAdsRest(false)) Offers.ShowAdsGetMoreTicket();
            Take(DailyGift.Feathers);
        }
        if (!FeatureUnlockAPI.IS_UNLOCK_DUNGEON) return;
        Take(DailyGift.CardSpirit);
        for (int pack = 0; pack < DungeonPackAPI.ProductIDs.Length; pack++) DungeonPackAPI.ClaimDailyReward(pack);
        TakePacks(ChainDealAPI.Chain, ChainDealAPI.ClaimPack);
        TakePacks(QuarryChainDealAPI.Chain, QuarryChainDealAPI.ClaimPack);

        static void Take(DailyGift gift)
        {
            gift.TryClaim();
            if (gift.UnitsLeft > 0 && gift.QuotaOpens <= TimerUtility.GetNow()) gift.TryClaimQuota();
        }

        static void TakePacks(PackChain chain, Action<ChainPackUIData> claim)
        {
            for (int pack = 0; pack < PackChain.CHAIN_LENGTH; pack++)
                if (chain.PoolOf(pack) is [var first, ..] && chain.Data is not null) claim(chain.GetPack(pack) with { SelectedItem = first });
        }
    }

    public static void Claim(Diary diary)
    {
        if (FeatureUnlockAPI.IS_UNLOCK_DAILY_QUEST)
        {
            diary.Count("daily quests", Quests.DailyQuests.Count(quest => quest.IsCompleted() && !Quests.HasDailyQuestClaimed(quest.Data.id)));
            Quests.ClaimAllDailyQuestReward();
            Quests.TryClaimAllDailyQuestBonusReward();
            WeeklyPassAPI.OnClaimAllReward(out _, out _, out _);
        }
        if (FeatureUnlockAPI.IS_UNLOCK_ACHIEVEMENT) ClaimAchievements(diary);
        while (MainQuestAPI.GetCurrentQuest() is { } quest && MainQuestAPI.TryClaimReward(quest.Index, out _)) diary.Count("main quests");
        ClaimHeroQuests(diary);
        foreach (var fund in GrowthFundAPI.All) fund.TryClaimAllReward();
        if (FeatureUnlockAPI.IS_UNLOCK_ENDLESS) foreach (var pass in EndlessPassAPI.All) pass.TryClaimAllReward();
        if (FeatureUnlockAPI.IS_UNLOCK_DUNGEON) DungeonPassAPI.TryClaimAllReward();
        if (FeatureUnlockAPI.IS_UNLOCK_MIRAGE) DataMirageModeAPI.TryClaimAllRewards();
        if (FeatureUnlockAPI.IS_UNLOCK_DUNGEON) HeroDecks.CheckCardRewardClaimable(out _, out _);
    }

    static void ClaimAchievements(Diary diary)
    {
        while (Quests.CurrentChallengeQuests.FirstOrDefault(quest => quest.IsCompleted() && !Quests.HasAchievementQuestClaimed(quest.Data.id)) is { } done)
        {
            Quests.ClaimAchievementQuestReward(done.Data.id, default);
            diary.Count("achievements");
        }
        foreach (var bonus in ConfigController.ConfigAchievementBonusReward.Records.Where(bonus => bonus.pointRequest <= Quests.CurrentAchievementPoint()))
            Quests.ClaimAchievementBonusReward(bonus.id);
    }

    static void ClaimHeroQuests(Diary diary)
    {
        foreach (var hero in Roster.Heroes)
        {
            if (HeroQuestController.instance.GetHeroStack(hero.id) is not { } stack) continue;
            int points = stack.GetTotalPoint(false);
            foreach (var (place, mark) in ConfigController.ConfigCharacter.GetRecordByKeySearch(hero.id)!.listReward.Index())
            {
                if (points < mark.requiredPoint || stack.RewardCompleted[place]) continue;
                HeroQuestController.instance.ClaimReward(place, hero.id);
                RewardGiver.Give(mark.rewards);
                diary.Count("hero quests");
            }
        }
    }
}
