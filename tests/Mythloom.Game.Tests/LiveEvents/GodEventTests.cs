using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;
using static Mythloom.Tests.Save.EventPlay;
using static Mythloom.Tests.Save.Purse;
using State = Mythloom.Game.Save.EventGodQuestStackData.State;

namespace Mythloom.Tests.LiveEvents;

/// <summary>Runes, pass and rounds of Ra's event, with the game's own tables.</summary>
public sealed class GodEventTests : IDisposable
{
    const CurrencyType Tokens = CurrencyType.RaCoin;

    static readonly DateTime RoundEnd = new(2026, 1, 27, 0, 0, 0, DateTimeKind.Utc), RoundStart = RoundEnd.AddDays(-28).AddHours(1);

    readonly SavedGame _game = new(isStarted: false);

    public GodEventTests() => _game.StartAt(RoundStart);

    public void Dispose()
    {
        _game.Dispose();
        TimerUtility.DisposeTimer();
    }

    [Fact]
    public void A_round_played_every_day_pays_284_tokens_and_fills_the_pass_in_17_days()
    {
        Complete(Enumerable.Range(1, 4).SelectMany(rune => Ra.RuneQuest(rune)!));
        Complete(Ra.BattlePassMainQuest);
        Assert.True(Ra.TryClaimAllMainPassQuest(out _, out bool[] chainsDone, out int exp, out _));
        Assert.Equal((600, 4), (exp, chainsDone.Count(isDone => isDone)));
        for (int rune = 1; rune <= 4; rune++)
            Assert.True(Ra.TryClaimAllGodQuestOfStack(rune - 1, out _, out _, out _) && Ra.TryClaimRewardHeroQuestStack(rune));

        for (int day = 1; day <= 28; day++)
        {
            Complete([.. Ra.DailyQuest, .. Ra.BattlePassDailyQuest]);
            Assert.True(Ra.TryClaimAllDailyQuest(out _, out _) && Ra.TryClaimDailyQuestStack() && Ra.TryClaimAllDailyPassQuest(out _));
            Assert.False(Ra.TryClaimAllDailyQuest(out _, out _) || Ra.TryClaimDailyQuestStack() || Ra.TryClaimAllDailyPassQuest(out _));
            Assert.Equal(day >= 17, Ra.PassLevel >= 20);
            Ra.ClaimALlBattlePassReward();
            Assert.False(Ra.ClaimALlBattlePassReward());
            _game.Stage.SetClock(RoundStart.AddDays(day));
        }
        LimitedEventAPI.TryWithdrawEventData(out _);
        Assert.Equal((284, true), (Owned(Tokens), LimitedEventAPI.IsEventEnded(13)));
    }

    [Fact]
    public void Three_claims_open_the_next_rune_and_five_its_reward_also_across_a_restart()
    {
        Assert.False(Ra.TryClaimRewardGod(0, 0, out _, out _, out _, out _));
        Complete(Ra.RuneQuest(1)!);
        for (int quest = 0; quest < 5; quest++)
        {
            Assert.False(Ra.TryClaimRewardHeroQuestStack(1));
            Assert.True(Ra.TryClaimRewardGod(0, quest, out var state, out int claimed, out var opened, out bool isAnyLeft));
            Assert.Equal((quest == 4 ? State.WAIT_TO_CLAIM_REWARD : State.UNLOCKED, quest + 1, quest < 4), (state, claimed, isAnyLeft));
            Assert.Equal(quest == 2 ? [1] : [], opened);
            _game.StartAt(RoundStart.AddMinutes(quest + 1));
            Assert.False(Ra.TryClaimRewardGod(0, quest, out _, out _, out _, out _));
        }
        Assert.Equal([true, true, false, false], Ra.IsRuneQuestsUnlock());
        Assert.Equal((true, false, 25), (Ra.TryClaimRewardHeroQuestStack(1), Ra.TryClaimRewardHeroQuestStack(1), Owned(Tokens)));
        Assert.Equal(25, Ra.RuneQuest(2)![0].Progress);
    }

