using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Tests.Combat;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Run;

public class RewardTests
{
    [Fact]
    public void Experience_follows_the_difference_of_levels()
    {
        using Journey run = new();
        ConfigController.ConfigEXPReward = SmallTables.Of<ConfigEXPReward, ConfigEXPRewardRecord>(
            new ConfigEXPRewardRecord { stageRange = 1, eliteMonsterEXPData = new() { init = 10 } });
        int[] heroLevels = [5, 6, 8, 9, 11, 12, 14, 15];
        Assert.Equal([14, 12, 12, 10, 10, 5, 5, 0], heroLevels.Select(level => EXPRewardManager.GetEXPReward(EnemyTier.EliteMonster, 10, level)));
    }

    [Fact]
    public void Battles_offer_different_cards_of_the_class_and_the_map()
    {
        using Journey run = new();
        RewardController rewards = new(cardPoolId: 1);
        var offered = Enumerable.Range(0, 40).Select(_ => rewards.GetCardRewards(EnemyTier.Boss)).ToList();
        Assert.All(offered, cards => Assert.Equal((2, 2), (cards.Count, cards.Distinct().Count())));
        var own = ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(101)!.initCardPool;
        var all = offered.SelectMany(cards => cards).ToHashSet();
        Assert.True(all.Overlaps(own) && all.Except(own).Any());
        Assert.Subset(own.Concat(ConfigController.ConfigCardReward.GetRecordByKeySearch(1)!.cardPool).ToHashSet(), all);
    }

    [Fact]
    public void Gems_are_drawn_from_the_whole_pool_and_a_fixed_battle_gives_the_one_that_it_names()
    {
        const int forCurses = 16;
        using Journey run = new();
        Assert.Empty(GemService.CardsFor([forCurses]));
        RewardController rewards = new();
        Assert.Contains(forCurses, Enumerable.Range(0, 600).Select(_ => rewards.GetAttachmentGemReward(EnemyTier.EliteMonster, 1).id));
        rewards.SetCombatReward(new ConfigFixedBattleEventRecord { monsterTier = EnemyTier.EliteMonster, gemReward = Item.Consumable(forCurses, 1) });
        Assert.Equal(forCurses, DataAPIController.GetData<CombatRewardData>(DataPath.COMBAT_REWARD).attachmentGem!.id);
    }

    [Theory]
    [InlineData(0, 0, new[] { 2 })]
    [InlineData(102, 0, new[] { 2, 3 })]
    [InlineData(102, 201, new[] { 3 })]
    public void More_classes_are_offered_more_cards(int second, int third, int[] sizes)
    {
        using Journey run = new();
        DataAPIController.SetData(new[] { 101, second, third }, DataPath.CURRENT_ADVENT_CLASS);
        RewardController rewards = new(cardPoolId: 1);
        Assert.Equal(sizes, Enumerable.Range(0, 40).Select(_ => rewards.GetCardRewards(EnemyTier.Monster).Count).Distinct().Order());
    }

    [Fact]
    public void The_bonus_of_an_endless_run_is_paid_in_diamonds_alone()
    {
        using Journey run = new();
        ConfigController.ConfigEndlessBonus = new() { percentBonusCurrency = .5f };
        List<CurrencyRewardData> rewards = [new(CurrencyType.Gold, 10, [0, 0, 0]), new(CurrencyType.Diamonds, 10, [0, 0, 0])];
        Assert.Equal([(CurrencyType.Gold, 10), (CurrencyType.Diamonds, 15)], new AutoModeCurrencyRewardManager(isBonus: true).GetReward(rewards, stage: 1));
    }

    [Fact]
    public void The_log_explains_each_part_of_a_battles_reward()
    {
        using Journey run = new();
        RewardController rewards = new(cardPoolId: 1);
        using LogLines log = new();
        rewards.RollCombatReward(EnemyTier.EliteMonster);
        var reward = DataAPIController.GetData<CombatRewardData>(DataPath.COMBAT_REWARD);
        string[] parts =
        [
            .. reward.rewardCurrency.Select(money => $"{money.Item2}"), .. reward.idCardReward.Select(card => $"card {card} "),
            reward.attachmentGem is { id: > 0 } gem ? $"gem {gem.id}" : "nothing",
        ];
        Assert.All(parts, part => Assert.Contains(log.Lines, line => line.Text.StartsWith("Reward: stage 1, EliteMonster") && line.Text.Contains($": {part}")));
    }

