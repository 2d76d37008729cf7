using System.Numerics;
using System.Text.RegularExpressions;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Information;
using Mythloom.Screens.Widgets;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

/// <summary>The player spends what the maps pay, always by pointer and from the hero panel.</summary>
public sealed class GrowthTests : IDisposable
{
    const int Atalanta = 17, Merchant = 500, Swallow = 101, Bull = 201, Storm = 302;

    StartedGame _game = new();

    public GrowthTests() => _game.EnterHome();

    Headless Player => _game.Stage;

    static PlayerHeroData Hero => OwnedHeroes.Find(Atalanta)!;

    static PopupIndex TopPopup => PopupController.instance.GetTopPopupIndex();

    static ViewIndex View => ViewController.instance.currentView!.index;

    public void Dispose() => _game.EndWithoutComplaints();

    [Fact]
    public void The_rewards_of_the_first_maps_raise_a_hero_and_a_class_and_the_next_run_has_both()
    {
        Win(map: 1);
        OpenHeroPanel(map: 2);
        Assert.Contains(Texts.General("god_enhance_too_low", 3), Read());
        Tap("Enhance", "GrowHero", "GrowHero", "GrowHero");
        Assert.Equal((4, 5), (Hero.level, Shards(Atalanta)));
        Assert.Contains("Earn more from The Reed Dark and the hero’s quests.", Read());
        Tap("GrowHero", "Back");
        Assert.Equal(4, Hero.level);
        Assert.Contains("81", Read());
        Assert.DoesNotContain(Texts.General("god_enhance_too_low", 3), Read());

        Win(map: 2);
        Tap("Hero 18", "Hero 17");
        Assert.Contains(Seen<RoundButton>(), button => button.Name == "CanBeRaised");
        Player.Picture("growth-class-waits");
        Tap("ClassSlot 0", "GrowClass");
        Assert.Equal((1012, 20), (Hero.MainClass, Books(Swallow)));
        Assert.Contains(Plain(ClassPassiveHandle.GetSingleDescriptionPassive(Swallow, true, 2)), Read());
        Escape();
        Assert.DoesNotContain(Seen<RoundButton>(), button => button.Name == "CanBeRaised");

        Player.Tap("Start");
        Player.Run(8);
        Tap("Step into the reeds.");
        _game.AwaitChoice();
        _game.BeginBattle();
        var fighter = CombatController.instance.playerUnit;
        Assert.Equal(81, (int)fighter.GetStatValue(StatType.MaxHP));
        // Only from its second level on does the Swallow begin behind a block.
        Assert.True(fighter.GetEnergy(CardCostType.Block) > 0);
    }

    [Fact]
    public void Books_and_heroes_of_a_map_that_is_still_locked_are_promised_without_its_name()
    {
        OpenHeroPanel();
        Tap("ClassSlot 0");
        Player.Picture("growth-later-map");
        Assert.Contains("A later map brings more.", Read());

        Escape();
        Assert.DoesNotContain("A later map brings more.", Read());
        ViewController.instance.OnSwitchView(new HeroEnhancementParam(HeroCollection.datas.Find(static hero => hero.record.id == Merchant)!, null!));
        Player.Run(1);
        Assert.Contains("A later map brings more.", Read());
    }

    [Fact]
    public void A_double_or_triple_click_buys_once_and_goes_back_one_step()
    {
        DataInventoryAPI.AddClassShard(Bull, 40);
        DataInventoryAPI.AddItem(Item.Shard(Atalanta, 5000));
        OpenHeroPanel();
        Tap("ClassSlot 0", "Class201");
        DoubleClick("GrowClass");
        Assert.Equal([Swallow, Bull], Hero.listUnlockedClasses);
        Assert.Equal(20, Books(Bull));
        Escape();

        Tap("Enhance");
        int level = Hero.level;
        Player.TapEach(.15, "GrowHero", "GrowHero", "GrowHero");
        Assert.Equal(level + 1, Hero.level);
        // Whoever goes on clicking means each click.
        for (int i = 0; i < 9; i++) Player.TapEach(.2, "GrowHero");
        Assert.Equal(level + 10, Hero.level);

        Tap("HeroQuests");
        DoubleClick("Back");
        Assert.Equal(ViewIndex.HeroEnhancementView, View);
        Escape();
        Assert.Equal(ViewIndex.SelectMapCampaignView, View);
    }

