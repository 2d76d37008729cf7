/*
 * Covers the tables that shape a run: events by stage, rewards, enemies, curses, maps,
 * difficulties, ratings and exchange rates. Each test reads a tiny table from text and asks it
 * what the game would ask. Many cells sort their entries or fill in defaults, and they differ in
 * whether one bad entry costs only itself or the whole cell. Some Initialize and Init calls write
 * to static state, which Dispose sets right again.
 */
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config;

/// <summary>The tables for creating runs.</summary>
public sealed class RunTableTests : IDisposable
{
    /// <summary>
    /// Taken when the instance is created, before a test replaces the static delegate.
    /// </summary>
    readonly Func<int, bool> _isMapUnlocked = ConfigMap.IsMapUnlocked;

    /// <summary>Restores the values that tables keep for the whole game.</summary>
    public void Dispose()
    {
        ConfigMap.IsMapUnlocked = _isMapUnlocked;
        // Initializing a small test table overwrites static values, so the real tables write
        // theirs again. They are null if nothing has loaded them yet, hence the question marks.
        ConfigController.ConfigMapCurse?.Initialize();
        ConfigController.ConfigEndlessDifficultyLevel?.Initialize();
        ConfigController.ConfigStageEventDataCollection?.Init();
    }

    [Fact]
    public void A_campaign_map_forces_and_inserts_events_by_stage()
    {
        var forced = TableFiles.Read<ConfigFixEvent>("id,data\n2,\"10~18~0~introA~endA~5-1,1-2-8;;7~-1~12;3~2\"\n").Records[0];
        // Entries are sorted by stage whatever their order in the cell, and the empty one is
        // skipped.
        Assert.Equal([(3, StageEventType.Monster), (7, StageEventType.FixedBattle), (10, StageEventType.BlessingOfKnowledge)],
            forced.data.Select(entry => (entry.stage, entry.eventType)));
        Assert.True(forced.TryGetDataByStage(10, out var story));
        Assert.Equal(("introA", "endA"), (story.keyDialogue, story.endEventDialogue));
        // Two numbers mean a consumable item with its amount, so 5-1 is one of item 5. Three begin
        // with the item type, so 1-2-8 is eight of currency 2.
        Assert.Equal([new Item(ItemType.ConsumableItem, 5, 1), Item.Currency(CurrencyType.Diamonds, 8)], story.rewards);
        Assert.False(forced.TryGetDataByStage(4, out _));

        var inserted = TableFiles.Read<ConfigInsertedStageEvent>("id,data\n1,\"4~Monster|0,Merchant;2~EliteMonster|1203\"").Records[0];
        Assert.Equal([2, 4], inserted.data.Select(entry => entry.stage));
        Assert.True(inserted.TryGetDataByStage(4, out var choices));
        // Merchant has no number after a bar and gets 0.
        Assert.Equal([new(StageEventType.Monster, 0), new(StageEventType.Merchant, 0)], choices.listInsertedEvent);
    }

    /// <summary>
    /// The same column is read in two ways. For experience it is the first stage of a band, so 10
    /// is still in band 1 and 11 opens band 2. For currency it is the first stage after the band,
    /// so 1 is already in band 2. Stages outside the bands take the nearest one.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(1, 1, 2)]
    [InlineData(10, 1, 2)]
    [InlineData(11, 2, 3)]
    [InlineData(40, 3, 3)]
    public void Rewards_change_with_the_stage(int stage, int experience, int currency)
    {
        const string Bands = "id,stageRange\n1,1\n2,11\n3,21\n";
        Assert.Equal(experience, TableFiles.Read<ConfigEXPReward>(Bands).GetRecordByStage(stage).id);
        Assert.Equal(currency, TableFiles.Read<ConfigCurrencyReward>(Bands).GetRecordByStage(stage).id);
    }

    [Fact]
    public void Battles_pay_by_formula_and_a_missing_chance_is_certain()
    {
        var reward = TableFiles.Read<ConfigCurrencyReward>("id,stage,monster\n1,60,\"1~10~0.5,2;;2~1~0,0.1~0.25\"").Records[0];
        // The fields are currency, base, factors and chance. Gold has no fourth field and so gets
        // chance 1.
        Assert.Equal([(CurrencyType.Gold, 10, 2f, 1f), (CurrencyType.Diamonds, 1, 0.1f, 0.25f)],
            reward.GetData(EnemyTier.Monster).Select(entry => (entry.currencyType, entry.BaseReward, entry.Factors[1], entry.weight)));
        // An empty cell gives one entry of rarity None and not an empty list.
        Assert.Equal([ItemRarity.None], TableFiles.Read<ConfigAttachmentGemReward>("id\n1").Records[0].GetData(EnemyTier.Boss).Select(entry => entry.rarity));
    }

