using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Services;

public sealed class ModeProgressTests : IDisposable
{
    readonly SavedGame _game = new();
    readonly SmallTables _tables = new();
    readonly Func<int, bool> _isEventHero = HeroTemporaryEnhanceHandler.IsEventHero;

    public void Dispose()
    {
        GameManager.OnExitGameMode();
        HeroTemporaryEnhanceHandler.IsEventHero = _isEventHero;
        _tables.Dispose();
        _game.Dispose();
    }

    static CampaignMapData Map(int id) => DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, id);

    static TutorialDataState Tutorial(string name) => DataAPIController.GetData<TutorialDataState>(DataPath.DATA_FINISH_TUTORIAL, name);

    [Fact]
    public void Each_map_opens_the_next_and_something_new()
    {
        List<GameFeature> opened = [];
        FeatureUnlockAPI.Opened += opened.Add;
        DataCampaignModeAPI.OnFinishMap(1, 17);
        Assert.Equal([GameFeature.DailyQuest, GameFeature.Challenge], opened);
        Assert.Equal((MapState.Finshed, MapState.Unlocked, MapState.Locked), (Map(1).state, Map(2).state, Map(3).state));
        DataCampaignModeAPI.OnFinishMap(2, 17);
        Assert.Equal([GameFeature.Achievement, GameFeature.Gacha], opened[2..]);
        DataCampaignModeAPI.OnFinishMap(3, 0);
        DataCampaignModeAPI.OnFinishMap(3, 18);
        FeatureUnlockAPI.Opened -= opened.Add;

        Assert.Equal(6, opened.Count);
        Assert.True(FeatureUnlockAPI.IS_UNLOCK_ENDLESS && FeatureUnlockAPI.IS_UNLOCK_CHALLENGE);
        Assert.Equal(TutorialDataState.Unlocked, Tutorial(DataTutorials.KEY_TUT_GO_TO_ENDLESS));
        Assert.Equal(3, DataAPIController.GetValueCollection("cmu_"));
        Assert.Equal([true, true, false, false, false], DataAPIController.GetData<bool[]>(DataPath.CAMPAIGN_MAP_CLEARED_BY_ID_HERO, 17));
        _game.Start();
        Assert.True(FeatureUnlockAPI.IS_UNLOCK_ENDLESS);
    }

    /// <summary>Whoever gets further than before completes a quest, so each must lead to a reward.</summary>
    [Fact]
    public void Every_quest_of_a_map_reaches_another_reward_until_all_are_paid()
    {
        foreach (var map in ConfigController.ConfigCampaignMap.Records)
        {
            int least = map.listQuest.Min(static quest => ConfigController.ConfigCampaignQuest.GetRecordByKeySearch(quest)!.pointReward);
            int[] steps = [0, .. map.listReward.Select(static reward => reward.requiredPoint).Order()];
            Assert.All(steps.Zip(steps.Skip(1)), step => Assert.InRange(step.Second - step.First, 1, least));
        }
    }

    [Fact]
    public void A_save_from_before_a_map_was_added_finds_it_open_behind_a_finished_one()
    {
        DataCampaignModeAPI.OnFinishMap(1, 17);
        var campaign = DataAPIController.GetData<CampaignModeData>(DataPath.CAMPAIGN_MODE_DATA);
        foreach (string key in (string[])["K_2", "K_3"]) Assert.True(campaign.campaignMapDatas.Remove(key));
        DataAPIController.SetData(campaign, DataPath.CAMPAIGN_MODE_DATA);
        DataCampaignModeAPI.CheckVersion();
        Assert.Equal((MapState.Unlocked, true, MapState.Locked), (Map(2).state, Map(2).isUnlocked, Map(3).state));
    }

    [Fact]
    public void A_save_from_before_a_map_had_more_quests_keeps_its_flags_and_has_room_for_the_new_ones()
    {
        var map = Map(1);
        (int quests, int rewards) = (map.questCompleted.Length, map.rewardCompleted.Length);
        map.questCompleted = [true];
        map.rewardCompleted = [true];
        DataAPIController.SetData(map, DataPath.CAMPAIGN_MAP_DATA, 1);
        _game.Start();
        Assert.Equal([true, .. new bool[quests - 1]], Map(1).questCompleted);
        Assert.Equal([true, .. new bool[rewards - 1]], Map(1).rewardCompleted);
    }

    /// <summary>A lost run leaves some progress on its map.</summary>
    [Fact]
    public void A_map_that_was_only_tried_is_not_finished_at_the_next_start()
    {
        DataCampaignModeAPI.OnFinishMap(1, 0);
        var tried = Map(2);
        tried.progress = 0.4f;
        DataAPIController.SetData(tried, DataPath.CAMPAIGN_MAP_DATA, 2);
        _game.Start();
        Assert.Equal((MapState.Finshed, MapState.Unlocked, MapState.Locked), (Map(1).state, Map(2).state, Map(3).state));
    }

    [Fact]
    public void A_campaign_of_an_older_game_keeps_its_open_maps()
    {
        CampaignModeData old = new() { hardModeVersion = 1, currentData = new() };
        old.campaignMapDatas["K_1"] = new() { isUnlocked = true, progress = 1 };
        old.campaignMapDatas["K_2"] = new() { isUnlocked = true };
        DataAPIController.SetData(old, DataPath.CAMPAIGN_MODE_DATA);
        _game.Start();
        var now = DataAPIController.GetData<CampaignModeData>(DataPath.CAMPAIGN_MODE_DATA);
        Assert.Equal((2, 4, null), (now.hardModeVersion, now.currentModeVersion, now.currentData));
        Assert.Equal([MapState.Finshed, MapState.Unlocked, MapState.Locked, MapState.Locked, MapState.Locked],
            now.campaignMapDatas.Values.Select(map => map.state));
        Assert.Equal(0, now.campaignMapDatas["K_1"].progress);
    }

    [Fact]
    public void An_endless_run_takes_its_provisions_from_the_stock()
    {
        DataInventoryAPI.AddItem(Item.Consumable(2, 2));
        DataEndlessModeAPI.OnInitNewData(new() { idCharacter = 17, startStage = 1, starterPack = [Item.Consumable(2, 2)], staminaEntry = 10 });
        var mode = DataAPIController.GetData<EndlessModeData>(DataPath.ENDLESS_MODE_DATA);
        var inventory = mode.adventureData!.playerInventory;
        Assert.Equal((0, 2), (Item.GetItemAmount(Item.Consumable(2, 0)), inventory.consumableItemInventory.carryUsableConsumableItems[0].stack));
        Assert.Equal(1, mode.adventureData.levelEnhance);
        Assert.Equal(0, mode.goalStage);
        Assert.Equal(-1, mode.currentMapData.currentMapID);
        Assert.Equal(12, inventory.listDeck.Count);
    }

    [Fact]
    public void A_map_that_waits_for_another_is_offered_once_the_run_has_opened_that()
    {
        UnlockCondition behindMap21 = new(UnlockConditionType.UnlockMap, 21);
        Assert.False(ConfigMap.GetCondition(behindMap21));
        DataEndlessModeAPI.OnInitNewData(new() { idCharacter = 17, startStage = 1 });
        Assert.False(ConfigMap.GetCondition(behindMap21));
        DataAPIController.AddToList(21, DataPath.UNLOCKED_MAP_ID, isAllowDupElement: false);
        Assert.True(ConfigMap.GetCondition(behindMap21));
    }

    [Fact]
    public void A_hero_of_an_event_is_as_strong_as_the_best_for_as_long_as_the_run_lasts()
    {
        HeroTemporaryEnhanceHandler.IsEventHero = id => id == 17;
        DataAPIController.UpdateDataByGenericPath(9, DataPath.UNLOCKED_CHARACTERS + "/K_18/level");
        DataInventoryAPI.CheckHighestLevelByTier(18, 9, CharacterTier.Rare);
        Assert.True(HeroTemporaryEnhanceHandler.IsPriority(17, true));
        Assert.True(DataInventoryAPI.CanTriggerTempEnhance());
        Assert.Equal([9, 1, 1], new[] { (17, true), (17, false), (19, true) }.Select(hero => HeroTemporaryEnhanceHandler.GetLevel(hero.Item1, hero.Item2)));
        DataEndlessModeAPI.OnInitNewData(new() { idCharacter = 17, startStage = 1 });
        DataInventoryAPI.UnRegisterTempEnhanceTimer();
        DataPath.SetupModePath(DataPath.ENDLESS_MODE_ADVENTURE_DATA);
        Assert.Equal((9, 1), (HeroTemporaryEnhanceHandler.GetLevelAdventure(17), HeroTemporaryEnhanceHandler.GetLevel(17, true)));
        Assert.False(HeroTemporaryEnhanceHandler.IsPriority(17, true));
    }

    [Fact]
    public void A_battle_under_way_keeps_the_wounds_it_had()
    {
        DataEndlessModeAPI.OnInitNewData(new() { idCharacter = 17, startStage = 1 });
        var run = DataAPIController.GetRefData<AdventureData>(DataPath.ENDLESS_MODE_ADVENTURE_DATA);
        run.combatData!.dataCharacterInCombat.currentHp = 5;
        DataAPIController.SetRefData(DataPath.ENDLESS_MODE_ADVENTURE_DATA);
        float HealthAfterStart()
        {
            _game.Start();
            return DataAPIController.GetData<AdventureData>(DataPath.ENDLESS_MODE_ADVENTURE_DATA).combatData!.dataCharacterInCombat.currentHp;
        }
        run.combatData.currentCombatState.currentPhase = PhaseType.MainPhase;
        Assert.Equal(5, HealthAfterStart());
        DataAPIController.GetRefData<AdventureData>(DataPath.ENDLESS_MODE_ADVENTURE_DATA).combatData!.currentCombatState.currentPhase = PhaseType.AwakePhase;
        Assert.Equal(74, HealthAfterStart());
    }

    [Fact]
    public void The_first_clear_of_a_difficulty_pays_once_for_each_hero()
    {
        Assert.Equal([Item.Currency(CurrencyType.Diamonds, 100), Item.Shard(17, 50)], DataEndlessModeAPI.OnCompletedEndlessDiff(17, 3)!);
        Assert.Null(DataEndlessModeAPI.OnCompletedEndlessDiff(17, 3));
        Assert.NotNull(DataEndlessModeAPI.OnCompletedEndlessDiff(18, 3));
        Assert.Equal(200, Item.GetItemAmount(Item.Currency(CurrencyType.Diamonds, 0)));
        Assert.Equal([0, 1, 4], new[] { 59, 60, 240 }.Select(DataEndlessModeAPI.GetDiffIDByStageID));
        Assert.Equal([2, 2, 5], new[] { 59, 60, 240 }.Select(DataEndlessModeAPI.GetDiffUnlocked));
    }

    [Fact]
    public void Heroes_who_earn_more_are_drawn_from_ten_on_and_again_for_feathers()
    {
        List<int> Bonus() => DataAPIController.GetData<List<int>>(DataPath.HEROES_BONUS_IN_ENDLESS);
        ConfigController.ConfigEndlessBonus = new() { unlockAmountToObtainBonus = 10, percentAmountOfHero = 0.3f, refreshCost = [10, 20] };
        DataEndlessModeAPI.RefreshGodBonusEndless();
        Assert.Empty(Bonus());
        var heroes = DataAPIController.GetData<Dictionary<string, PlayerHeroData>>(DataPath.UNLOCKED_CHARACTERS);
        for (int id = 20; id < 26; id++) heroes[$"K_{id}"] = new() { id = id, level = 1 };
        DataAPIController.SetData(heroes, DataPath.UNLOCKED_CHARACTERS);
        DataInventoryAPI.AddHero(500);
        Assert.Equal(3, Bonus().Count);
        Assert.DoesNotContain(500, Bonus());

        Assert.False(DataEndlessModeAPI.TryRefreshGodBonusEndless());
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.PhoenixFeather, 100));
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(_ => DataEndlessModeAPI.TryRefreshGodBonusEndless()));
        Assert.Equal(70, Item.GetItemAmount(Item.Currency(CurrencyType.PhoenixFeather, 0)));
    }

    [Fact]
    public void A_key_opens_a_dungeon_that_stays_the_same_until_it_is_drawn_anew()
    {
        LayOutDungeon();
        FeatureUnlockAPI.OnUpdateEndlessHighestScore(239);
        Assert.False(FeatureUnlockAPI.IS_UNLOCK_DUNGEON);
        FeatureUnlockAPI.OnUpdateEndlessHighestScore(240);
        Assert.Equal(3, DataAPIController.GetData<int>(DataPath.DUNGEON_KEY_DATA, 1));
        DungeonModeDataAPI.GenerateNewRandomFromKeyForSlot(1, 1, 0);
        var run = DataAPIController.GetData<DungeonModeData>(DataPath.DungeonMode.DATA).runs[0]!;
        Assert.Equal((2, 2), (run.attempt.amount, DataAPIController.GetData<int>(DataPath.DUNGEON_KEY_DATA, 1)));
        var again = DungeonModeDataAPI.CreateNewMapConfigData(ConfigController.DungeonConfig.Tier.Records[0], run.mapConfigData.seed);
        Assert.Equal((run.mapConfigData.mapId, run.mapConfigData.monsterCollectionId), (again.mapId, again.monsterCollectionId));
        Assert.Equal(62123, again.bossMonsterId);

        DungeonModeDataAPI.RerollDungeonRun(run, 0);
        Assert.Equal(1, DungeonModeDataAPI.GetCurrentDungeonModeData().runs[0]!.mapConfigData.rerollCount);
        DataAPIController.SetDataArray(run, DataPath.DungeonMode.DATA_RUNS, 1);
        DataAPIController.SetDataArray(run, DataPath.DungeonMode.DATA_RUNS, 2);
        DungeonModeDataAPI.GenerateNewRandomFromKey(1, 1, 5);
        Assert.Equal(2, DataAPIController.GetData<int>(DataPath.DUNGEON_KEY_DATA, 1));
    }

    [Fact]
    public void Whoever_gives_up_an_attempt_gets_borrowed_passives_back_but_not_the_attempt()
    {
        LayOutDungeon();
        DataAdditionalPassiveAPI.CreateNewData(17).passiveData["K_17"].idPassive[0].idPassive = 182;
        DataAPIController.SetRefData(DataPath.ADDITIONAL_PASSIVES_DATA);
        DungeonModeRun run = DungeonModeDataAPI.CreateNewDungeonModeRun(1);
        run.attempt.adventureData = DungeonModeDataAPI.CreateInitAdventureData(17);
        run.attempt.amount--;
        Assert.Equal([182], run.attempt.adventureData.playerInventory.godBlessingSkill);
        DataAdditionalPassiveAPI.SubtractStackWithCurrentHero(17);
        int left = DataAdditionalPassiveAPI.GetStack(182);
        DungeonModeDataAPI.OverrideDungeonModeRun(run, 0);
        DungeonModeDataAPI.AbandonDungeonRunAttemptAtIndex(DataAPIController.GetData<DungeonModeData>(DataPath.DungeonMode.DATA), 0);
        var after = DungeonModeDataAPI.GetCurrentDungeonModeData().runs[0]!.attempt;
        Assert.Equal((1, null, left + 1), (after.amount, after.adventureData, DataAdditionalPassiveAPI.GetStack(182)));
    }

    [Fact]
    public void Tiers_open_one_by_one_up_to_one_beyond_the_last()
    {
        LayOutDungeon();
        Assert.Equal((true, false, false), (DungeonModeDataAPI.IsTierUnlocked(0), DungeonModeDataAPI.IsTierCleared(1), DungeonModeDataAPI.IsTierUnlocked(2)));
        for (int i = 0; i < 5; i++) DungeonModeDataAPI.UnlockNextTier(1);
        Assert.Equal(3, DungeonModeDataAPI.GetCurrentDungeonModeData().highestUnlockedTier);
        Assert.True(DungeonModeDataAPI.IsTierCleared(2));
    }

    static void LayOutDungeon()
    {
        List<ListCollect<Item>> rewards = [new([]), new([]), new([])];
        ConfigDungeonTierRecord Tier(int tier) => new()
        {
            tier = tier, attemptQuantity = 2, mapPool = [new(1, 1), new(2, 1)], monsterEventRewardItems = rewards,
            monsterConfigs = [new(EnemyTier.Monster, 1, 1), new(EnemyTier.EliteMonster, 1, 1), new(EnemyTier.Boss, 1, 2)],
        };
        ConfigDungeonMapRecord Map(int id) => new() { mapId = id, monsterGroupIdPool = [new(1, 1)] };
        var dungeon = ConfigController.DungeonConfig;
        ConfigController.DungeonConfig = new()
        {
            GenerateKey = dungeon.GenerateKey,
            DailyTierClearing = dungeon.DailyTierClearing,
            Tier = SmallTables.Of<ConfigDungeonTier, ConfigDungeonTierRecord>(Tier(1), Tier(2)),
            Map = SmallTables.Of<ConfigDungeonMap, ConfigDungeonMapRecord>(Map(1), Map(2)),
            MonsterCollection = SmallTables.Of<ConfigMonsterCollection, ConfigMonsterCollectionRecord>(
                new ConfigMonsterCollectionRecord { id = 1, bossCollection = [new(621, 3, 1)] }),
        };
    }
}
