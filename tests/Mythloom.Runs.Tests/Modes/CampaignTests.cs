using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Combat;
using Mythloom.Tests.Run;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Modes;

public sealed class CampaignTests : IDisposable
{
    /// <summary>Can be increased to search for rare faults.</summary>
    static readonly int Rounds = int.Parse(Environment.GetEnvironmentVariable("MYTHLOOM_RUNS") ?? "3");

    public void Dispose() => DialogueUIController.instance = IDialogueUI.Unseen;

    /// <summary>A merchant with nothing but cards stands on its third stage.</summary>
    [Fact]
    public void One_battle_of_the_third_map_pays_for_a_card()
    {
        using Traveller player = new();
        player.Begin(map: 3, hero: 17);
        while (player.Mode.CurrentStage == 1) player.Step();
        int coins = 0, cheapest = 0;
        player.Shopping = shop =>
        {
            coins = DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Coin);
            cheapest = shop.Offer.lsCard.Min(shop.PriceOf);
        };
        player.Meet(StageEventType.MerchantCardOnly);
        player.WaitForPlayer();
        Assert.InRange(cheapest, 1, coins);
    }

    [Fact]
    public void Giving_up_while_the_last_boss_is_falling_wins_the_run_and_counts_the_boss()
    {
        using Traveller player = new() { Pace = .1f };
        player.Begin(map: 3, hero: 17);
        while (player.Mode.CurrentStage < player.Mode.GoalStage) player.Step();
        float won = QuestnAchievementController.instance.GetValue("wb_");
        player.IsAsked = static () => CombatController.instance.IsExecutionStopped();
        while (!player.IsAsked()) player.Step();
        player.Mode.OnAbandon();
        player.Run(2);
        Assert.Equal((true, 1, won + 1), (player.Result!.Value.IsWon, player.Results, QuestnAchievementController.instance.GetValue("wb_")));
        Assert.Empty(player.Errors);
    }

    [Theory]
    [InlineData("treasure")]
    [InlineData("way out")]
    public void A_run_that_is_given_up_after_its_last_boss_fell_is_won(string moment)
    {
        using Traveller player = new() { Pace = .1f };
        player.Begin(map: 3, hero: 17);
        while (player.Mode.CurrentStage < player.Mode.GoalStage) player.Step();
        WaitingChest chest = new();
        IRunView.Current = chest;
        player.IsAsked = () => chest.IsShown;
        while (!chest.IsShown) player.Step();
        if (moment == "way out") chest.Leave();
        else
        {
            chest.IsShown = false;
            player.Leave();
            Assert.True(DataCampaignModeAPI.IsRunWon);
            player.Return();
        }
        Assert.Equal(moment == "way out" ? "abaddon_des" : "abaddon_reward_des", player.Mode.KeyAbaddonQuestion);

        player.Mode.OnAbandon();
        player.Run(2);

        Assert.Equal((3, true, 1), (player.Result!.Value.Map, player.Result.Value.IsWon, player.Results));
        // The last quest asks for the last stage.
        Assert.Equal((MapState.Finshed, true), (MapOf(3).state, MapOf(3).questCompleted[^1]));
        Assert.Empty(player.Errors);
    }

    [Theory]
    [InlineData(17)]
    [InlineData(18)]
    [InlineData(19)]
    public void A_hero_wins_the_first_map_and_everything_is_paid_once(int hero)
    {
        using Traveller player = new();
        DataAPIController.SetData(TutorialDataState.Locked, DataPath.DATA_FINISH_TUTORIAL, DataTutorials.KEY_ENHANCE_TUT);
        var first = Play();
        Assert.Equal((1, true, 1), (player.Result!.Value.Map, player.Result.Value.IsWon, player.Results));
        Assert.Equal((MapState.Finshed, MapState.Unlocked), (MapOf(1).state, MapOf(2).state));
        Assert.Equal(TutorialDataState.Unlocked, DataAPIController.GetData<TutorialDataState>(DataPath.DATA_FINISH_TUTORIAL, DataTutorials.KEY_ENHANCE_TUT));
        Assert.Equal(1, QuestnAchievementController.instance.GetValue("wg_"));

        // Whoever wins has the points of every stage, and each reward is given only once.
        var second = Play();
        Assert.Equal((MapState.Finshed, 2), (MapOf(1).state, player.Results));
        int shards = ConfigController.ConfigCampaignMap.Records[0].listReward.SelectMany(static mark => mark.rewards).Where(IsForAtalanta)
            .Sum(item => item.amount);
        Assert.Equal(shards, first.Concat(second).Where(IsForAtalanta).Sum(item => item.amount));
        Assert.Empty(player.Errors);

        List<Item> Play()
        {
            player.Shown.Clear();
            var (gold, gems) = (Money(CurrencyType.Gold), Money(CurrencyType.Diamonds));
            player.Begin(map: 1, hero);
            player.PlayToTheEnd();
            Assert.Equal((gold + Paid(CurrencyType.Gold), gems + Paid(CurrencyType.Diamonds)), (Money(CurrencyType.Gold), Money(CurrencyType.Diamonds)));
            Assert.False(DataAPIController.IsHasData<CurrentCampaignData>(DataPath.CURRENT_CAMPAIGN_DATA));
            return [.. player.Shown];
        }

        static bool IsForAtalanta(Item item) => item is { itemType: ItemType.Shard, id: 17 };

        int Paid(CurrencyType type) => player.Shown.Where(item => item.itemType == ItemType.Currency && item.id == (int)type).Sum(item => item.amount);
    }

    [Fact]
    public void Every_chest_of_a_map_holds_cards_even_the_last()
    {
        using Traveller player = new();
        OpenedChests chests = new();
        IRunView.Current = chests;
        player.Begin(map: 1, hero: 17);
        player.PlayToTheEnd();
        Assert.True(player.Result!.Value.IsWon);
        Assert.All(chests.Contents, chest => Assert.Contains(TreasureType.Card, chest));
    }

    [Fact]
    public void What_a_map_inserts_comes_unchanged_and_the_rest_of_the_offer_by_weight_alone()
    {
        using SmallTables tables = new();
        using Traveller player = new();
        OfferOnFirstMap([new(1, [new(StageEventType.CleansingFountain, 0)])], new(StageEventType.Treasure, 1, 1, 1), new(StageEventType.DeathDoor, 999, 1, 1));
        player.Begin(map: 1, hero: 17);
        while (player.Offer.Count == 0) player.Step();
        // The hero has no curse to wash off, but only death's door needs one.
        Assert.Equal([StageEventType.CleansingFountain, StageEventType.Treasure, StageEventType.Treasure], player.Offer.Select(offer => offer.stageEventType));
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void Whoever_wins_the_second_map_opens_the_shop_of_Anansi()
    {
        using Traveller player = new();
        player.Begin(map: 2, hero: 17);
        EndlessItinerary.MakeMighty();
        player.PlayToTheEnd();
        Assert.Equal((true, true), (player.Result!.Value.IsWon, FeatureUnlockAPI.IS_UNLOCK_MERCHANT));
    }

    [Fact]
    public void A_lost_run_pays_only_for_the_quests_that_were_done()
    {
        using Traveller player = new();
        DataAPIController.SetData(TutorialDataState.Locked, DataPath.DATA_FINISH_TUTORIAL, DataTutorials.KEY_ENHANCE_TUT);
        int gold = Money(CurrencyType.Gold);
        player.Begin(map: 1, hero: 17, health: 1);
        player.PlayToTheEnd();
        Assert.Equal((1, false, 0), player.Result!.Value);
        Assert.Equal((gold, 0), (Money(CurrencyType.Gold), player.Shown.Count));
        Assert.Equal(TutorialDataState.Locked, DataAPIController.GetData<TutorialDataState>(DataPath.DATA_FINISH_TUTORIAL, DataTutorials.KEY_ENHANCE_TUT));
        Assert.Equal((MapState.Unlocked, MapState.Locked), (MapOf(1).state, MapOf(2).state));
        Assert.Equal((GameState.Normal, false), (GameManager.GameState, DataAPIController.IsUsingTemporaryData));
        Assert.False(DataAPIController.IsHasData<CurrentCampaignData>(DataPath.CURRENT_CAMPAIGN_DATA));
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void Points_of_an_older_save_count_though_its_quests_have_lost_in_worth()
    {
        using Traveller player = new();
        var map = MapOf(1);
        map.progress = 1;
        DataAPIController.SetData(map, DataPath.CAMPAIGN_MAP_DATA, 1);
        player.Begin(map: 1, hero: 17, health: 1);
        player.PlayToTheEnd();
        Assert.Equal((1, false, ConfigController.ConfigCampaignMap.Records[0].HighestRequiredPoint), player.Result!.Value);
        Assert.Equal(1, MapOf(1).progress);
    }

    [Fact]
    public void Whoever_leaves_at_any_moment_loses_nothing_and_gets_nothing_twice()
    {
        for (int seed = 1; seed <= Rounds; seed++)
        {
            using SmallTables tables = new();
            using Traveller player = new() { Pace = .2f };
            OfferOnFirstMap([], new(StageEventType.Monster, 3, 1, 1), new(StageEventType.EliteMonster, 2, 1, 1));
            player.Begin(map: 1, hero: 17);
            int cards = Deck();
            SeededRandom chance = new(seed);
            while (player.Result is null)
            {
                player.Act();
                player.Run(chance.NextDouble() * .3);
                // Each stage is one battle, and each battle gives one card.
                if (player.Offer.Count > 0) Assert.Equal((player.Mode.CurrentStage - 1, cards + player.Mode.CurrentStage - 1), (Kills(), Deck()));
                if (player.Result is not null) break;
                int whim = chance.Next(0, 30);
                if (whim == 0) player.CrashAndReturn();
                if (whim == 1) player.LeaveAndReturn();
            }
            Assert.Equal((true, 1), (player.Result.Value.IsWon, player.Results));
            Assert.Empty(player.Errors);
        }

        static int Kills() =>
            DataAPIController.GetData<int>(DataPath.ADVENTURE_MONSTER_KILLED) + DataAPIController.GetData<int>(DataPath.ADVENTURE_ELITE_MONSTER_KILLED);

        static int Deck() => DataAPIController.GetData<List<CardInHandData>>(DataPath.LIST_DECK_DATA_CHARACTER).Count;
    }

    /// <summary>With so few runs, chance changes the result by some 5 %.</summary>
    [Fact]
    public void A_repeated_win_of_a_long_map_pays_as_much_for_each_stage_as_one_of_the_first_map()
    {
        const int runs = 8;
        const float leastShare = .88f;
        var (gold, diamonds) = PayForAStage(1);
        foreach (int map in (int[])[4, 5])
        {
            var pay = PayForAStage(map);
            Assert.InRange(pay.Gold, gold * leastShare, float.MaxValue);
            Assert.InRange(pay.Diamonds, diamonds * leastShare, float.MaxValue);
        }

        static (float Gold, float Diamonds) PayForAStage(int map)
        {
            SensibleMind mind = new();
            using Traveller player = new() { Mind = mind, Shopping = mind.Shop };
            DialogueUIController.instance = new SensibleMind.Talk();
            Arena.RestartChance(map);
            var data = MapOf(map);
            data.state = MapState.Finshed;
            Array.Fill(data.questCompleted, true);
            Array.Fill(data.rewardCompleted, true);
            DataAPIController.SetData(data, DataPath.CAMPAIGN_MAP_DATA, map);
            var (gold, diamonds) = (Money(CurrencyType.Gold), Money(CurrencyType.Diamonds));
            for (int run = 0; run < runs; run++)
            {
                player.Begin(map, hero: 17, health: 20_000);
                // At the first level, some elites would outlast even so much Health.
                DataAPIController.SetData(100f, DataPath.CHARACTER_SOUL_STAT, StatType.PhysicalPower);
                player.PlayToTheEnd();
                Assert.True(player.Result!.Value.IsWon);
            }
            Assert.Empty(player.Errors);
            float stages = runs * ConfigController.ConfigCampaignMap.GetRecordByKeySearch(map)!.mapDuration;
            return ((Money(CurrencyType.Gold) - gold) / stages, (Money(CurrencyType.Diamonds) - diamonds) / stages);
        }
    }

    [Fact]
    public void The_road_changes_from_run_to_run_and_a_choice_of_fights_is_one_of_enemies()
    {
        using Traveller player = new();
        Arena.RestartChance(1);
        HashSet<StageEventType> met = [];
        for (int run = 0; run < 6; run++)
        {
            player.Begin(map: 1, hero: 17);
            while (player.Offer.Count == 0 || player.Mode.CurrentStage <= 3)
            {
                if (player.Offer.Count == 0)
                {
                    player.Step();
                    continue;
                }
                Assert.Distinct(player.Offer.Select(offer => offer.specialID).Where(enemy => enemy > 0));
                if (player.Mode.CurrentStage == 2)
                {
                    // A beginner sees three different ways.
                    Assert.Distinct(player.Offer.Select(static offer => StageEventIconCollection.GetGroupType(offer.stageEventType, isShowVisualGroup: true)));
                    met.Add(player.Offer[2].stageEventType);
                }
                player.Pick(0);
                player.WaitForPlayer();
            }
            player.Leave();
        }
        Assert.True(met.Count > 1);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void The_fights_of_the_first_map_have_two_pieces_of_music_and_its_boss_a_third()
    {
        using Traveller player = new();
        player.Begin(map: 1, hero: 17);
        List<string?> heard = [];
        while (player.Result is null)
        {
            if (Traveller.IsFighting && AudioController.instance.Music?.Clip?.Name is var music && heard.LastOrDefault() != music) heard.Add(music);
            player.Act();
            player.Run(.1);
        }
        Assert.Equal(["battle", "noon_battle", "boss"], heard);
    }

    static void OfferOnFirstMap(List<InsertedStageEventData> inserted, params StageEventSourceData[] drawn)
    {
        ConfigController.ConfigInsertedStageEvent = SmallTables.Of<ConfigInsertedStageEvent, ConfigInsertedStageEventRecord>(
            new ConfigInsertedStageEventRecord { id = 1, data = inserted });
        ConfigController.ConfigStageEvent = SmallTables.Of<ConfigStageEvent, ConfigStageEventRecord>(
            new ConfigStageEventRecord { id = 1, stageEventPool = [new(1, 11)] });
        ConfigController.ConfigStageEventSource = SmallTables.Of<ConfigStageEventSource, ConfigStageEventSourceRecord>(
            new ConfigStageEventSourceRecord { id = 11, data = [.. drawn] });
    }

    static CampaignMapData MapOf(int map) => DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, map);

    static int Money(CurrencyType type) => DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, type);
}
