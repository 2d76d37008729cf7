using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using static Mythloom.Tests.Save.Purse;

namespace Mythloom.Tests.Quests;

/// <summary>The reward tracks with the game's own tables.</summary>
public sealed class PassTests : IDisposable
{
    readonly QuestGame _game = new();

    public PassTests() => TimerUtility.SetupGlobalTimer();

    static QuestnAchievementController Hub => QuestGame.Hub;

    public void Dispose()
    {
        DungeonPassAPI.IsTabShown = false;
        _game.Dispose();
    }

    /// <summary>Lets days pass without frames, as when the computer sleeps.</summary>
    void Sleep(double days)
    {
        _game.Game.Stage.UtcNow += TimeSpan.FromDays(days);
        _game.Game.Stage.Run(.1);
        TimerUtility.ON_RESUME.Raise(days * TimerUtility.SECOND_PER_DAY);
        _game.Game.Stage.Run(2);
    }

    [Fact]
    public void The_weekly_pass_pays_each_reached_reward_once()
    {
        int diamonds = Owned(CurrencyType.Diamonds);
        DataAPIController.AddDailyPointClaim(120);
        Assert.True(WeeklyPassAPI.OnClaimReward(0, true));
        Assert.All(new[] { 0, 2, 10, -1 }, row => Assert.False(WeeklyPassAPI.OnClaimReward(row, true)));
        Assert.Equal((true, 0), WeeklyPassAPI.GetLowestRewardIndex());

        Assert.True(WeeklyPassAPI.OnClaimAllReward(out var normal, out var premium, out int next));
        Assert.Equal(("0 1", "1", 2), (string.Join(' ', normal), string.Join(' ', premium), next));
        Assert.False(WeeklyPassAPI.OnClaimAllReward(out _, out _, out next));
        Assert.Equal((2, (false, 2)), (next, WeeklyPassAPI.GetLowestRewardIndex()));
        Assert.Equal((30, diamonds + 30), (Owned(CurrencyType.Mileage), Owned(CurrencyType.Diamonds)));
    }

    [Theory]
    [InlineData("asleep", 15, 14)]
    [InlineData("closed", 40, 35)]
    [InlineData("in a lost battle", 7, 7)]
    public void The_end_of_a_week_pays_what_was_reached_and_keeps_the_grid(string how, int days, int newStart)
    {
        var start = DataAPIController.GetData<DateTime>(DataPath.WEEKLY_PASS_START_TIME);
        DataAPIController.AddDailyPointClaim(130);
        WeeklyPassAPI.OnClaimReward(0, false);
        if (how == "asleep") Sleep(days);
        else if (how == "in a lost battle") QuestGame.Battle(isWon: false, () => Sleep(days));
        else
        {
            _game.Game.Stage.Run(3);
            DataAPIController.FinalizeDataAPI();
            _game.Game.Stage.UtcNow += TimeSpan.FromDays(days);
            _game.Game.Stage.Run(.1);
            _game.Game.Crash();
        }
        _game.Game.Stage.Run(2);

        Assert.Equal((30, 0, false), (Owned(CurrencyType.Mileage), WeeklyPassAPI.Track.Level, WeeklyPassAPI.Track.IsClaimed(0, false)));
        Assert.Equal(start.AddDays(newStart), DataAPIController.GetData<DateTime>(DataPath.WEEKLY_PASS_START_TIME));
        DataAPIController.AddDailyPointClaim(130);
        Sleep(7);
        Sleep(7);
        // The game is closed before the player has seen them.
        _game.Game.Stage.Run(3);
        _game.Game.Crash();
        Assert.Equal(15 + 30, WeeklyPassAPI.TakePendingReward().Items.Where(item => item is { itemType: ItemType.Currency, id: (int)CurrencyType.Mileage })
            .Sum(item => item.amount));
        Assert.False(WeeklyPassAPI.TakePendingReward().IsAny);
    }

    [Fact]
    public void A_clock_that_is_set_back_opens_nothing_again()
    {
        Hub.Load();
        Hub.ClaimAllDailyQuestReward();
        DataAPIController.AddDailyPointClaim(35);
        WeeklyPassAPI.OnClaimAllReward(out _, out _, out _);
        Sleep(-10);
        Sleep(10);
        Assert.Equal((60, false, false), (WeeklyPassAPI.Track.Level, WeeklyPassAPI.Track.HasClaimable, Hub.HasAnyDailyQuestClaimable()));
    }

    [Fact]
    public void Dungeon_quests_pay_at_every_report_the_first_clear_once_a_day_and_nothing_in_a_lost_battle()
    {
        Hub.Load();
        QuestGame.Battle(isWon: false, Clear);
        Assert.Equal(0, DungeonPassAPI.Track.Level);
        Hub.Add(TaskType.OpenDungeon, 1, true, 1);
        for (int room = 0; room < 3; room++) Hub.TriggerNonDC(TaskType.PassStageInDungeon, 1);
        Clear();
        Assert.Equal(2 + 3 + 40, DungeonPassAPI.Track.Level);

        _game.Game.Stage.Run(3);
        _game.Game.Crash();
        Hub.Load();
        Clear();
        Assert.Equal(60, DungeonPassAPI.Track.Level);
        Sleep(1);
        Clear();
        Assert.Equal(100, DungeonPassAPI.Track.Level);
        Assert.Equal((true, 5), DungeonPassAPI.TryClaimAllReward());
        Assert.Equal((false, -1), DungeonPassAPI.TryClaimAllReward());
        Assert.Equal((500, true, false), (Owned(CurrencyType.CardSpirit), DungeonPassAPI.IsRewardClaim(true, 5), DungeonPassAPI.IsRewardClaim(true, 6)));

        static void Clear() => Hub.Add(TaskType.ClearDungeon, 1, true);
    }

