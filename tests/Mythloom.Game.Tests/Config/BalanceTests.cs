using Mythloom.Game.Config;

namespace Mythloom.Tests.Config;

/// <summary>Prices, levels and other values that are calculated from the tables of settings and passes.</summary>
public class BalanceTests
{
    static readonly ConfigGame Game = new()
    {
        heroEnhancementLevelRequiredToUnlockClass = [1, 6, 11],
        maxEnchanceLevel = [2, 4, 9],
        heroshardConvert = [10, 15, 20],
        shardRequiredToEnhance = [10, 15, 20, 30],
        shardToUnlockCharacter = 30,
        skillPointLevel = [5, 10, 15],
        skipStageFeeData = new(CurrencyType.Coin, 10, [5, 1, 0]),
        shardGachaBytier = [0, 4, 6],
    };

    [Fact]
    public void Removing_cards_gets_half_as_dear_again_each_time() =>
        Assert.Equal([10, 15, 22, 33, 50, 75, 113], Enumerable.Range(0, 7).Select(removed => GameConfig.GetRemoveCardCost(removed).amount));

    [Fact]
    public void Heroes_grow_by_shards_up_to_the_limit_of_their_tier()
    {
        Assert.Equal([30, 10, 30, int.MaxValue], new[] { 0, 1, 4, 5 }.Select(Game.GetShardRequiredToEnhance));
        Assert.Equal([3, 5, 10, 10], new[] { 1, 2, 3, 5 }.Select(Game.GetMaxEnhanceLevel));
        Assert.Equal([10 + 15, 10 + 15, 0], new[] { 0, 1, 3 }.Select(level => Game.GetShardRequiredToMaxEnhance(level, 1)));
        Assert.Equal([10, 20], new[] { 1, 5 }.Select(Game.GetHeroShardConvert));
        Assert.Equal((true, false, true), (Game.IsUnlockClass(6, 2), Game.IsUnlockClass(10, 5), Game.IsUnlockClass(11, 5)));
        Assert.Equal([0, 1, 1, 2, 3, 4, 4], new[] { 0, 1, 4, 5, 10, 15, 99 }.Select(Game.GetSkillPointByLevel));
    }

    [Fact]
    public void Skipping_a_stage_gets_dearer_ever_more_slowly_and_rare_heroes_give_more_shards()
    {
        GameConfig settings = new();
        settings.Init(Game);
        Assert.Equal([Item.Currency(CurrencyType.Coin, 15), Item.Currency(CurrencyType.Coin, 20), Item.Currency(CurrencyType.Coin, 25)],
            new[] { 1, 8, 27 }.Select(settings.GetSkipStageCost));
        Assert.Equal((4, 6), (settings.GetShardGachaByTier(1), settings.GetShardGachaByTier(5)));
    }

    [Fact]
    public void Weights_and_costs_are_rounded_for_the_house_and_paid_in_kind()
    {
        Assert.Equal(5, GameConfig.GetCharacterWeight([3, 0.5f], 4));
        Assert.Equal([-1, -5, -5, -1],
            new[] { CardCostType.Mana, CardCostType.HP, CardCostType.Posion, CardCostType.Block }.Select(cost => CombatConfig.ConvertCost(cost, -1)));
    }

    [Fact]
    public void A_pass_marker_moves_between_its_marks_and_makes_room_for_each_loop()
    {
        var pass = TableFiles.Read<ConfigEndlessPass>("id,level\n1,1\n2,30\n3,61\n4,90\n5,121");
        Assert.Equal(4, pass.GetCurrentMilestone(70, out float onTheWay));
        Assert.Equal(1 - 20 / 29f, onTheWay, 5);
        Assert.Equal(6, pass.GetCurrentMilestone(500, out float atTheEnd));
        Assert.Equal(0, atTheEnd);
        Assert.Equal([0, 0, 1, 2, 4], new[] { 0, 29, 30, 61, 121 }.Select(pass.GetCurrentIndex));
    }

    [Fact]
    public void Bands_of_levels_floors_and_stages_begin_and_end_where_they_say()
    {
        var levels = TableFiles.Read<ConfigBattlePassReward>("id,exp\n1,0\n2,100\n3,250");
        Assert.Equal([1, 2, 3, 6], new[] { 99, 100, 260, 400 }.Select(exp => levels.GetLevel(exp, 50)));
        Assert.Equal(3, levels.GetLevel(400, 0));
        var floors = TableFiles.Read<ConfigCelestialQuarryData>("floor\n1\n5\n10");
        Assert.Equal([1, 5, 10, 10], new[] { 1, 3, 10, 12 }.Select(floor => floors.GetRecord(floor).floor));
        var rarities = TableFiles.Read<ConfigCardRewardRarityWeight>("id,stage,weights\n1,0,1~1\n2,10,1~1\n3,25,1~1");
        Assert.Equal([1, 1, 2, 2, 3], new[] { -5, 9, 10, 24, 99 }.Select(stage => rarities.GetRecordByStage(stage).id));
    }
}