    [Fact]
    public void A_chain_of_main_quests_is_claimed_in_its_order_and_stays_on_its_last()
    {
        Report(TaskType.WinBattles, 60);
        Assert.False(Ra.TryClaimBattlePassMainQuest(1, 0, out _, out _, out _));
        Assert.True(Ra.TryClaimBattlePassMainQuest(0, 0, out int exp, out int next, out bool isAnyLeft));
        Assert.Equal((50, 1, true), (exp, next, isAnyLeft));
        Assert.True(Ra.TryClaimAllMainPassQuest(out int[] moved, out _, out _, out _));
        Assert.Equal([2, -1, -1, -1], moved);
        Assert.False(Ra.TryClaimAllMainPassQuest(out _, out _, out _, out _));

        Report(TaskType.WinBattles, 40);
        Assert.True(Ra.TryClaimBattlePassMainQuest(2, 0, out exp, out next, out _));
        Assert.Equal((150, -1, false), (exp, next, Ra.IsAnyMainQuestLeftToClaim()));
        Assert.Equal([2, 3, 6, 9], Ra.GetAllMainQuest().Select(quest => quest.Index));
    }

    [Theory]
    [InlineData(99, 1, 99, 100)]
    [InlineData(100, 2, 0, 100)]
    [InlineData(1900, 20, 0, 200)]
    [InlineData(2350, 22, 50, 200)]
    public void Experience_items_raise_the_pass_and_each_level_reached_pays_once(int exp, int level, int current, int required)
    {
        DataInventoryAPI.AddItem(new(ItemType.EventPassExp, (int)EventType.RaCharacter, exp));
        Assert.Equal((level, (current, required), 1), (Ra.PassLevel, Ra.Pass.Table.GetEXPProgress(exp, level), Nuwa.PassLevel));
        Assert.False(Claim(level));
        Assert.True(Claim(level - 1));
        Assert.False(Claim(level - 1));
        Assert.False(Claim(0, RewardPassType.Deluxe));
        Assert.True(Ra.ClaimALlBattlePassReward());
        Assert.Equal((5 * Math.Min(level, 20), level), (Owned(Tokens), Ra.ClosestAvailableRewardIndex));

        static bool Claim(int index, RewardPassType track = RewardPassType.Free) =>
            Ra.TryGetBattlePassReward(index, track) || Ra.TryGetBattlePassLoopReward(index, track);
    }