    [Fact]
    public void The_first_find_is_rare_and_basic_cards_are_neither_offered_nor_sold()
    {
        using Journey run = new();
        RewardController rewards = new(cardPoolId: 1);
        List<CardRarity> Rarities() =>
            [.. Enumerable.Range(0, 60).SelectMany(_ => rewards.GetCardRewards(EnemyTier.Monster)).Select(ConfigController.ConfigCardData.GetCardRarity)];
        Assert.DoesNotContain(CardRarity.Common, Rarities());
        DataAPIController.SetData(2, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        Assert.Contains(CardRarity.Common, Rarities());

        int[] basic = [1004, 1005, 1006];
        var found = Enumerable.Range(0, 60).SelectMany(_ => rewards.GetCardRewards(EnemyTier.Monster)).Concat(rewards.GetCardRewards(100))
            .Concat(rewards.GetCardRewardsByCardRarity(100, [CardRarity.Common]))
            .Concat(rewards.GetCardRewardsByCardCondition(100, static card => card.classId == 101));
        Assert.DoesNotContain(found, card => basic.Contains(card.x));
    }

    [Fact]
    public void What_a_choice_of_stages_promises_is_what_it_pays()
    {
        using Journey run = new();
        ConfigController.ConfigStageEventCurrencyReward = SmallTables.Of<ConfigStageEventCurrencyReward, ConfigStageEventCurrencyRewardRecord>(
            new ConfigStageEventCurrencyRewardRecord
            {
                rewardData = [new(CurrencyType.Gold, 10, [2, 1, 7], 0.5f), new(CurrencyType.Diamonds, 1, [0, 0, 0], 0.5f)],
            });
        RewardController rewards = new();
        var promised = Enumerable.Range(0, 20).Select(rewards.GetRewardStageEvent).ToList();
        Assert.Equal(promised, Enumerable.Range(0, 20).Select(rewards.GetRewardStageEvent));
        // 10 plus twice the cube root of 8.
        Assert.Contains(promised, reward => reward is [(CurrencyType.Gold, 14)]);
        Assert.Contains(promised, reward => reward.Count == 0);
    }

    /// <summary>The numbers of a passive, and the resulting rewards of battles against a monster, an elite and a boss.</summary>
    public static TheoryData<WorldEffectType, float[], int[]> Passives => new()
    {
        { WorldEffectType.InsertCombatReward, [1, 15, 2], [2, 2, 2] },
        { WorldEffectType.InsertCombatTierBaseReward, [1, 15, 1, 2, 3], [1, 2, 3] },
        { WorldEffectType.InsertCombatTierBaseWthCapRewardProvider, [1, 15, 1, 2, 3, 4, 4], [1, 2, 1] },
        { WorldEffectType.InsertCombatTierBaseReward, [1, 15, 1], [0, 0, 0] },
        { WorldEffectType.InsertCombatRewardByRate, [1, 1, 15, 2, 1], [2, 2, 2] },
    };

    [Theory]
    [MemberData(nameof(Passives))]
    public void Passives_leave_more_in_the_chest(WorldEffectType type, float[] numbers, int[] left)
    {
        using Journey run = new();
        Stage.Root.Add(new CombatController());
        ConfigController.ConfigCharacterPassive =
            SmallTables.Of<ConfigCharacterPassive, ConfigCharacterPassiveRecord>(new ConfigCharacterPassiveRecord
            {
                id = 1, type = [type], param = [new([.. numbers])],
            });
        run.World.SetIDCharacter(17);
        run.World.WorldCharacterPassiveManager!.AddPassive(1, EffectSource.FormEffect);
        run.World.WorldCharacterPassiveManager.AddPassive(1, EffectSource.AdditionalEffect);
        run.World.WorldCharacterPassiveManager.RemovePassive(1, EffectSource.FormEffect);
        Assert.Equal(left, new[] { EnemyTier.Monster, EnemyTier.EliteMonster, EnemyTier.Boss }.Select(Found));
        run.World.WorldCharacterPassiveManager.RemovePassive(1, EffectSource.AdditionalEffect);
        Assert.Equal(0, Found(EnemyTier.Boss));

        static int Found(EnemyTier tier)
        {
            DataAPIController.SetData(tier, DataPath.MONSTER_TIER);
            return OpenRewardData.TreasureFromCombatData(new()).Sum(reward => ((PlayerConsumableItem)reward.data).stack);
        }
    }

    [Fact]
    public void A_chest_is_emptied_one_by_one_and_then_the_run_goes_on()
    {
        using Journey run = new();
        RewardController.SetCombatReward([(CurrencyType.Gold, 30), (CurrencyType.Coin, 5)], [new(1001, 0), new(1002, 0)], Item.Consumable(3, 1), (101, 4),
            [Item.Consumable(UsableConsumableItemType.HealingSalve, 1)]);
        int ends = 0;
        TreasureContainer chest = new(() => ends++);
        var rewards = OpenRewardData.TreasureFromCombatData(DataAPIController.GetData<CombatRewardData>(DataPath.COMBAT_REWARD));
        Assert.Equal([TreasureType.Currency, TreasureType.Currency, TreasureType.ClassCurrency, TreasureType.ConsumableItem, TreasureType.Card,
            TreasureType.ConsumableItem],
            rewards.Select(reward => reward.type));

        rewards[0].isCollected = true;
        chest.OnSelectReward(rewards[0], default, null, null);
        Assert.Equal((30, 0, 0), (Journey.Money(CurrencyType.Gold), Journey.Money(CurrencyType.Coin), ends));
        chest.OnSelectReward(rewards, [], 0);
        Assert.Equal((30, 5, 1), (Journey.Money(CurrencyType.Gold), Journey.Money(CurrencyType.Coin), ends));
        Assert.Equal(4, DataAPIController.GetData<int>(DataPath.IN_RUN_CLASS_CURRENCY, 101));
        Assert.Equal([new(1001, 0)], Journey.Deck.Select(card => card.id));
        Assert.Equal((1, 1), (WorldInformation.GetGemCount(), WorldInformation.GetStackUsableItem(UsableConsumableItemType.HealingSalve, false)));

        RewardController.SetCombatReward([], [], Item.Consumable(0, 1), default, []);
        new TreasureContainer(() => ends++).Init();
        Assert.Equal(2, ends);
        RewardController.SetCombatReward([(CurrencyType.Gold, 7)], [], Item.Consumable(0, 1), default, []);
        new TreasureContainer(() => ends++).Init();
        Assert.Equal((3, 37), (ends, Journey.Money(CurrencyType.Gold)));

        TreasureContainer left = new(() => ends++);
        left.OnConfirmSelect(1, 101);
        left.OnConfirmSelect(2, 111);
        Assert.Equal(4, ends);
        Assert.Equal([101], DataAPIController.GetData<ClassData?[]>(DataPath.CLASS_DATA_CHARACTER).Where(slot => slot is { id: > 0 }).Select(slot => slot!.id));
    }

    [Fact]
    public void A_won_battle_pays_what_was_rolled_as_the_enemy_appeared()
    {
        WorldInformation? world = null;
        using Arena arena = new()
        {
            MakeWorld = () =>
            {
                world?.Dispose();
                world = WorldInformation.General(1, 17);
                _ = new RewardController(cardPoolId: 1);
            },
        };
        for (int seed = 1; arena.IsWon != true; seed++)
        {
            arena.Begin(seed: seed);
            var stored = DataAPIController.GetData<CombatRewardData>(DataPath.COMBAT_REWARD);
            int cards = Journey.Deck.Count;
            arena.Finish();
            Assert.NotEmpty(stored.rewardCurrency);
            var (type, amount) = stored.rewardCurrency[0];
            Assert.Equal(arena.IsWon == true ? (amount, cards + 1) : (0, cards), (Journey.Money(type), Journey.Deck.Count));
        }
        Assert.False(DataAPIController.IsUsingTemporaryData);
        world!.Dispose();
    }
}
