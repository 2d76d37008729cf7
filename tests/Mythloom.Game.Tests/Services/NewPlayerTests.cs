using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Services;

public sealed class NewPlayerTests : IDisposable
{
    readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    static AdventureData CampaignRun => DataAPIController.GetData<AdventureData>(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);

    [Theory]
    [InlineData(17, 101)]
    [InlineData(18, 201)]
    [InlineData(19, 304)]
    public void Everybody_begins_with_three_heroes_who_know_a_class_and_a_skill(int id, int ownClass)
    {
        var hero = DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, id);
        Assert.Equal([ownClass, -1, -1], hero.currentEquipedClass);
        Assert.Equal([101, -1, -1], hero.equippedSkillTreeDatas!.Select(tree => tree.EndPathId));
        Assert.Equal((1, 0), (hero.level, DataInventoryAPI.GetAvailableSkillPoint(id)));
        Assert.Equal(12, DataCustomDeckAPI.GetDefaultDeck(id).GetTotalCards());
        Assert.Equal(3, HeroCollection.datas.Count(listed => listed.isUnlocked));
    }

    [Fact]
    public void The_merchant_has_goods_and_the_first_map_is_open()
    {
        var stock = DataAPIController.GetData<MysteriousMerchantData>(DataPath.MYSTERIOUS_MERCHANT_DATA);
        Assert.Equal(DataMysteriousMerchantAPI.MAX_SLOT, stock.items.Count(item => item.amount > 0));
        Assert.All(stock.cost, price => Assert.True(price.amount > 0));
        var maps = DataAPIController.GetData<Dictionary<string, CampaignMapData>>(DataPath.CAMPAIGN_MAP_DATA);
        Assert.Equal([MapState.Unlocked, .. Enumerable.Repeat(MapState.Locked, 4)], maps.Values.Select(map => map.state));
    }

    [Fact]
    public void A_first_run_begins_with_full_health_the_deck_of_the_class_and_a_rested_skill()
    {
        DataCampaignModeAPI.OnInitNewData(new() { idCharacter = 17, mapId = 1 });
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        DataAdventureAPI.OnInitNewDataCombat();

        var run = CampaignRun;
        Assert.Equal((1, GameplayState.Initialize, 74f), (run.stage, run.adventureState, run.currentHp));
        Assert.Equal((4, 3, 4), (run.attributes.initDraw, run.attributes.initMana, run.attributes.initEarthEssence));
        Assert.Equal(["K_Gold", "K_Diamonds", "K_Coin"], run.playerInventory.currency.Keys);
        Assert.Equal(ConfigController.ConfigCampaignMap.Records[0].listQuest.Count,
            DataAPIController.GetData<Dictionary<string, QuestData>>(DataPath.CAMPAIGN_MODE_QUEST_DATA).Count);
        var battle = run.combatData!.dataCharacterInCombat;
        Assert.Equal((17, 74f, 12), (battle.id, battle.currentHp, battle.listCardInDeck.Count(card => card.isOriginal)));
        Assert.Equal([101, -1, -1, -1], battle.classData.Select(skill => skill!.id));
        Assert.DoesNotContain(run.playerInventory.listDeck, card => card.isOriginal);
    }

    [Fact]
    public void From_the_fourth_level_a_hero_brings_a_skill_of_its_own()
    {
        DataAPIController.UpdateDataByGenericPath(4, DataPath.UNLOCKED_CHARACTERS + "/K_19/level");
        DataCampaignModeAPI.OnInitNewData(new() { idCharacter = 19, mapId = 1 });
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        DataAdventureAPI.OnInitNewDataCombat();
        Assert.Equal(70191, CampaignRun.combatData!.dataCharacterInCombat.classData[3]!.id);
        var health = ConfigController.ConfigCharacter.GetRecordByKeySearch(19)!.statData[(int)StatType.MaxHP - 1];
        Assert.Equal(health.statBase + 3 * health.enhanceFactor[0], CampaignRun.currentHp);
    }

    [Fact]
    public void The_first_battle_of_all_can_be_taught_again_and_again()
    {
        for (int time = 0; time < 2; time++)
        {
            DataAdventureAPI.OnInitTutorialData();
            var battle = DataAPIController.GetData<AdventureData>(DataPath.DATA_ADVENTURE_TUTORIALS).combatData!;
            Assert.Equal([2001, 2026, 2014, 2003, 2024, 2025, 2001, 2006, 2006], battle.dataCharacterInCombat.listCardDrawQueue.Select(card => card.id.x));
            Assert.Equal(200, battle.dataEnemyInCombat.currentHp);
            DataAPIController.GetRefData<AdventureData>(DataPath.DATA_ADVENTURE_TUTORIALS).combatData!.dataCharacterInCombat.listCardDrawQueue.Clear();
        }
    }

    /// <summary>A new save on the same machine must not use any state of the previous one.</summary>
    [Fact]
    public void A_new_save_remembers_nothing_of_the_one_before()
    {
        DataAPIController.UpdateDataByGenericPath(30, DataPath.UNLOCKED_CHARACTERS + "/K_17/level");
        DataInventoryAPI.AddHero(500);
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Mileage, 5));
        Assert.True(FeatureUnlockAPI.IS_UNLOCK_MILEAGE && FeatureUnlockAPI.IS_UNLOCK_MERCHANT);

        DataAPIController.DeleteData();
        Assert.True(_game.Start());
        Assert.False(FeatureUnlockAPI.IS_UNLOCK_MILEAGE || FeatureUnlockAPI.IS_UNLOCK_MERCHANT);
        Assert.Equal(1, DataInventoryAPI.GetHighestGodLevelByTier(CharacterTier.Rare).Level);
        Assert.Equal([101, 201, 304], DataInventoryAPI.ClassRewardClaimable);
    }

    [Fact]
    public void An_inventory_of_an_older_game_gets_what_it_lacks()
    {
        PlayerHeroData veteran = new() { id = 17, level = 9, currentEquipedClass = [1012], listUnlockedClasses = [-1, 101], equippedSkillTreeDatas = null };
        SkillTreeData[] twoSlots = [SkillTreeData.DefaultSkill(), SkillTreeData.Empty()];
        PlayerHeroData second = new() { id = 18, level = 2, currentEquipedClass = [2012, -1, -1], equippedSkillTreeDatas = twoSlots };
        PlayerInventoryData old = new() { inventoryVersion = 6, heroDatas = { ["K_17"] = veteran, ["K_18"] = second } };
        DataAPIController.SetData(old, DataPath.PLAYER_INVENTORY);
        DataInventoryAPI.DoubleCheck();

        var inventory = DataAPIController.GetData<PlayerInventoryData>(DataPath.PLAYER_INVENTORY);
        var (first, next) = (inventory.heroDatas["K_17"], inventory.heroDatas["K_18"]);
        Assert.Equal((DataInventoryAPI.INVENTORY_VERSION, 3, 9), (inventory.inventoryVersion, inventory.heroDatas.Count, first.level));
        Assert.Equal([101, -1, -1], first.currentEquipedClass);
        Assert.Equal([101], first.listUnlockedClasses);
        Assert.Equal((3, 1), (first.equippedSkillTreeDatas!.Length, first.spentSkillPoint));
        Assert.Equal(2012, next.currentClassLevelID["K_201"]);
        Assert.Equal([2012], next.listUnlockedClasses);
        Assert.Equal(3, next.equippedSkillTreeDatas!.Length);
    }
}