    [Fact]
    public void Walking_keeps_its_order_while_shards_are_spent_and_wins_the_merchant()
    {
        DataInventoryAPI.AddItems([Item.Shard(Merchant, 40), Item.Shard(Atalanta, 10)]);
        OpenHeroPanel();
        Tap("Enhance", "GrowHero", "PreviousHero", "GrowHero");
        Assert.Equal(PopupIndex.RewardPopup, TopPopup);
        Player.RunUntil(() => TopPopup == PopupIndex.None);
        Player.Run(ClickJudge.Reaction);
        Assert.Contains("990", Read());
        Assert.DoesNotContain("Quests", Read());
        Tap("GrowHero");
        Assert.Equal((2, 0), (OwnedHeroes.Find(Merchant)!.level, Shards(Merchant)));

        Player.Drag(new Vector2(700, 600), new Vector2(200, 600));
        Assert.Contains("Atalanta", Read());

        var merchant = OwnedHeroes.Copy(Merchant);
        merchant.level = GameConfig.instance.GetMaxEnhanceLevel((int)ConfigController.ConfigCharacter.GetRecordByKeySearch(Merchant)!.tier);
        OwnedHeroes.Store(merchant);
        Tap("PreviousHero");
        Player.Picture("growth-merchant-highest");
        Assert.Contains("MAX", Read());
    }

    [Fact]
    public void A_hero_s_page_always_opens_on_his_passives_and_shows_what_a_locked_skill_will_cost()
    {
        OpenHeroPanel();
        Tap("Enhance", "Skills");
        Player.Picture("growth-locked-skill");
        var unique = Seen<HeroUniqueSkillEquippedUI>().Single();
        Assert.Equal((false, true), (unique.IsUnlocked, unique.IsLocked));
        Assert.Contains($"{ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(unique.Id)!.cost}", Words(unique));
        Tap("Back", "Enhance");
        Assert.Empty(Seen<HeroUniqueSkillEquippedUI>());
    }

    [Fact]
    public void The_last_level_turns_spare_shards_into_mileage()
    {
        int highest = GameConfig.instance.GetMaxEnhanceLevel((int)CharacterTier.Rare);
        SetLevel(highest - 1);
        DataAPIController.SetData(GameConfig.instance.GetShardRequiredToEnhance(highest - 1) + 7, DataPath.SHARD_DATA, Atalanta);
        OpenHeroPanel();
        Tap("Enhance", "GrowHero");
        Assert.Equal((highest, 0, PopupIndex.RewardPopup), (Hero.level, Shards(Atalanta), TopPopup));
        Assert.Equal(DataInventoryAPI.HeroShardToMileage(CharacterTier.Rare, 7), Purse(CurrencyType.Mileage));
        Assert.Contains("Highest level", Read());
    }

    [Fact]
    public void Classes_fill_and_leave_slots_and_the_main_one_changes_only_when_the_player_agrees()
    {
        SetLevel(6);
        DataInventoryAPI.AddClassShard(Bull, 20);
        OpenHeroPanel();
        Tap("ChangeClasses", "ClassSlot 1");
        Assert.Equal([Swallow, Bull, 103], Seen<ClassSelectionUIElement>().Select(element => element.RootClassID).Take(3));
        Assert.Empty(Seen<ClassInformation>());
        Tap("Class201", "Filter3");
        Assert.Contains("Build a wall, then swing it.", Read());
        Tap("GrowClass", "ChangeClass", "Filter0");
        Assert.Equal([Swallow, Bull, -1], Hero.currentEquipedClass);

        Tap("Class101", "ChangeClass", "DontRemind");
        Escape();
        Assert.Equal(Swallow, Hero.MainClass);
        Tap("ChangeClass", "DontRemind", "Confirm");
        Assert.Equal([Bull, Swallow, -1], Hero.currentEquipedClass);
        Tap("Class201", "ChangeClass", "Class101", "UnequipClass");
        Assert.Equal([Swallow, Bull, -1], Hero.currentEquipedClass);
        Assert.Contains(Texts.General("cannot_swap_main_class"), Read());
        Escape();
        Assert.Contains("Begin each battle with 30% Guard as Block.", Read());

        Tap("ClassSlot 1", "UnequipClass", "Filter3");
        Assert.Equal([Swallow, -1, -1], Hero.currentEquipedClass);
        Assert.Equal([301, 302, 303, 304], Seen<ClassSelectionUIElement>().Select(element => element.RootClassID).Order());
        Escape();
        Assert.DoesNotContain("Begin each battle with 30% Guard as Block.", Read());
        const string basicCard = "Deal 100% Might.";
        Assert.Contains(basicCard, Read());
        Tap("Cards to find");
        Assert.DoesNotContain(basicCard, Read());
        Tap("Class card 1001");
        Assert.Equal(PopupIndex.CardInfoPopup, TopPopup);
        Escape();
        Tap("Back");
        Assert.Contains("Empty", Read());
    }

