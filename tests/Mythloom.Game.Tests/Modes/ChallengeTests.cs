using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Challenges;
using static Mythloom.Tests.Save.Purse;

namespace Mythloom.Tests.Modes;

public sealed class ChallengeTests : IDisposable
{
    const int Swallow = 101, Bull = 201, Atalanta = 17, Mulan = 25;

    readonly PuzzlePlayer _player = new();

    public static TheoryData<int> Levels => [.. PuzzleSolutions.ByLevel.Keys];

    public static TheoryData<int> FirstLevels => [.. PuzzleSolutions.ByLevel.Keys.Where(id => id % 10 == 1)];

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Every_class_has_three_levels_with_a_solution_a_name_and_a_hint()
    {
        var sets = ConfigController.ConfigChallangeMode.Records;
        Assert.Equal(ConfigController.ConfigInitCardDeck.Records.Select(row => row.id).Where(id => id < 1000).Order(), sets.Select(set => set.unlockClass));
        Assert.All(sets, set => Assert.Equal([set.id, set.id, set.id], set.levels.Select(DataChallengeModeAPI.ChallengeOfLevel)));
        Assert.Equal(PuzzleSolutions.ByLevel.Keys, sets.SelectMany(set => set.levels));
        string[] keys = [.. PuzzleSolutions.ByLevel.Keys.SelectMany(id => new[] { $"challenge_level_{id}_name", $"challenge_level_{id}_hint" })];
        Assert.All(keys, key => Assert.DoesNotContain(key, Texts.CampaignMode(key)));
    }

    [Theory, MemberData(nameof(Levels))]
    public void A_level_is_won_by_its_solution_whatever_the_seed_and_lost_from_left_to_right(int id)
    {
        Assert.InRange(PuzzleGoal.CardsIn(PuzzleSolutions.ByLevel[id]), 1, PuzzleGoal.MostCards);
        HashSet<PuzzleSearch.Outcome> outcomes = [];
        for (int seed = 1; seed <= 4; seed++)
        {
            Win(id, seed);
            outcomes.Add(PuzzleSearch.OutcomeOf(_player));
        }
        Assert.Single(outcomes);
        _player.Begin(PuzzlePlayer.Level(id));
        _player.PlayFromLeftToRight();
        Assert.False(_player.IsWon);
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void The_first_turn_keeps_the_levels_hand_later_turns_draw_its_queue_and_the_limit_ends_the_battle()
    {
        var level = PuzzlePlayer.Level(20102);
        _player.Begin(level);
        var mode = _player.Mode;
        Assert.Equal(level.initHand.Select(card => card.x), _player.Hand.Select(card => card.id.x));
        Assert.Contains("1/3", mode.Mission.Text);
        _player.Play("end");
        Assert.Equal(level.initHand.Concat(level.drawQueue.Take(level.initDraw)).Select(card => card.x), _player.Hand.Select(card => card.id.x));
        Assert.Contains("2/3", mode.Mission.Text);
        _player.Play("end");
        Assert.False(_player.IsWon);
        Assert.Equal([ChallengeLevelState.Unlocked, ChallengeLevelState.Locked, ChallengeLevelState.Locked], States(Bull));
        Assert.False(DataAPIController.IsUsingTemporaryData);
    }

    [Fact]
    public void The_first_clear_is_paid_and_counted_once_even_with_an_older_copy_of_the_progress()
    {
        var (older, diamonds) = (DataChallengeModeAPI.GetChallenge(Swallow), Owned(CurrencyType.Diamonds));
        for (int i = 0; i < 2; i++)
        {
            _player.Begin(PuzzlePlayer.Level(10101), challenge: older!.Clone());
            _player.Play(PuzzleSolutions.ByLevel[10101]);
            Assert.Equal(diamonds + 30, Owned(CurrencyType.Diamonds));
        }
        Assert.Equal([ChallengeLevelState.Finished, ChallengeLevelState.Unlocked, ChallengeLevelState.Locked], States(Swallow));
        Assert.Equal((2, 1, 1), (Clears(Swallow, 1), Clears(-1, 1), MostCleared));
        Win(20101);
        Assert.Equal((1, 2, 1), (Clears(Bull, 1), Clears(-1, 1), MostCleared));
    }

    [Fact]
    public void A_level_that_is_left_as_its_last_enemy_falls_is_solved_and_says_so()
    {
        _player.Begin(PuzzlePlayer.Level(10101));
        _player.Battle.ForcePhaseEnded(_player.Battle.playerUnit);
        _player.Mode.OnReturnToMain();
        Assert.Equal((ChallengeLevelState.Finished, 1), (States(Swallow)[0], Clears(Swallow, 1)));
        Assert.Equal(GameMode.Challenge, GameManager.CurrentGameMode);
    }

    [Theory]
    [InlineData(null, ChallengeLevelState.RequireClassUnlock)]
    [InlineData(2012, ChallengeLevelState.RequireClassUnlock)]
    [InlineData(1012, ChallengeLevelState.Unlocked)]
    [InlineData(1013, ChallengeLevelState.Unlocked)]
    public void The_third_level_waits_for_the_second_level_of_its_class(int? owned, ChallengeLevelState third)
    {
        if (owned is { } id) DataAPIController.GetRefData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, Atalanta).listUnlockedClasses.Add(id);
        Win(10101);
        for (int i = 0; i < 2; i++)
        {
            Win(10102);
            Assert.Equal((third, third), (States(Swallow)[2], _player.Result!.NextState));
        }
    }