    [Fact]
    public void A_dungeon_period_waits_for_its_tab_and_then_pays_the_rest()
    {
        DungeonPassAPI.AddPoint(40);
        Assert.True(DungeonPassAPI.TryClaimReward(0, false));
        Sleep(9);
        Assert.Equal((40, 100), (DungeonPassAPI.Track.Level, Owned(CurrencyType.CardSpirit)));
        DungeonPassAPI.IsTabShown = true;
        _game.Game.Stage.Run(2);
        Assert.Equal((0, 200, false), (DungeonPassAPI.Track.Level, Owned(CurrencyType.CardSpirit), DungeonPassAPI.IsRewardClaim(false, 1)));
        Assert.Equal(TimerUtility.SECOND_PER_WEEK, DungeonPassAPI.SecondsLeft, tolerance: 3);
    }

    [Fact]
    public void Keys_that_have_regrown_during_a_pause_are_not_lost_to_those_of_the_dungeon_pass()
    {
        int limit = DungeonGenerateKeyAPI.MaxKey;
        DataInventoryAPI.AddDungeonKey(DungeonGenerateKeyAPI.CURRENT_KEY_ID, limit - 1);
        DungeonPassAPI.AddPoint(100);
        DungeonPassAPI.IsTabShown = true;
        Sleep(8);
        Assert.Equal(limit + 1, DataAPIController.GetData<int>(DataPath.DUNGEON_KEY_DATA, DungeonGenerateKeyAPI.CURRENT_KEY_ID));
    }

    [Fact]
    public void The_endless_passes_follow_the_highest_stage_once_the_mode_is_open()
    {
        var (first, second) = (EndlessPassAPI.All[0], EndlessPassAPI.All[1]);
        DataAPIController.SetData(60, DataPath.PLAYER_HIGHEST_ENDLESS_SCORE);
        Assert.Equal((-1, -1, -1), first.GetLowestRewardIndex());
        DataAPIController.SetData(true, DataPath.IS_UNLOCKED_ENDLESS_MODE);
        Assert.Equal((true, false), (first.HasClaimable, second.HasClaimable));
        Assert.Equal((true, false, false), (first.TryClaimReward(2, true), first.TryClaimReward(2, true), first.TryClaimReward(3, true)));
        Assert.Equal((true, false), (first.IsRewardClaimed(true, 3), second.IsRewardClaimed(true, 3)));
        Assert.Equal((true, 3), first.TryClaimAllReward());
        Assert.Equal((false, -1), first.TryClaimAllReward());
        Assert.Equal((5, 60), (Owned(CurrencyType.PremiumSummonTicket), Owned(CurrencyType.Mileage)));
    }

    [Fact]
    public void A_growth_fund_follows_the_best_hero_of_its_own_tier()
    {
        var (rare, legendary) = (GrowthFundAPI.All[0], GrowthFundAPI.All[2]);
        Assert.Equal((-1, (-1, false)), (legendary.GetCurrentLevel(), legendary.GetLowestAvailableReward()));
        DataInventoryAPI.CheckHighestLevelByTier(17, 9, CharacterTier.Rare);
        Assert.Equal((8, (0, true)), (rare.GetCurrentLevel(), rare.GetLowestAvailableReward()));
        Assert.Equal((false, true, false), (legendary.TryClaimAllReward(), rare.TryClaimAllReward(), rare.TryClaimReward(2, false)));
        Assert.Equal(((1, false), true, 60), (rare.GetLowestAvailableReward(), rare.IsRewardClaim(false, 1), Owned(CurrencyType.Mileage)));
    }

    [Fact]
    public void A_save_from_before_the_tables_gets_its_quests_and_keeps_its_points_and_claims()
    {
        var save = (PlayerData)DataAPIController.DataClone;
        var midnight = Clock.UtcNow.Date.AddDays(1);
        save.dataDailyQuest = new() { dataDailyQuestReward = { nextResetTime = midnight } };
        (save.dungeonPassData.questsData, save.dungeonPassData.rewardsData.currentLevel) = (new(), 7);
        save.mainQuestData = MainQuestAPI.CreateNewMainQuest(ConfigController.ConfigMainQuest, [1, 2, 3, 4, 5, 8, 7, 6]);
        Array.Fill(save.mainQuestData.questClaimed, true, 0, 6);
        DataAPIController.SetDataFromServer(Newtonsoft.Json.JsonConvert.SerializeObject(save));
        _game.Game.Start();
        Hub.Load();

        Assert.Equal((6, midnight), (Hub.DailyQuests.Count, Hub.GetNextResetTime()));
        Hub.Add(TaskType.OpenDungeon, 1, true, 1);
        Assert.Equal(9, DungeonPassAPI.Track.Level);

        // The quest of the last map was already claimed at its old position, so the sequence skips it.
        Hub.Add(TaskType.MaxChallengeLevelClear, 1, true);
        Hub.Add(TaskType.BuyArcanumItem, 3, true);
        Hub.Add(TaskType.SummonCicleTime, 10, true);
        Hub.Trigger(TaskType.CharacterLevelAmount, true, 6);
        List<int> claimed = [];
        while (MainQuestAPI.GetCurrentQuest() is { } quest && MainQuestAPI.TryClaimReward(quest.Index, out _)) claimed.Add(quest.Data.id);
        Assert.Equal([10, 6, 7], claimed);
        Assert.Equal(11, MainQuestAPI.GetCurrentQuest()!.Data.id);
    }
}
