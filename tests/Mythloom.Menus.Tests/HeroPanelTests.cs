using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Information;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

public sealed class HeroPanelTests : IDisposable
{
    const int Atalanta = 17, Enkidu = 18, Isis = 19, Odin = 34, LacLongQuan = 37, Swallow = 101, Bull = 201, Mirror = 303, Lantern = 304;

    readonly StartedGame _game = new();

    public HeroPanelTests() => _game.EnterHome();

    Headless Player => _game.Stage;

    static SelectHeroCampaignContainer Panel => Seen<SelectHeroCampaignContainer>().Single();

    static IEnumerable<string> Listed =>
        Seen<Button>(Panel).Where(head => head.Name.StartsWith("Hero "))
            .OrderBy(head => -head.ScreenPlace.Y).ThenBy(head => head.ScreenPlace.X).Select(head => head.Name);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_chosen_hero_is_shown_as_he_is_and_a_double_click_starts_one_run_with_him()
    {
        Change(Enkidu, hero => hero.level = 4);
        DataAPIController.SetData(new[] { false, true }, DataPath.CAMPAIGN_MAP_CLEARED_BY_ID_HERO, Enkidu);
        Open(map: 2);
        Assert.Equal(["Hero 18", "Hero 17", "Hero 19", "Hero 34"], Listed.Take(4));
        Assert.Equal("Hero 18", Seen<Seal>(Panel).Single(seal => seal.Name == "Cleared").Parent!.Parent!.Name);
        var stats = ConfigController.ConfigCharacter.GetRecordByKeySearch(Enkidu)!.statData.ToDictionary(
            stat => stat.statType, stat => Math.Round(stat.statBase + 3 * stat.enhanceFactor[0], 2));
        Assert.Equal(
            [
                $"{stats[StatType.PhysicalPower]}", $"{stats[StatType.MagicalPower]}", $"{stats[StatType.ElementalPower]}",
                $"{Math.Floor(stats[StatType.MaxHP])}", $"{stats[StatType.AmplifyHealing]}", $"{stats[StatType.AmplifyBlock]}", "10",
            ],
            Seen<HeroStatInfomation>().Select(line => line.Reading));
        Assert.DoesNotContain(Texts.General("god_enhance_too_low", 3), Words());

        Tap("Hero 19");
        Player.Picture("hero");
        Assert.Equal([false, true, true, false, true, false, false], Seen<HeroStatInfomation>().Select(line => line.IsLit));
        foreach (var (line, mainClass, isUnused) in ((int, int, bool)[])[(2, Lantern, false), (4, Lantern, true), (2, Mirror, true)])
        {
            Change(Isis, hero => hero.currentEquipedClass = [mainClass, -1, -1]);
            Player.RestOn(Seen<HeroStatInfomation>().ElementAt(line), 1);
            Assert.Equal(isUnused, Words().Any(text => text.Contains(Texts.General("stat_unused"))));
        }
        Assert.Superset(new HashSet<string> { "Isis", "Lantern", Texts.General("god_enhance_too_low", 3) }, Words().ToHashSet());

        var start = Seen<TextButton>().Single(button => button.Name == "Start").ScreenPlace + new System.Numerics.Vector2(-50, 50);
        Player.Tap(start);
        Player.Tap(start);
        Player.Run(.2);
        Player.RunUntil(() => !LoadingController.IsCovered);
        Assert.Equal(new[] { 0, 1 }, new[] { Enkidu, Isis }.Select(hero => OwnedHeroes.Find(hero)!.playTime));
        Assert.Equal(PopupIndex.None, PopupController.instance.GetTopPopupIndex());
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void The_first_of_the_list_is_selected_and_among_equals_that_is_who_was_played_last()
    {
        Open();
        Assert.Equal(("Hero 18", Enkidu), (Listed.First(), Panel.idCharacter));
        _game.BeginRun(map: 1, Isis);
        _game.LeaveRun();
        DataInventoryAPI.AddItem(Item.Hero(Odin));
        foreach (var (map, hero) in new[] { (1, Isis), (3, Odin) })
        {
            _game.GoHome();
            Open(map);
            Assert.Equal(($"Hero {hero}", hero), (Listed.First(), Panel.idCharacter));
        }
    }

    [Fact]
    public void Hearts_are_saved_and_every_order_keeps_the_choice_also_where_the_map_names_its_heroes()
    {
        Change(Enkidu, hero => hero.level = 3);
        Open();
        Tap("Hero 19");
        Tap("Favour");
        Assert.True(OwnedHeroes.Find(Isis)!.isFavorite);

        Tap("Sort");
        Tap("Favourites first");
        Assert.Equal(["Hero 19", "Hero 18", "Hero 17", "Hero 34"], Listed.Take(4));
        Tap("Widen");
        Player.Picture("hero-wide");
        Assert.Single(Seen<Button>(Panel).Where(head => head.Name is "Hero 17" or "Hero 18" or "Hero 19").DistinctBy(head => head.ScreenPlace.Y));
        Tap("Widen");
        Tap("Unfavour");
        Assert.Equal(["Hero 18", "Hero 17", "Hero 19", "Hero 34"], Listed.Take(4));
        Assert.Equal(Isis, Panel.idCharacter);
    }

    [Fact]
    public void All_that_a_hero_has_explains_itself()
    {
        Open();
        Tap("Hero 17");
        (string? Page, string Spot, string Title, string Words)[] cases =
        [
            (null, "Might", "Might", "damage"),
            (null, "ClassSlot 0", "Swallow", "Every third card"),
            (null, "ClassSlot 2", "Sub class", "Opens at hero level +15."),
            (null, "Passive 171", "Off the Line", "Attacks deal 40% more"),
            (null, "Passive 172", "Golden Apple", "Opens at hero level +7."),
            ("Resistances", "Fire Resistance", "Fire Resistance", "fire damage"),
            ("Skills", "SkillSlot 1", "Skill slot", "Opens at hero level +7."),
            (null, "HeroUniqueSkillEquippedUI", "", "Opens at hero level +3."),
        ];
        foreach (var (page, spot, title, words) in cases)
        {
            if (page != null) Tap(page);
            Player.RestOn(spot, .6);
            Assert.True(TooltipSystem.instance.IsActive, spot);
            Assert.Contains(title, TooltipSystem.instance.listData[0].HeaderText);
            Assert.Contains(words, TooltipSystem.instance.listData[0].ContentText);
        }
        Player.Picture("hero-skill-hint");

        // What a click opens is not said a second time.
        Tap("SkillSlot 0");
        Player.Picture("hero-skill");
        Assert.Single(Seen<TooltipPanel>(), panel => Words(panel)[0] == Words(Seen<TooltipPanel>(Panel).Single())[0]);
    }

    [Fact]
    public void Who_is_not_owned_or_not_named_by_the_tale_stays_at_home_and_the_player_hears_why()
    {
        DataInventoryAPI.AddShard(LacLongQuan, 30);
        var host = ViewController.instance.overlayAnchorParent.Add(new TaleOfOne(Enkidu));
        host.Panel.OnShowView();
        Player.Run(1);
        Assert.Equal(Enkidu, Panel.idCharacter);

        foreach (var (hero, why) in new[] { (Atalanta, "require_character_campaign"), (Odin, "hero_not_owned"), (LacLongQuan, "hero_can_join") })
        {
            Tap($"Hero {hero}");
            Player.Tap("LockedStart");
            Assert.Equal([Texts.General(why)], Words(Seen<ToastPanel>().Single()));
            // Shards would not help.
            Assert.DoesNotContain(Texts.General("god_enhance_too_low", 9), Words(Panel));
            Assert.Superset(new HashSet<string> { Texts.General("require_character_campaign"), Texts.General(why) }, Words(Panel).ToHashSet());
            host.Panel.OnSelectAdventure();
        }
        Assert.Empty(host.Sent);
        Tap($"Hero {Enkidu}", "Start");
        Assert.Equal([Enkidu], host.Sent);
        Tap($"Hero {Odin}");
        Player.Run(3);
        // The first passive comes with the hero.
        Assert.Equal([false, true], Seen<HeroSkillInfomation>(Panel).Select(static passive => passive.Meaning[0].ContentText.Contains("Opens at hero level")));
        Player.Picture("hero-locked");
        Assert.DoesNotContain(Seen<Button>(Panel), button => button.Name is "Start" or "Quests" or "Favour" or "ClassSlot 0");
    }

    [Fact]
    public void Every_errand_ends_on_the_same_hero_as_he_is_now()
    {
        DataInventoryAPI.AddShard(Isis, 10);
        Open();
        Tap("Hero 19");
        Assert.Single(Seen<NewsMark>(Seen<Button>(Panel).Single(button => button.Name == "Enhance")));
        foreach (var (errand, view) in new[]
            { ("Quests", ViewIndex.HeroQuestView), ("ChangeClasses", ViewIndex.EquippedClassInformationView), ("Enhance", ViewIndex.HeroEnhancementView) })
        {
            var spot = Seen<Button>(Panel).Single(button => button.Name == errand).ScreenPlace;
            Player.Tap(spot);
            Player.Run(.1);
            Player.Tap(spot);
            Player.Run(1);
            Assert.Equal(PopupIndex.None, PopupController.instance.GetTopPopupIndex());
            Assert.Equal(view, ViewController.instance.currentView!.index);
            if (errand == "Enhance") Tap("GrowHero");
            Player.Escape();
            Assert.Equal(Isis, Panel.idCharacter);
        }
        Assert.Contains("+1", Words(Panel));
        Assert.Contains("87", Words(Panel));
        Assert.Empty(Seen<NewsMark>(Seen<Button>(Panel).Single(button => button.Name == "Enhance")));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_skill_that_is_raised_from_the_panel_costs_its_point_there_and_outlives_a_change_of_classes()
    {
        Change(Atalanta, hero => hero.level = 3);
        Open();
        Tap("Hero 17", "Skills");
        var skills = Seen<HeroSkillGroupContainer>().Single();
        Assert.NotEmpty(Seen<NewsMark>(skills));
        int before = OwnedHeroes.Find(Atalanta)!.equippedSkillTreeDatas![0].EndPathId;
        Tap("SkillSlot 0");
        Tap("Raise");
        Player.Picture("hero-skill-tree");
        Tap("Learn");
        if (PopupController.instance.TopPopup != null) Player.Press(Key.Escape);
        Player.Run(1);
        Assert.Empty(Seen<NewsMark>(skills));
        Tap("Advised");
        Assert.NotEqual(before, OwnedHeroes.Find(Atalanta)!.equippedSkillTreeDatas![0].EndPathId);
    }

    [Fact]
    public void Open_slots_lead_to_the_classes_and_the_advice_puts_no_class_into_two_of_them()
    {
        DataInventoryAPI.UnlockClass(Lantern, Atalanta);
        Change(Atalanta, hero => (hero.level, hero.currentEquipedClass) = (6, [Lantern, Swallow, -1]));
        Open();
        Tap("Hero 17");
        Player.Tap("ClassSlot 2");
        Assert.Equal(["Opens at hero level +15."], Words(Seen<ToastPanel>().Single()));
        Tap("ClassSlot 1");
        Assert.Equal(PopupIndex.SelectClassPopup, PopupController.instance.GetTopPopupIndex());
        Player.Escape();

        Tap("Advised");
        Assert.Equal(["Still to unlock: Serpent."], Words(Seen<ToastPanel>().Single()));
        Assert.Equal([Swallow, Lantern, -1], OwnedHeroes.Find(Atalanta)!.currentEquipedClass);
        Assert.Equal(["Swallow", "Lantern", ""], Seen<ClassUIElement>().Select(slot => Words(slot).Single()));
    }

    [Fact]
    public void Slots_are_filled_swapped_and_emptied_but_the_main_one_never_stays_empty()
    {
        (int[] Before, int Slot, int Chosen, int[] After)[] cases =
        [
            ([Swallow, -1, -1], 1, Bull, [Swallow, Bull, -1]),
            ([Swallow, Bull, -1], 1, Bull, [Swallow, -1, -1]),
            ([Swallow, Bull, -1], 0, Bull, [Bull, Swallow, -1]),
            ([Swallow, Bull, -1], 2, Bull, [Swallow, -1, Bull]),
            ([Swallow, Bull, -1], 0, Swallow, [Swallow, Bull, -1]),
            ([Swallow, Bull, -1], 2, Swallow, [Swallow, Bull, -1]),
        ];
        foreach (var (before, slot, chosen, after) in cases)
        {
            Change(Atalanta, hero => hero.currentEquipedClass = [.. before]);
            Assert.Equal(!before.SequenceEqual(after), new ClassChanger(OwnedHeroes.Copy(Atalanta), () => { }).OnEquippedClassToSlot(slot, chosen));
            Assert.Equal(after, OwnedHeroes.Find(Atalanta)!.currentEquipedClass);
        }
        Assert.False(new ClassChanger(OwnedHeroes.Copy(Atalanta), () => { }).OnRemove(0));
    }

    static void Change(int id, Action<PlayerHeroData> change)
    {
        var hero = OwnedHeroes.Copy(id);
        change(hero);
        OwnedHeroes.Store(hero);
    }

    void Open(int map = 1)
    {
        ViewController.instance.OnSwitchView(ViewIndex.SelectMapCampaignView);
        Player.Run(1);
        Seen<SelectMapCampaignView>().Single().OnSelectMapFromMapInfo(map);
        Player.Run(1);
    }

    void Tap(params ReadOnlySpan<Spot> spots) => Player.TapEach(1, spots);

    sealed class TaleOfOne : BasePrepareGamemodeView
    {
        public TaleOfOne(int hero) : base(GameMode.Campaign) => (ListHeroPool, Panel) = ([hero], Add(new SelectHeroCampaignContainer(this)));

        public SelectHeroCampaignContainer Panel { get; }

        public List<int> Sent { get; } = [];

        public override int StartStage => 2;

        public override int GetCurrentRecommendedLevel(CharacterTier tier) => 9;

        public override void OnSelectCharacter(int id) => Sent.Add(id);
    }
}