    [Fact]
    public void Stage_events_come_from_the_pool_of_their_stage()
    {
        var pools = TableFiles.Read<ConfigStageEvent>("id,pool\n0,1~10;11~20;31~30").Records[0];
        // Each pair is a first stage and a source. The out value is where the next pool begins, or
        // int.MaxValue after the last. Stage 0 lies before the first pool and still gets it.
        Assert.Equal([(10, 11), (20, 31), (30, int.MaxValue), (10, 11)],
            new[] { 5, 11, 40, 0 }.Select(stage => (pools.GetPoolByStage(stage, out int next).idSource, next)));

        using var log = new LogLines();
        var sources = TableFiles.Read<ConfigStageEventSource>("id,data\n1,\"2,50,6,1;3,12,6,2\"\n2,\"2,50,6,1;\"\n");
        // Here a final semicolon is a mistake that empties the whole cell, although its first
        // entry is good. The row itself remains.
        Assert.Equal([2, 0], sources.Records.Select(source => source.data.Count));
        Assert.Contains("line 3, column 2 (data)", Assert.Single(log.Errors));
    }

    [Fact]
    public void The_numbers_of_events_stand_in_the_texts_that_tell_them()
    {
        var settings = TableFiles.Read<ConfigStageEventDataCollection>("""
            campfireHealPercent,0.3
            gamblerBetFactor,0.5
            configBloodyGoblet,"0.2~3,20,2,0,0"
            configTrapEvent,"2,5,1,0,0~0.29~4"
            configTreasureEvent,"4~3,15,1,0,0"




            """);
        settings.Init();
        // Init publishes the shares as whole percentages. 0.29 must become 29: in doubles, 0.29 *
        // 100 lies just below it, so cutting off the decimals would say 28.
        Assert.Equal(("30", "29"), (Texts.QuotedValues["dialogue.campfire"], Texts.QuotedValues["dialogue.trap-punishment"]));
        // A range with only one number is open upwards, so 4 runs to int.MaxValue.
        Assert.Equal((CurrencyType.Diamonds, 5, new Int2(4, int.MaxValue)),
            (settings.configTrapEvent!.rewardData.currencyType, settings.configTrapEvent.rewardData.BaseReward, settings.configTrapEvent.punishmentRange));
        Assert.Equal(4, ConfigStageEventDataCollection.ConvertStringToDataConvertStringToData<TreasureEventConfigData>("4~3,15,1,0,0")!.maxPoint);
        // A type for which there is no conversion gives null and no exception.
        Assert.Null(ConfigStageEventDataCollection.ConvertStringToDataConvertStringToData<string>("4"));
    }

    [Fact]
    public void An_enemy_plays_its_turns_with_gems_and_energy()
    {
        using var log = new LogLines();
        // Tildes part turns, semicolons the cards of a turn and bars the fields of a card. Color
        // stands in the fourth field, lifetime in the fifth, energy in the sixth and gems in the
        // seventh; fields left out count as 0.
        var table = TableFiles.Read<ConfigMonsterActionData>("id,actionQueue\n1,\"1001|3|0|2|1;1002,1|3~2001|0|0|0|0|5|7,8\"\n2,1001;x~1002");
        var turns = table.Records[0].actionQueue;
        Assert.Equal([2, 1], turns.Select(turn => turn.data.Count));
        var first = turns[0].data[0];
        var second = turns[0].data[1];
        var last = turns[1].data[0];
        Assert.Equal(new Int2(1001, 0), first.id);
        Assert.Equal(3, first.cardInHandCount);
        Assert.Equal(2, first.colorInHand);
        Assert.Equal(1, first.lifeTime);
        Assert.Equal((new Int2(1002, 1), 0), (second.id, second.specialMana));
        Assert.Equal(5, last.specialMana);
        Assert.Equal([7, 8], last.gems);
        // The unreadable x empties the whole queue, even the good turn after it, so an enemy does
        // not play half a plan.
        Assert.Empty(table.Records[1].actionQueue);
        Assert.Single(log.Errors);

        var group = TableFiles.Read<ConfigMonsterCollection>("id,normal,elite\n1,\"11~2;12,1;13~0.5\",11~1;").Records[0];
        // The number after the comma is the value, 0 if absent, and the one after the tilde is the
        // weight, 1 if absent.
        Assert.Equal([(11, 0, 2f), (12, 1, 1f), (13, 0, 0.5f)],
            group.normalMonsterCollection.Select(monster => (monster.id, monster.GetValue(), monster.weight)));
        // The final semicolon in the elite cell costs the whole list, including the good entry
        // 11~1.
        Assert.Empty(group.eliteMonsterCollection);
    }