    [Fact]
    public void A_level_won_out_of_order_stays_finished_and_the_last_pays_the_patrons_shards()
    {
        Win(10103);
        Assert.False(_player.Result!.HasNext);
        Win(10102);
        Win(10103);
        Assert.Equal(ChallengeLevelState.Finished, States(Swallow)[2]);
        Assert.Equal((30, 3), (Item.GetItemAmount(Item.Shard(Mulan, 0)), MostCleared));
    }

    [Fact]
    public void A_clear_completes_the_main_quest_that_asks_for_it()
    {
        const int clearAChallenge = 10;
        DataAPIController.SetData(MainQuestAPI.CreateNewMainQuest(ConfigController.ConfigMainQuest, [clearAChallenge]), nameof(PlayerData.mainQuestData));
        MainQuestAPI.Initialize();
        Assert.False(MainQuestAPI.TryClaimReward(0, out _));
        Win(10101);
        Assert.True(MainQuestAPI.TryClaimReward(0, out _));
    }

    [Fact]
    public void Missing_quest_counters_start_from_the_saved_progress()
    {
        Win(10101);
        Win(10102);
        Win(20101);
        DataAPIController.SetData(new Dictionary<string, int>(), DataPath.PLAYER_DATA_COLLECTION);
        Assert.Equal(2, MostCleared);
        Assert.Equal(2, Clears(-1, 1));
        Assert.Equal(1, Clears(Swallow, 2));
        Assert.Equal(0, Clears(Bull, 2));
        Assert.Equal(0, Clears(999, 1));
    }

    [Theory, MemberData(nameof(FirstLevels))]
    [InlineData(30402)] // the hero has to survive
    public void A_level_asks_for_a_thought_and_forgives_a_rounding(int id)
    {
        var level = PuzzlePlayer.Level(id);
        var prospect = new PuzzleSearch(_player, level).Run();
        Assert.InRange(prospect.Chance, .001, PuzzleGoal.ChanceOf(id));
        Assert.Equal((0, 0), (prospect.BestCard, PuzzleGoal.NearMisses(_player, level, prospect)));
    }

    [Fact]
    public void The_search_finds_the_few_winning_lines_of_a_level_and_the_chance_to_win_it()
    {
        var prospect = new PuzzleSearch(_player, PuzzlePlayer.Level(30301)).Run();
        Assert.Equal(new(1, "5400 3038 3035"), Assert.Single(prospect.Ends, end => end.Key.IsWon).Value);
        // The right one of four cards, then of three, then of two.
        Assert.Equal(1 / 24d, prospect.Chance, 1e-9);
    }

    static int MostCleared => QuestUltility.GetOrCreateCacheDataCollection(TaskType.MaxChallengeLevelClear, []);

    static int Clears(int challenge, int level) => QuestUltility.GetOrCreateCacheDataCollection(TaskType.ChallengeLevelClearTime, [challenge, level]);

    static List<ChallengeLevelState> States(int challenge) =>
        DataChallengeModeAPI.GetChallenge(challenge)!.challengeLevelDatas.ConvertAll(level => level.state);

    void Win(int id, int seed = 1)
    {
        _player.Begin(PuzzlePlayer.Level(id), seed);
        _player.Play(PuzzleSolutions.ByLevel[id]);
        Assert.True(_player.IsWon);
    }
}
