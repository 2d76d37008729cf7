using Mythloom.Game.Config;
using Mythloom.Game.Heroes;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Services;

public sealed class HeroGrowthTests : IDisposable
{
    const int Hero = 17, Merchant = 500;

    readonly SavedGame _game = new();
    readonly SmallTables _tables = new();

    public void Dispose()
    {
        _tables.Dispose();
        _game.Dispose();
    }

    static PlayerHeroData Data(int hero) => DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, hero);

    static void SetLevel(int level) => DataAPIController.UpdateDataByGenericPath(level, DataPath.UNLOCKED_CHARACTERS + $"/K_{Hero}/level");

    static int Shards(int hero) => DataAPIController.GetData<int>(DataPath.SHARD_DATA, hero);

    [Fact]
    public void Shards_raise_a_hero_step_by_step_up_to_the_limit()
    {
        Assert.Equal(EnchanceHeroCode.HAVENT_UNLOCK_YET, DataInventoryAPI.TryEnchanceHero(Merchant, out _));
        DataInventoryAPI.AddShard(Hero, 9);
        Assert.Equal(EnchanceHeroCode.NOT_ENOUGHT_MATERIAL, DataInventoryAPI.TryEnchanceHero(Hero, out _));
        DataInventoryAPI.AddShard(Hero, 3);
        Assert.Equal(EnchanceHeroCode.SUCCESS, DataInventoryAPI.TryEnchanceHero(Hero, out var raised));
        Assert.Equal((2, 2, 2), (raised!.level, Data(Hero).level, Shards(Hero)));
        SetLevel(30);
        DataInventoryAPI.AddShard(Hero, 10000);
        Assert.Equal(EnchanceHeroCode.MAX_LEVEL, DataInventoryAPI.TryEnchanceHero(Hero, out _));
        Assert.Equal(10002 * 2, DataInventoryAPI.ConvertAllRedundantShards());
        Assert.Equal((0, true), (Shards(Hero), FeatureUnlockAPI.IS_UNLOCK_MILEAGE));
    }

    [Fact]
    public void Surplus_shards_of_several_heroes_become_no_more_mileage_than_can_be_counted()
    {
        foreach (int hero in (int[])[17, 18])
        {
            DataAPIController.UpdateDataByGenericPath(30, DataPath.UNLOCKED_CHARACTERS + $"/K_{hero}/level");
            DataInventoryAPI.AddShard(hero, 1_500_000_000);
        }
        Assert.Equal(int.MaxValue, DataInventoryAPI.ConvertAllRedundantShards());
        Assert.Equal((0, 0, int.MaxValue), (Shards(17), Shards(18), Purse.Owned(CurrencyType.Mileage)));
    }

    [Fact]
    public void The_highest_hero_of_a_tier_stays_so_when_another_leaves_and_returns()
    {
        DataInventoryAPI.AddItem(Item.Shard(Hero, 10));
        DataInventoryAPI.EnhanceAllHero();
        DataInventoryAPI.RemoveHero(18);
        DataInventoryAPI.AddHero(18);
        Assert.Equal((Hero, 2), DataInventoryAPI.GetHighestGodLevelByTier(CharacterTier.Rare));
    }

    [Fact]
    public void Raising_all_heroes_to_the_top_at_once_is_reported()
    {
        int reports = 0;
        _game.Join(QuestnAchievementController.instance.RegisterEvent(TaskType.RegisterKeyEvent, (_, _, data) => reports += data is [13] ? 1 : 0));
        foreach (var row in ConfigController.ConfigCharacter.Records.Where(row => !row.isNPC)) DataInventoryAPI.AddItem(Item.Shard(row.id, 10_000));
        DataInventoryAPI.EnhanceAllHero();
        Assert.Equal(1, reports);
    }

    [Fact]
    public void Recommended_classes_never_leave_the_main_slot_empty()
    {
        var hero = OwnedHeroes.Copy(Hero);
        hero.level = 16;
        new HeroClassEditor(hero).EquipAll([201, 101, 304]);
        Assert.Equal([101, -1, -1], Data(Hero).currentEquipedClass);
    }

    [Fact]
    public void An_older_save_gains_the_new_quests_of_a_hero_and_keeps_what_it_claimed()
    {
        var saved = DataAPIController.GetData<HeroQuestData>(DataPath.HERO_QUEST_DATA, Hero);
        saved.rewardCompleted = [true, false, false];
        Assert.True(saved.listQuest.Remove(HeroQuestData.KeyOf(175)));
        DataAPIController.SetData(saved, DataPath.HERO_QUEST_DATA, Hero);
        DataAPIController.SetData(ConfigHeroQuest.HERO_QUEST_VERSION, "playerInfo/achievementData/heroQuestVersion");
        _game.Start();
        HeroQuestController.instance.Load();

        DataInventoryAPI.AddItem(Item.Shard(Hero, 10_000));
        DataInventoryAPI.EnhanceAllHero();
        QuestnAchievementController.instance.Add(TaskType.WinEndlessLoopWithCharacter, 1, true, Hero);
        var stack = HeroQuestController.instance.GetHeroStack(Hero)!;
        Assert.Equal([true, false, false, false, false], stack.RewardCompleted);
        Assert.Equal(20, stack.GetTotalPoint(false));
    }

    [Fact]
    public void One_press_spends_all_shards_and_wins_the_merchant()
    {
        List<int> levels = [];
        _game.Join(QuestnAchievementController.instance.RegisterEvent(TaskType.CharacterLevelAmount, (_, _, data) => levels.Add(data[0])));
        List<CharacterTier> records = [];
        Action<CharacterTier> listen = records.Add;
        DataInventoryAPI.OnMaxLevelChange += listen;
        DataInventoryAPI.AddItems([Item.Shard(Hero, 10 + 15 + 5), Item.Shard(Merchant, 30 + 10)]);
        Assert.Equal([Merchant, Hero], HeroCollection.datas.Take(2).Select(hero => hero.record.id));
        Assert.Equal([Hero, Merchant], HeroCollection.enhanceSets.Order());

        Assert.True(DataInventoryAPI.EnhanceAllHero());
        DataInventoryAPI.OnMaxLevelChange -= listen;
        Assert.Equal(3, Data(Hero).level);
        Assert.Equal(5, Shards(Hero));
        Assert.Equal(2, Data(Merchant).level);
        Assert.Equal(0, Shards(Merchant));
        Assert.Equal([2, 3, 2], levels);
        Assert.Equal([CharacterTier.Rare], records);
        Assert.Equal((2, true), (DataMysteriousMerchantAPI.Level, FeatureUnlockAPI.IS_UNLOCK_MERCHANT));
        Assert.Equal((Hero, 3), DataInventoryAPI.GetHighestGodLevelByTier(CharacterTier.Rare));
        Assert.False(DataInventoryAPI.EnhanceAllHero());
    }

    [Fact]
    public void A_hero_who_leaves_is_forgotten()
    {
        DataInventoryAPI.TryEnchanceHero(Hero, out _);
        DataInventoryAPI.AddShard(18, 10);
        DataInventoryAPI.TryEnchanceHero(18, out _);
        Assert.True(DataInventoryAPI.RemoveHero(18));
        Assert.False(DataInventoryAPI.RemoveHero(18));
        Assert.Equal(1, DataInventoryAPI.GetHighestGodLevelByTier(CharacterTier.Rare).Level);
    }

    [Fact]
    public void A_class_that_is_learnt_opens_its_challenge_and_counts()
    {
        ConfigChallangeModeRecord row = new() { id = 1, unlockClass = 201, levels = [1, 2, 3] };
        ConfigController.ConfigChallangeMode = SmallTables.Of<ConfigChallengeMode, ConfigChallangeModeRecord>(row);
        const ChallengeLevelState waiting = ChallengeLevelState.RequireClassUnlock;
        ChallengeLevelData third = new() { state = waiting };
        ChallengeData challenge = new() { challengeID = 1, state = ChallengeModeState.Locked, challengeLevelDatas = [new(), new(), third] };
        DataAPIController.SetData(new Dictionary<string, ChallengeData> { ["K_1"] = challenge }, DataPath.CHALLENGE_DATAS);
        List<IQuestNoti> notices = [];
        QuestNotices.OnPush += notices.Add;
        DataInventoryAPI.UnlockClass(201, Hero);
        DataInventoryAPI.UnlockClass(201, Hero);
        QuestNotices.OnPush -= notices.Add;

        Assert.Single(notices, notice => !notice.IsQuest);
        Assert.Equal([101, 201], Data(Hero).listUnlockedClasses);
        Assert.Equal((2, 2), (DataInventoryAPI.GetMaxClassUnlocked(), DataInventoryAPI.GetClassUnlockInCharacter(Hero)));
        ChallengeData Now() => DataAPIController.GetData<Dictionary<string, ChallengeData>>(DataPath.CHALLENGE_DATAS)["K_1"];
        Assert.Equal((ChallengeModeState.Unlocked, ChallengeLevelState.RequireClassUnlock), (Now().state, Now().challengeLevelDatas[2].state));

        var hero = Data(Hero);
        hero.currentClassLevelID["K_201"] = 2012;
        DataAPIController.SetData(hero, DataPath.UNLOCKED_CHARACTERS, Hero);
        DataInventoryAPI.OnUpgradeClass(2012);
        Assert.Equal(ChallengeLevelState.Unlocked, Now().challengeLevelDatas[2].state);
        Assert.Equal((2, 2, 1), (DataInventoryAPI.GetClassLevel(-1), DataInventoryAPI.GetClassLevel(201), DataInventoryAPI.GetClassLevel(101)));
        Assert.Equal([2012, -1, 101], DataInventoryAPI.GetHeroHighestClassLevel(Hero, [201, 304, 101])!);

        // Unlocking the second level directly also unlocks the third.
        DataAPIController.GetRefData<Dictionary<string, ChallengeData>>(DataPath.CHALLENGE_DATAS)["K_1"].challengeLevelDatas[2].state = waiting;
        DataInventoryAPI.UnlockClass(2013, Hero);
        Assert.Equal(waiting, Now().challengeLevelDatas[2].state);
        DataInventoryAPI.UnlockClass(2012, Hero);
        Assert.Equal(ChallengeLevelState.Unlocked, Now().challengeLevelDatas[2].state);
    }

    [Fact]
    public void The_cards_of_a_class_come_once_and_not_before_there_are_dungeons()
    {
        Assert.False(DataInventoryAPI.TryGetUnlockClassReward(101, out _));
        FeatureUnlockAPI.OnUpdateEndlessHighestScore(240);
        Assert.True(DataInventoryAPI.TryGetUnlockClassReward(101, out var cards));
        Assert.False(DataInventoryAPI.TryGetUnlockClassReward(101, out _));
        Assert.Equal(cards.Sum(card => card.amount), DataCustomDeckAPI.GetTotalCollectionCards());
    }

    /// <summary>The second branch of this skill tree is longer than the first.</summary>
    [Fact]
    public void A_skill_tree_grows_one_way_and_gives_back_exactly_what_was_paid()
    {
        static ConfigAdditionalSkillRecord Skill(int id, int price, params int[] next) => new() { id = id, skillPointRequire = price, nextLevel = [.. next] };
        ConfigController.ConfigAdditionalSkill = SmallTables.Of<ConfigAdditionalSkill, ConfigAdditionalSkillRecord>(
            Skill(101, 0), Skill(111, 0, 112, 113), Skill(112, 1), Skill(113, 1, 114), Skill(114, 2));
        SetLevel(15);
        int points = DataInventoryAPI.GetAvailableSkillPoint(Hero);
        Screen screen = new();
        new SelectingSkillTreeHandler(Hero, 1, screen).OnLearn(111);
        var tree = Data(Hero).equippedSkillTreeDatas![1];
        CharacterInspectSkillTreeHandler handler = new(Hero, 1, tree, screen);

        using LogLines log = new();
        Assert.False(handler.TryUpgradeSkill(114, out _));
        Assert.True(handler.TryUpgradeSkill(113, out int left));
        Assert.False(handler.TryUpgradeSkill(112, out _));
        Assert.True(handler.TryUpgradeSkill(114, out left));
        Assert.Equal(["Skill is not valid", "Skill is not valid"], log.Errors);
        Assert.Equal((points - 3, 114), (left, Data(Hero).equippedSkillTreeDatas![1].EndPathId));

        handler.ResetTree(null);
        Assert.Equal(points - 3, DataInventoryAPI.GetAvailableSkillPoint(Hero));
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Diamonds, DataInventoryAPI.ResetSkillCost(3)));
        handler.ResetTree(null);
        Assert.Equal((points, -1), (DataInventoryAPI.GetAvailableSkillPoint(Hero), Data(Hero).equippedSkillTreeDatas![1].EndPathId));
        Assert.Equal(0, Item.GetItemAmount(Item.Currency(CurrencyType.Diamonds, 0)));
        Assert.Equal([111, 113, 114, -1], screen.Skills);
    }

    /// <summary>At +6, the first skill can be learnt to its end with a point to spare, and the second slot opens at +7.</summary>
    [Fact]
    public void A_point_can_be_spent_while_a_skill_can_rise_or_an_open_slot_is_empty()
    {
        SetLevel(7);
        CharacterInspectSkillTreeHandler handler = new(Hero, 0, Data(Hero).equippedSkillTreeDatas![0], null);
        Assert.True(handler.TryUpgradeSkill(102, out _) && DataInventoryAPI.CanSpendSkillPoint(Hero));
        Assert.True(handler.TryUpgradeSkill(103, out int left));
        Assert.Equal((1, false), (left, DataInventoryAPI.CanSpendSkillPoint(Hero)));
        SetLevel(8);
        Assert.True(DataInventoryAPI.CanSpendSkillPoint(Hero));
    }

    [Fact]
    public void Resetting_skills_is_rounded_to_whole_diamonds()
    {
        GameConfig.instance.Init(new() { resetSkillPointCost = [1.5f], skipStageFeeData = GameConfig.instance.config.skipStageFeeData });
        Assert.Equal([0, 2, 6, 14], new[] { 0, 1, 2, 3 }.Select(DataInventoryAPI.ResetSkillCost));
    }

    sealed class Screen : ISkillTreeUICallback
    {
        public List<int> Skills { get; } = [];

        public void UpdateSkill(int skillId) => Skills.Add(skillId);
    }
}