    /// <summary>
    /// The level is (loop - loopToApply) / loopToLevelUp, held between 0 and the number of next
    /// ids. With 3 and 2, loop 5 gives 1 and loop 30 stops at 2. A negative step makes the curse
    /// rise as the loop falls: 4 - 5 over -1 is 1. A step of 0 keeps the first id and must not be
    /// divided by.
    /// </summary>
    [Theory]
    [InlineData(3, 2, 4, 100, 0)]
    [InlineData(3, 2, 5, 201, 1)]
    [InlineData(3, 2, 8, 202, 2)]
    [InlineData(3, 2, 30, 202, 2)]
    [InlineData(-1, 5, 6, 100, 0)]
    [InlineData(-1, 5, 4, 201, 1)]
    [InlineData(-1, 5, 1, 202, 2)]
    [InlineData(0, 1, 9, 100, 0)]
    public void Curses_rise_with_the_loops(int loopToLevelUp, int loopToApply, int loop, int id, int level)
    {
        ConfigMapPassiveRecord curse = new() { id = 100, nextLevelPassiveID = [201, 202], loopToLevelUp = loopToLevelUp, loopToApply = loopToApply };
        Assert.Equal((id, level), (curse.GetPassiveID(loop, out int risen), risen));
    }

    [Fact]
    public void Every_level_of_a_curse_knows_its_number()
    {
        TableFiles.Read<ConfigMapPassive>("id,name,des,param,type,tier,params,effects,next\n5,,,,0,,,,\"2,9\"\n2,,,,0\n9,,,,0\n10,,,,0").Initialize();
        // Level 0 is a row that no other names as its next: 5 leads to 2 and 9, which become
        // levels 1 and 2, and 10 stands alone.
        Assert.Equal([0, 1, 2, 0], new[] { 5, 2, 9, 10 }.Select(ConfigMapPassive.GetCurseLevelByID));
    }

    [Fact]
    public void Maps_are_offered_for_their_stages_once_they_are_open()
    {
        var maps = TableFiles.Read<ConfigMap>("""
            id,bgName,mapDuration,mapCurse,classCurrencyDropable,stageRange,unlockConditions,priority
            11,,10,,,"0,0",,0
            21,,10,,,"30,39",,1
            22,,10,,,"30,39",1~21,2
            31,,10,,,"40,49",,1
            """);
        ConfigMap.IsMapUnlocked = map => false;
        // Stage 137 meets the range 30 to 39, so ranges repeat in later stages. Map 22 waits for
        // map 21, while 21 has no condition and is offered even though the delegate denies
        // everything.
        Assert.Equal([21], maps.GetMapID(137, 2));
        ConfigMap.IsMapUnlocked = map => map == 21;
        Assert.Equal([21, 22], maps.GetMapID(137, 3).Order());
        // No range holds stage 55, so map 11 with the range 0,0 steps in.
        Assert.Equal([11], maps.GetMapID(55, 2));
    }

    [Fact]
    public void Endless_difficulties_last_sixty_stages_and_come_in_groups()
    {
        var levels = TableFiles.Read<ConfigEndlessDifficultyLevel>("id,bgName,idDiffGroup\n1,,1\n2,,1\n3,,1\n4,,2\n5,,2\n6,,3");
        // Stage 60 still belongs to the first difficulty and 61 opens the second. Beyond the last
        // row the last one stays.
        Assert.Equal([1, 1, 2, 6], new[] { 0, 60, 61, 999 }.Select(stage => levels.GetDiffByStage(stage).id));
        levels.Initialize();
        // For each group, the zero-based index of its last row, not its id: group 1 ends with id 3
        // at index 2.
        Assert.Equal([2, 4, 5], ConfigEndlessDifficultyLevel.MaxIndexByDiffGroup);
    }