    [Fact]
    public void A_third_track_that_alone_waits_is_found_by_claim_all()
    {
        var level = ConfigController.EgyptEventConfig.ConfigDozuBattlePass!.Records[0];
        BattlePassHandler pass = new();
        pass.Initialize(EventType.MiniGame, Ra.EventID, DataPath.EGYPT_EVENT_DATA);
        level.deluxeReward = Item.Currency(CurrencyType.Mileage, 7);
        try
        {
            Assert.True(pass.TryGetReward(0, RewardPassType.Free) && pass.TryGetReward(0, RewardPassType.Premium));
            Assert.Equal((true, false, 7), (pass.ClaimAllBattlePassReward(), pass.ClaimAllBattlePassReward(), Owned(CurrencyType.Mileage)));
        }
        finally
        {
            level.deluxeReward = default;
            pass.OnEndEvent();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_round_that_ends_in_a_battle_pays_what_the_battle_completed_only_if_it_counts(bool isKept)
    {
        _game.Stage.SetClock(RoundEnd.AddMinutes(-1));
        DataAPIController.SwitchToTempData();
        Report(TaskType.UseSkill, 25);
        _game.Stage.SetClock(RoundEnd.AddMinutes(1));
        Assert.True(LimitedEventAPI.IsEventEnded(13));
        DataAPIController.SwitchToMainData(isKept);
        Assert.True(LimitedEventAPI.TryWithdrawEventData(out _));
        Assert.Equal(isKept ? 5 + 4 : 5, Owned(Tokens));
    }

    [Fact]
    public void A_lost_battle_takes_back_the_quest_that_it_completed()
    {
        DataAPIController.SwitchToTempData();
        Report(TaskType.WinBattles, 30);
        Assert.True(Ra.IsAnyMainQuestLeftToClaim() && Ra.GetUnClaimRuneQuest()[1]);
        DataAPIController.SwitchToMainData(false);
        Assert.False(Ra.IsAnyMainQuestLeftToClaim() || Ra.GetUnClaimRuneQuest()[1]);
        Report(TaskType.WinBattles, 30);
        Assert.True(Ra.IsAnyMainQuestLeftToClaim());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void All_that_was_earned_is_paid_at_the_end_and_the_next_round_begins_clean(int roundsAway)
    {
        _game.Stage.SetClock(RoundEnd.AddMinutes(-1));
        Complete([.. Ra.DailyQuest, .. Ra.RuneQuest(1)!, .. Ra.RuneQuest(2)!]);
        if (roundsAway == 0) _game.Stage.SetClock(RoundEnd.AddSeconds(1));
        else _game.StartAt(RoundEnd.AddDays(28 * roundsAway + 1));

        Assert.True(LimitedEventAPI.TryWithdrawEventData(out _));
        // The daily rune, two complete runes, and level 2 of the pass with four daily and two main quests.
        Assert.Equal(3 + 2 * 25 + 2 * 5, Owned(Tokens));
        Assert.False(LimitedEventAPI.TryWithdrawEventData(out _));

        _game.StartAt(_game.Stage.UtcNow.AddMinutes(5));
        Assert.Equal((0, 0f, false), (Ra.Pass.Exp, Ra.RuneQuest(1)!.Sum(quest => quest.Progress), Ra.IsRuneQuestUnlock(2)));
    }

    [Fact]
    public void A_clock_set_back_neither_ends_the_round_nor_opens_a_paid_one_again()
    {
        Ra.AddEXP(150);
        _game.StartBackAt(RoundStart.AddDays(-20));
        Assert.Equal((false, 150, RoundEnd), (LimitedEventAPI.TryWithdrawEventData(out _), Ra.Pass.Exp, LimitedEventAPI.END_EVENT_TIME[13]));

        _game.Stage.SetClock(RoundEnd.AddSeconds(1));
        Assert.True(LimitedEventAPI.TryWithdrawEventData(out _));
        _game.Stage.SetClock(RoundEnd.AddDays(-2));
        _game.StartAt(RoundEnd.AddDays(-1));
        Assert.True(LimitedEventAPI.IsEventEnded(13));
    }

    [Fact]
    public void Quests_are_announced_once_the_events_are_open_and_those_of_a_locked_rune_again_when_it_opens()
    {
        List<IQuestNoti> told = [];
        QuestNotices.OnPush += told.Add;
        Report(TaskType.WinBattles, 50);
        Assert.DoesNotContain(told, notice => notice is EventBattlePassQuest || Ra.DailyQuest.Concat(Ra.RuneQuest(1)!).Contains(notice));
        FeatureUnlockAPI.OnFinishCampaignMap(ConfigController.ConfigMechanicUnlockRequirement.campaignMapToUnlockGodEvent);
        Assert.Contains(Ra.RuneQuest(1)![0], told);
        Assert.Contains(Ra.BattlePassMainQuest[0], told);
        var ofLocked = Ra.RuneQuest(2)![0];
        Assert.Single(told, ofLocked);
        Complete(Ra.RuneQuest(1)!);
        Ra.TryClaimAllGodQuestOfStack(0, out _, out _, out _);
        QuestNotices.OnPush -= told.Add;
        Assert.Equal(2, told.Count(notice => notice == ofLocked));
    }

    [Fact]
    public void The_events_hero_borrows_the_best_level_of_its_tier_and_the_daily_uses_come_back()
    {
        foreach (int hero in (int[])[62, 71]) DataInventoryAPI.AddHero(hero);
        DataAPIController.GetRefData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, 71).level = 12;
        _game.StartAt(RoundStart.AddMinutes(1));
        Assert.True(DataInventoryAPI.CanTriggerTempEnhance());
        Assert.Equal((12, 1), (HeroTemporaryEnhanceHandler.GetLevel(62, isEndless: true), HeroTemporaryEnhanceHandler.GetLevel(62, isEndless: false)));
        Assert.False(HeroTemporaryEnhanceHandler.IsShowNoti(62, isUnlock: true));
        _game.Stage.SetClock(RoundStart.AddDays(1));
        Assert.True(HeroTemporaryEnhanceHandler.IsShowNoti(62, isUnlock: true));

        // No event is running at this start, so all of them are settled.
        Assert.True(DataInventoryAPI.CanTriggerTempEnhance());
        _game.StartAt(RoundStart.AddDays(3 * 28));
        _game.Stage.Run(1.2);
        Assert.Equal(TimedOffer.TempEnhance.PerDay, TimedOffer.TempEnhance.LeftToday);
    }
}
