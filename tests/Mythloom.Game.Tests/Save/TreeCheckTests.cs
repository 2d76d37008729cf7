using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Save;

/// <summary>Saves of other builds, checked with three cards, five classes, four tiers of dungeons and two steps in each pass.</summary>
public sealed class TreeCheckTests : IDisposable
{
    readonly SavedGame _game = new(isStarted: false);
    readonly SmallTables _tables = new();
    readonly ConfigDungeonTier _tiers = ConfigController.DungeonConfig.Tier;

    public TreeCheckTests()
    {
        ConfigController.ConfigCustomDeck = new() { minCard = 3, maxDeck = 2 };
        ConfigController.ConfigCardData =
            SmallTables.Of<ConfigCardData, ConfigCardDataRecord>(new() { id = new(1, 0) }, new() { id = new(2, 0) }, new() { id = new(2, 1) });
        ConfigController.ConfigInitCardDeck = SmallTables.Of<ConfigInitCardDeck, ConfigInitCardDeckRecord>(
            [.. new[] { 101, 102, 103, 104, 105, 1012 }.Select(id => new ConfigInitCardDeckRecord { id = id })]);
        ConfigController.ConfigWeeklyPass = SmallTables.Of<ConfigEndlessPass, PassItemRecord>(new() { id = 1 }, new() { id = 2 });
        ConfigController.DungeonConfig.Tier = SmallTables.Of<ConfigDungeonTier, ConfigDungeonTierRecord>(new() { tier = 1 }, new() { tier = 4 });
    }

    public void Dispose()
    {
        ConfigController.DungeonConfig.Tier = _tiers;
        _tables.Dispose();
        _game.Dispose();
    }

    [Fact]
    public void An_older_save_gets_what_it_lacks()
    {
        var tree = Check(new()
        {
            endlessInfoData = new() { highestStage = 130 },
            dataDailyQuest = new() { dataDailyQuestReward = new() { currentPoint = 20, nextResetTime = DateTime.MaxValue } }
        });
        Assert.Equal(2, tree.weeklyPassData!.normalRewardClaimed.Length);
        Assert.Equal(20, tree.weeklyPassData.currentPoint);
        Assert.Equal(2, tree.customDeckDatas!.Length);
        Assert.Equal(1, tree.endlessPassReward.version);
        Assert.Empty(tree.classRewardClaimed!);
        Assert.NotNull(tree.growthFundPassData5);
    }

    [Theory]
    [InlineData(59, 2)]
    [InlineData(119, 2)]
    [InlineData(120, 3)]
    [InlineData(480, 8)]
    [InlineData(10000, 8)]
    public void Places_for_expeditions_follow_the_stage_reached(int stage, int slots) =>
        Assert.Equal(slots, Check(new() { endlessInfoData = new() { highestStage = stage } }).autoModeData!.currentAvailableSlot);

    [Theory]
    [InlineData(int.MaxValue, int.MaxValue, 3, 9)]
    [InlineData(-1, -1, 3, 0)]
    [InlineData(8, 4, 8, 4)]
    public void An_impossible_number_of_places_is_counted_anew(int saved, int savedBonus, int slots, int bonus)
    {
        AutoModeData expeditions = new() { currentAvailableSlot = saved, bonusSlot = savedBonus };
        Check(new() { endlessInfoData = new() { highestStage = 120 }, autoModeData = expeditions });
        Assert.Equal((slots, bonus), (expeditions.currentAvailableSlot, expeditions.bonusSlot));
    }

    [Fact]
    public void What_has_an_entry_per_row_is_fitted_to_its_table()
    {
        DungeonModeRun dungeon = new() { isCleared = true, mapConfigData = { mapId = 1, tier = 1 } };
        var tree = Check(new()
        {
            weeklyPassData = new() { normalRewardClaimed = [true], premiumRewardClaimed = [false, true, true] },
            dungeonModeData = new() { highestUnlockedTier = 9, runs = [dungeon, null, null, new()] },
            customDeckDatas = [null, null, new() { id = 2 }],
        });
        Assert.Equal([true, false], tree.weeklyPassData!.normalRewardClaimed);
        Assert.Equal([false, true], tree.weeklyPassData.premiumRewardClaimed);
        Assert.Equal((5, 3, true), (tree.dungeonModeData!.highestUnlockedTier, tree.dungeonModeData.runs.Length, tree.dungeonModeData.runs[0]!.isCleared));
        Assert.Equal(2, tree.customDeckDatas![2]!.id);
    }

    [Fact]
    public void Decks_keep_only_cards_that_exist_and_are_owned()
    {
        var tree = new PlayerData { customDeckDatas = [new() { cards = { ["1_0"] = 2, ["2_5"] = 2, ["2_0"] = 1, ["9_0"] = 3 } }, null] };
        foreach (string card in new[] { "1_0", "2_0", "9_0" }) tree.playerInventory.cardCollectionData[card] = 5;
        var deck = Check(tree).customDeckDatas![0]!;
        Assert.Equal(["1_0", "2_0"], deck.cards.Keys);
        Assert.False(deck.isErrored);

        tree.playerInventory.cardCollectionData.Remove("2_0");
        Assert.True(Check(tree).customDeckDatas![0]!.isErrored);
    }

    [Fact]
    public void Rewards_of_classes_are_neither_lost_nor_given_twice()
    {
        Assert.Equal([101, 102, 104], Check(new() { notUnlockedClass = [103, 105] }).classRewardClaimed);
        Assert.Empty(Check(new()).classRewardClaimed!);
        var collector = new PlayerData();
        collector.playerInventory.cardCollectionData["1_0"] = 1;
        Assert.Equal([101, 102, 103, 104, 105], Check(collector).classRewardClaimed);
    }

    [Fact]
    public void A_new_pass_forgets_what_was_claimed_from_the_old_one()
    {
        var tree = new PlayerData { endlessPassReward2 = { version = 1 } };
        tree.endlessPassReward.dicRarityRecived["K_1"] = tree.endlessPassReward2.dicRarityRecived["K_1"] = RewardItemStatus.CLAIMED;
        Check(tree);
        Assert.Equal((0, 1), (tree.endlessPassReward.dicRarityRecived.Count, tree.endlessPassReward2.dicRarityRecived.Count));
    }

    /// <summary>Checks the save twice, because this happens at every start.</summary>
    static PlayerData Check(PlayerData tree)
    {
        tree.CheckData();
        tree.CheckData();
        return tree;
    }
}