    /// <summary>
    /// A remaining share above 1 counts as 1, so 1.3 with weight 2 gives 200 and not 260. NaN for
    /// lost health gives the full 100. Halves round to the even number: 2.5 becomes 2 and 3.5
    /// becomes 4.
    /// </summary>
    [Theory]
    [InlineData(PointFactorType.RemainingHpPercentage, 1.3f, 2, 200)]
    [InlineData(PointFactorType.HpLostPercentage, float.NaN, 1, 100)]
    [InlineData(PointFactorType.TurnLast, 2.5f, 1, 2)]
    [InlineData(PointFactorType.TurnLast, 3.5f, 1, 4)]
    public void Scores_add_up(PointFactorType type, float value, float weight, int points) => Assert.Equal(points, new PointFactor(type, value, weight).Point);

    [Fact]
    public void Marks_are_written_from_the_best_down()
    {
        using var log = new LogLines();
        // The commas move the ratings to their place, since cells are found by position and the
        // header names only the id.
        string empty = new(',', 18);
        var battle = TableFiles.Read<ConfigMirageMode>($"id\n1{empty}900:1~1~100|600:1~1~50;1~2~5|x:1~1~20\n2{empty}900\n");
        // The mark follows from the position alone: EX, then S, then A. The unreadable x becomes 0
        // points but keeps its place and reward.
        Assert.Equal([(RatingType.EX, 900, 1), (RatingType.S, 600, 2), (RatingType.A, 0, 1)],
            battle.Records[0].ratings.Select(mark => (mark.ratingType, mark.point, mark.rewardItems.Count)));
        Assert.Contains("(ratings)", Assert.Single(log.Errors));
    }

    [Fact]
    public void A_dungeon_tier_knows_its_shape_and_its_enemies()
    {
        using var log = new LogLines();
        var tiers = TableFiles.Read<ConfigDungeonTier>("""
            tier,layout,mapPool,monsterEnhanceLevel,monsterConfigs
            1,"12,3,2~1;3~2",,,Monster~1~2;elitemonster~3~4;3~5~6
            2,,,,Boss~2;Monster~1~1
            """);
        var first = tiers.GetRecordByKeySearch(1)!;
        Assert.Equal((12, 3, "12,3,2~1;3~2"), (first.layout.depthQuantity, first.layout.pathQuantity, first.layout.ToString()));
        // Tiers may be written as a name in any case or as a number, so "elitemonster" is found.
        Assert.Equal(new(EnemyTier.EliteMonster, 3, 4), first.GetMonsterConfig(EnemyTier.EliteMonster));
        // Only the incomplete Boss~2 is dropped; the entry beside it stays.
        Assert.Equal([new(EnemyTier.Monster, 1, 1)], tiers.GetRecordByKeySearch(2)!.monsterConfigs);
        Assert.Contains("Invalid dungeon monster data: Boss~2", Assert.Single(log.Errors));

        var maps = TableFiles.Read<ConfigDungeonMap>("mapId,groups,curses\n1,,1~10;5~11\n2,,1~10;x~11");
        // Here one bad entry empties the whole cell, unlike the monsters above.
        Assert.Equal([2, 0], maps.Records.Select(map => map.cursePoolIdByTierRanges.Count));
    }

    [Fact]
    public void Currencies_are_exchanged_whatever_the_amounts_and_features_wait_for_progress()
    {
        var exchange = TableFiles.Read<ConfigCurrencyExchange>("id,from,rate,to\n7,1~7~1,\"1,60\",1~6~1\n2,1~2~1,\"1,100\",1~1~1\n3,1~2~1,\"1,90\",1~1~1");
        var rate = exchange.TryFindExchangeRate(new(ItemType.Currency, 2, 50), new(ItemType.Currency, 1))!;
        // Rows 2 and 3 exchange the same pair, and the first one wins. The amount of 50 does not
        // match the 1 in the row and plays no part.
        Assert.Equal((2, 1, 100), (rate.id, rate.Left, rate.Right));
        // A rate holds in one direction only; the way back needs a row of its own.
        Assert.Null(exchange.TryFindExchangeRate(new(ItemType.Currency, 1), new(ItemType.Currency, 2)));

        // All labels are alike, so the thirteen values are told apart by their order. Empty cells
        // leave the defaults, which are not all 0.
        var unlock = TableFiles.Read<ConfigMechanicUnlockRequirement>(string.Join('\n', Enumerable.Repeat("label,", 13)));
        Assert.Equal((0, 240), (unlock.campaignMapToUnlockGacha, unlock.ciDiffLevelToUnlockDungeon));
    }
}