    [Fact]
    public void A_hero_without_a_main_class_can_take_one()
    {
        var hero = OwnedHeroes.Copy(Atalanta);
        hero.currentEquipedClass[0] = -1;
        OwnedHeroes.Store(hero);
        OpenHeroPanel();
        Tap("ChangeClasses");
        Player.Picture("growth-no-main-class");
        Tap("ClassSlot 0", "Class101", "ChangeClass");
        Assert.Equal([Swallow, -1, -1], Hero.currentEquipedClass);
    }

    [Fact]
    public void Slots_that_may_not_be_changed_say_so()
    {
        ViewController.instance.OnSwitchView(new EquipClassViewParam(Hero, IsAllowToSelect: false));
        Player.Run(1);
        Tap("ClassSlot 0");
        Assert.Contains("Classes cannot be changed right now.", Read());
        Assert.Equal(PopupIndex.None, TopPopup);
    }

    [Fact]
    public void A_class_is_raised_to_the_top_and_reset_only_for_diamonds()
    {
        DataInventoryAPI.AddClassShard(Swallow, 80);
        DataInventoryAPI.SubtractItem(Item.Currency(CurrencyType.Diamonds, Purse(CurrencyType.Diamonds)));
        OpenHeroPanel();
        Tap("ClassSlot 0", "UpgradeShortcut", "GrowClass", "GrowClass");
        Escape();
        Assert.Equal((1013, 0), (Hero.MainClass, Books(Swallow)));
        Assert.Contains("Highest level", Read());

        Tap("ResetClass", "Confirm");
        Assert.Equal((1013, PopupIndex.NoticeClassPopup), (Hero.MainClass, TopPopup));
        Escape();
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Diamonds, 150));
        Tap("ResetClass");
        DoubleClick("Confirm");
        Assert.Equal((Swallow, 80, 0), (Hero.MainClass, Books(Swallow), Purse(CurrencyType.Diamonds)));
    }

    [Fact]
    public void A_quest_reward_is_claimed_once_and_only_when_it_is_reached()
    {
        QuestnAchievementController.instance.Add(TaskType.WinBattleWithCharacter, 12, true, Atalanta);
        OpenHeroPanel();
        Tap("Quests", "Reward 20");
        Assert.Contains("12/30", Read());
        Assert.Contains("Raise Atalanta to level +15", Read());
        Assert.Contains("0/15", Read());
        Assert.Equal(0, Shards(Atalanta));

        DoubleClick("Claim");
        Player.Run(1);
        Escape();
        Tap("Claim", "Reward 10", "Back");
        Assert.Equal((10, ViewIndex.SelectMapCampaignView), (Shards(Atalanta), View));
        Assert.Equal(["Enhance"], Seen<RoundButton>().Where(button => Seen<NewsMark>(button).Any()).Select(button => button.Name));
    }

    [Fact]
    public void Skills_are_learnt_in_order_while_points_last_and_another_tree_is_taken_after_a_reset()
    {
        SetLevel(3);
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Diamonds, 10));
        OpenHeroPanel();
        Tap("Skills");
        var slot = Seen<HeroSkillEquippedUI>().First();
        Tap(slot, "Raise", "Skill103");
        Assert.DoesNotContain("Learn", Read());
        Tap("Skill102", "Learn", "Skill103", "Learn");
        Assert.Equal((102, 0), (slot.Id, DataInventoryAPI.GetAvailableSkillPoint(Atalanta)));

        Player.Picture("growth-tree-cost");
        Tap("ResetTree");
        Player.Picture("growth-tree-reset");
        Tap("Confirm");
        Assert.Equal((PopupIndex.None, 1), (TopPopup, DataInventoryAPI.GetAvailableSkillPoint(Atalanta)));
        Tap(slot, "Preview111");
        Escape();
        Assert.Equal(-1, Hero.equippedSkillTreeDatas![0].idSkillTree);
        Tap(slot, "Learn121");
        Assert.Equal((121, PopupIndex.SkillTreePopup), (slot.Id, TopPopup));
    }

    [Fact]
    public void The_words_of_a_class_passive_are_explained_beside_it()
    {
        var hero = OwnedHeroes.Copy(Atalanta);
        hero.currentEquipedClass[0] = Storm;
        OwnedHeroes.Store(hero);
        ViewController.instance.OnSwitchView(new EquipClassViewParam(Hero, IsAllowToSelect: false));
        Player.Run(1);
        Player.RestOn(Seen<EquippedClassInformationView>().Single().MainClassArea, 1);
        Assert.Contains("Charge", Read());
    }

    [Fact]
    public void A_passive_reads_with_the_number_of_its_level()
    {
        Assert.Equal("Defence cards you play also deal 25% Might.", Plain(ClassPassiveHandle.GetSingleDescriptionPassive(Bull, true, 2)));
        Assert.EndsWith("on your second.", ClassPassiveHandle.GetSingleDescriptionPassive(Swallow, false, 1));
        Assert.Matches(@"deal \d+/25/<b><#\w+>\d+</color></b>%", ClassPassiveHandle.GetFullDescriptionPassive(Bull, true, 3));
    }

    [Fact]
    public void A_class_tells_no_rule_that_begins_at_a_higher_level()
    {
        try
        {
            foreach (string language in GameSettingConfig.OfferedLanguages)
            {
                Texts.Language = language;
                foreach (int root in ConfigController.ConfigInitCardDeck.Records.Select(static level => level.RootId).Distinct())
                    foreach (bool isMain in new[] { true, false })
                        Assert.DoesNotMatch(@"(?<!\d)0(?!\d)", Plain(ClassPassiveHandle.GetSingleDescriptionPassive(root, isMain, 1)));
            }
        }
        finally
        {
            Texts.Language = Texts.English;
        }
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    [InlineData(1440, 1080)]
    public void All_is_within_reach_in_other_windows(int width, int height)
    {
        _game.Dispose();
        _game = new(width, height);
        _game.EnterHome();
        OpenHeroPanel();
        foreach (string step in (string[])["Enhance", "HeroQuests", "Back", "ClassView", "ClassSlot 0", "Cards to find", "LaterCards", "EarlierCards"])
        {
            Tap(step);
            if (step is "Enhance" or "HeroQuests" or "ClassView" or "LaterCards") Player.Picture($"growth-{width}-{step}");
        }
        Assert.Equal(PopupIndex.SelectClassPopup, TopPopup);
    }

    static int Shards(int hero) => DataAPIController.GetData<int>(DataPath.SHARD_DATA, hero);

    static int Books(int root) => DataAPIController.GetData<int>(DataPath.CLASS_SHARD_DATA, root);

    static int Purse(CurrencyType type) => DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, type);

    static string Plain(string text) => Regex.Replace(text, "<[^>]*>", "");

    static List<string> Read() => Words().ConvertAll(Plain);

    static void SetLevel(int level)
    {
        var hero = OwnedHeroes.Copy(Atalanta);
        hero.level = level;
        OwnedHeroes.Store(hero);
        ViewController.RefreshHeroCollection();
    }

    /// <summary>The map is finished and its whole road is paid.</summary>
    static void Win(int map)
    {
        DataCampaignModeAPI.OnFinishMap(map, Atalanta);
        var saved = DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, map);
        Array.Fill(saved.rewardCompleted, true);
        DataAPIController.SetData(saved, DataPath.CAMPAIGN_MAP_DATA, map);
        foreach (var mark in ConfigController.ConfigCampaignMap.GetRecordByKeySearch(map)!.listReward) DataInventoryAPI.AddItems(mark.rewards);
    }

    void OpenHeroPanel(int map = 1)
    {
        ViewController.instance.OnSwitchView(ViewIndex.SelectMapCampaignView);
        Player.Run(1);
        Tap($"Map {map}", "Choose a hero", $"Hero {Atalanta}");
    }

    void Tap(params ReadOnlySpan<Spot> spots) => Player.TapEach(.6, spots);

    void DoubleClick(string name) => Player.DoubleClick(name, apart: .1, pause: .6);

    void Escape() => Player.Escape(.6);
}
