using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Heroes;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Dungeons;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Home;
using Mythloom.Screens.Information;
using Mythloom.Screens.Run;
using Mythloom.Screens.Souls;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Modes;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

public sealed class DungeonLobbyTests : IDisposable
{
    const int Hero = 17, Lender = 18, OtherLender = 19, Weakling = 22, Charges = 6, Swallow = 101, Fox = 102, Bull = 201;

    /// <summary>The first passive of <see cref="Lender"/> begins each battle with one.</summary>
    const int Fury = 11;

    StartedGame _game = null!;

    static ViewIndex View => ViewController.instance.currentView!.index;

    static PopupIndex Popup => PopupController.instance.GetTopPopupIndex();

    static int Keys => DataInventoryAPI.GetDungeonKeyItems().Sum(key => key.amount);

    static int Mileage => Item.GetItemAmount(Item.Currency(CurrencyType.Mileage, 0));

    static List<int> Borrowed => DataAdditionalPassiveAPI.GetListIDPassive(Hero);

    public void Dispose()
    {
        Assert.Empty(_game.Complaints);
        _game.Dispose();
    }

    [Fact]
    public void A_key_leads_through_hero_and_tree_to_the_map_and_the_clear_pays_once_although_the_game_closes_on_the_result()
    {
        Begin(highestTier: 4);
        int keys = Keys, passive = PassiveOf(Lender, 0);
        Gates.Modes.TryEnter();
        Look("dungeon-tile");
        Tap("dungeon");
        Look("doors-empty");
        Tap("Door 1");
        Assert.Null(Named<Button>("Open dungeon"));
        Tap("Door 1");
        Look("tiers");
        var open = Named<Button>("Open dungeon")!;
        Tap(open);
        open.Clicked!();
        var run = DungeonRuns.At(1)!;
        Assert.Equal((keys - 1, 4, true), (Keys, run.mapConfigData.tier, run.hasDailyTierClearingReward));
        Look("dungeon-info");
        EquipClass(banned: false, run);

        Tap("Enter dungeon", $"Hero {Hero}", "Soul slot 0", $"Lender {Lender}", "Done", "Back");
        Look("dungeon-hero");
        var lobby = Seen<DungeonLobbyView>().Single();
        _game.Stage.Tap("Start");
        lobby.OnSelectCharacter(Hero);
        AwaitMap();
        Assert.Equal((2, Charges - 1), (DungeonRuns.At(1)!.attempt.amount, DataAdditionalPassiveAPI.GetStack(passive)));
        PointerPlayer player = new(_game);
        player.Habits.Add(_ => DungeonOnScreen.ChooseRoom(player, _game.Stage));
        player.PlayUntil(() => Seen<CombatView>().Any());
        _game.Stage.RunUntil(() => CombatController.instance!.playerUnit is { isDispose: false } unit && unit.GetStackBuff(StringUtility.ToBuffKey(Fury)) == 1);

        BaseGameplayMode.instance!.OnExitToMainMenu();
        AwaitView(ViewIndex.DungeonLobbyView);
        Look("dungeon-attempt");

        // The attempt keeps the deck with which it began.
        Int2[] deck = [.. DungeonRuns.At(1)!.attempt.adventureData!.playerInventory.listDeck.Select(card => card.id)];
        EquipSwallowDeck();
        Tap("Enter dungeon");
        AwaitMap();
        var resumed = DataAPIController.GetData<AdventureData>(DataPath.DungeonMode.CURRENT_RUN_DATA_ADVENTURE_DATA);
        Assert.Equal(deck, resumed.playerInventory.listDeck.Select(card => card.id));
        Assert.Equal(2, DungeonRuns.At(1)!.attempt.amount);
        _game.Command("dungeon.run.complete Win");
        for (int taps = 0; taps < 30 && View != ViewIndex.DungeonRunResultView; taps++) Tap(new Vector2(960, 540));
        AwaitView(ViewIndex.DungeonRunResultView);
        Look("dungeon-won");
        Tap(Seen<ClassIconView>().First());
        Escape();
        Assert.Equal(ViewIndex.DungeonRunResultView, View);
        int mileage = Mileage, prize = DungeonRuns.RecordsOf(run).Tier.winRewardItems.Single(item => item.id == (int)CurrencyType.Mileage).amount;
        Assert.Equal("Claim all", Named<TextButton>("Leave result")!.Caption.Text);
        Tap("Bonus");
        Look("dungeon-bonus");
        Tap("Claim bonus");
        Assert.Equal("Collect", Named<TextButton>("Leave result")!.Caption.Text);
        Assert.Equal((PopupIndex.RewardPopup, mileage + prize), (Popup, Mileage));

        _game.Restart();
        _game.EnterHome();
        PopupController.instance.HideAllPopup();
        GotoViewUltility.TryGoToDungeonMode();
        Look("doors-cleared");
        Tap("Select door", "Bonus");
        Assert.Null(Named<Button>("Claim bonus"));
        Escape();
        var result = Seen<DungeonRunResultView>().Single();
        Tap("Leave result");
        result.OnReturnButtonClicked();
        Assert.Equal((ViewIndex.DungeonLobbyView, mileage + 2 * prize, Charges - 1), (View, Mileage, DataAdditionalPassiveAPI.GetStack(passive)));
        Assert.Null(DungeonRuns.At(1));
    }

    [Theory]
    [InlineData("Lose", "The dungeon stays as it is. Attempts left: 2", true)]
    [InlineData("Retreat", "This gate has closed for good.", false)]
    public void A_hero_who_falls_or_turns_back_while_attempts_are_left_retreats(string end, string line, bool isKept)
    {
        Begin();
        DungeonRuns.Open(1, 1, 0);
        DungeonRuns.BeginAttempt(new(Hero, 0));
        GotoViewUltility.TryGoToDungeonMode();
        _game.Stage.Run(1);
        Tap("Select door", "Enter dungeon");
        AwaitMap();
        _game.Command($"dungeon.run.complete {end}");
        AwaitView(ViewIndex.DungeonRunResultView);
        Look($"dungeon-{end}");
        Assert.Superset(new HashSet<string> { "Retreat", line }, Words().ToHashSet());
        Tap("Leave result");
        Assert.Equal(isKept, Named<Button>("Enter dungeon") is not null);
    }

    [Fact]
    public void Every_tier_says_for_which_heroes_it_is_and_they_can_reach_its_level()
    {
        Begin(highestTier: 8);
        GotoViewUltility.TryGoToDungeonMode();
        _game.Stage.Run(1);
        Tap("Select door");
        foreach (var tier in ConfigController.DungeonConfig.Tier.Records)
        {
            Tap($"Tier {tier.tier}");
            string advice = Words().Single(static words => words.StartsWith("Meant for")).Split('\n')[0];
            Assert.Contains(Enumerable.Range((int)CharacterTier.Rare, 3), stars => tier.recommendedEnhance[stars - 1] is var level
                && level < GameConfig.instance.GetMaxEnhanceLevel(stars) && advice == $"Meant for {stars}-star heroes at +{level}");
        }
    }

    [Fact]
    public void Locked_tiers_and_an_empty_key_ring_open_nothing_and_keys_come_back()
    {
        Begin(width: 1280, height: 720);
        int keys = Keys;
        GotoViewUltility.TryGoToDungeonMode();
        Look("doors-small");
        Tap("Daily bonus");
        Look("daily-locked");
        Assert.Contains("Clear tier III to earn the daily bonus.", Words());
        Escape();
        Tap("Select door", "Tier 3", "Tier locked");
        Look("tiers-locked");
        Assert.Null(Named<Button>("Open dungeon"));
        Escape();
        Assert.Equal(keys, Keys);
        DungeonModeDataAPI.UnlockNextTier(1);
        Tap("Select door");
        // The list opens where it was left, also when another tier was unlocked.
        Assert.NotNull(Named<Button>("Tier locked"));
        Escape();

        DataInventoryAPI.SubtractItem(Item.DungeonKey(1, keys));
        Tap("Select door");
        Look("no-key");
        Assert.Contains("No Key", Words());
        Escape();
        Assert.All(DungeonModeDataAPI.GetCurrentDungeonModeData().runs, Assert.Null);
        _game.Restart(daysAway: 1);
        _game.EnterHome();
        PopupController.instance.HideAllPopup();
        GotoViewUltility.TryGoToDungeonMode();
        _game.Stage.Run(1);
        Assert.Equal("3/6", Named<Counter>("Keys")!.Text);

        // A kind of key that the player lacks opens nothing either.
        Tap("Select door");
        Seen<DungeonGenerationPopup>().Single().SelectItem(Item.DungeonKey(2, 1));
        Tap("Open dungeon");
        Assert.Equal((3, null), (Keys, DungeonRuns.At(0)));
    }

    [Fact]
    public void Giving_up_rerolling_and_closing_ask_first_and_hand_the_charges_back()
    {
        Begin(highestTier: 8);
        int passive = Borrow();
        foreach (var (slot, tier) in (ReadOnlySpan<(int, int)>)[(0, 8), (1, 1), (2, 3)]) Assert.Equal(DungeonRefusal.None, DungeonRuns.Open(1, tier, slot));
        DungeonRuns.BeginAttempt(new(Hero, 0));
        Seen<HomeViewMobile>().Single().OnPlayModeHandle([(int)ViewIndex.DungeonLobbyView]);
        Look("doors-full");
        Tap("Daily bonus");
        Look("daily-bonus");
        Assert.Contains("Left today: 0", Words());
        Escape();
        _game.Stage.Wheel("Door 1", -1);
        _game.Stage.Run(1);
        // The same door is still in front after a look into the shop.
        Tap("shop_tab_dungeon_pass");
        Escape();
        Assert.Contains(Words(), text => text.EndsWith("waits behind this gate."));
        // A double click on a side door brings it to the front, and no other.
        _game.Stage.DoubleClick("Door 0", apart: .2, pause: 1);
        Assert.Equal("Door 0", Seen<Button>().Where(static button => button.Name.StartsWith("Door ")).MaxBy(static door => door.Scale.X)!.Name);
        Tap("Door 0", "Hero deck");
        Assert.Equal(PopupIndex.CustomDeckInfoPopup, Popup);
        Escape();
        Tap("Switch info");
        Look("dungeon-info-8");
        Tap("Curse list");
        Look("dungeon-curses");
        Assert.Equal(PopupIndex.CurseListPopup, Popup);
        Escape();

        Tap("Abandon", "No");
        Assert.Equal(Charges - 1, DataAdditionalPassiveAPI.GetStack(passive));
        DataAdditionalPassiveAPI.SetSlots(Hero, []);
        Tap("Abandon", "Yes");
        Look("dungeon-retreat");
        Assert.Equal((Charges, 2), (DataAdditionalPassiveAPI.GetStack(passive), DungeonRuns.At(0)!.attempt.amount));
        int seed = DungeonRuns.At(0)!.mapConfigData.seed;
        Tap("Leave result", "Reroll dungeon", "Yes");
        Assert.NotEqual(seed, DungeonRuns.At(0)!.mapConfigData.seed);
        Assert.Equal(3, DungeonRuns.At(0)!.attempt.amount);
        Assert.Null(Named<Button>("Reroll dungeon"));
        Tap("Close dungeon", "Yes");
        Assert.Null(DungeonRuns.At(0));

        DungeonRuns.At(1)!.attempt.amount = 1;
        Borrow();
        DungeonRuns.BeginAttempt(new(Hero, 1));
        Tap("Select door");
        Assert.Null(Named<Button>("Abandon"));
        Tap("Close dungeon", "Yes");
        Look("dungeon-lost");
        Assert.Contains("Defeat", Words());
        int mileage = Mileage;
        Escape();
        Assert.Equal((ViewIndex.DungeonLobbyView, mileage, Charges), (View, Mileage, DataAdditionalPassiveAPI.GetStack(passive)));
        Assert.Contains("Open dungeons: 1", Words());
    }

    [Fact]
    public void A_banned_class_a_broken_deck_and_a_used_up_passive_cost_no_attempt()
    {
        Begin(highestTier: 8);
        int passive = Borrow();
        DungeonModeDataAPI.GenerateNewRandomFromKey(1, 8, DungeonItinerary.SeedOf(mapId: 1, tier: 8));
        var run = DungeonRuns.At(0)!;
        EquipClass(banned: true, run);
        GotoViewUltility.TryGoToDungeonMode();
        _game.Stage.Run(1);
        Tap("Select door", "Enter dungeon", $"Hero {Hero}", "GreyStart");
        Look("banned-class");
        Tap("Change banned classes");
        Assert.Equal(ViewIndex.EquippedClassInformationView, View);
        EquipClass(banned: false, run);
        Escape();
        Assert.NotNull(Named<Button>("Start"));

        // The deck is for another class than the hero has by now.
        EquipSwallowDeck();
        Tap("Start");
        Assert.Equal(PopupIndex.CommonPopup, Popup);
        Tap("Confirm");
        Assert.Equal((Swallow, 3), (OwnedHeroes.Find(Hero)!.MainClass, DungeonRuns.At(0)!.attempt.amount));
        DataCustomDeckAPI.UnEquipCustomDeck(Hero);

        for (int used = 0; used < Charges; used++) DataAdditionalPassiveAPI.SubtractStack(passive);
        Tap("Back", "Enter dungeon", $"Hero {Hero}", "GreyStart");
        Look("out-of-charges");
        Tap("To the tree");
        Look("tree-used-up");
        Escape();
        Tap("GreyStart");
        Assert.Equal((PopupIndex.TreeOfSoulsOutOfStackPopup, 3), (Popup, DungeonRuns.At(0)!.attempt.amount));

        // Two icons count down for this passive now: the popup's and the panel's.
        _game.Stage.UtcNow = _game.Stage.UtcNow.AddHours(1);
        Escape();
        Assert.Equal(1, DataAdditionalPassiveAPI.GetStack(passive));
        Assert.NotNull(Named<Button>("Start"));
    }

    [Fact]
    public void The_tree_lends_each_passive_once_and_stores_only_what_is_confirmed()
    {
        Begin();
        _game.Command($"character.level {Hero} 22");
        var first = PassiveOf(Lender, 0);
        var second = PassiveOf(Lender, 1);
        var third = PassiveOf(OtherLender, 1);
        ViewController.instance.OnSwitchView(new TreeOfSoulsParam(Hero));
        Look("tree-empty");
        Tap("Lantern 3", "Change 0");
        _game.Stage.Hover($"Lender {Weakling}");
        Look("lenders-empty");
        Assert.Superset(new[] { 0, 1 }.Select(place => HeroSkillInfomation.Explain(PassiveOf(Weakling, place)).HeaderText).ToHashSet(), Words().ToHashSet());
        Assert.Null(Named<Button>($"Lender {Hero}"));
        Tap($"Lender {Lender}", "Back");
        Assert.Equal([-1, -1, -1, -1], Borrowed);

        Tap("Change 0", $"Lender {Weakling}", $"Lender {Lender}", "Next slot", $"Lender {Lender}", "Lent passive 0");
        Look("lenders");
        Tap("Slot 3", "Slot 2", $"Lender {Lender}", $"Lender {OtherLender}", "Lent passive 1", "Done");
        Assert.Equal([first, second, third, -1], Borrowed);
        DataAdditionalPassiveAPI.SubtractStack([second, second]);
        Tap("Enhance", "Back");
        Look("tree");
        _game.Stage.RestOn(Seen<SkillMedal>().ElementAt(1), 1);
        string countdown = Words().Single(text => text.StartsWith("Charges"));
        _game.Stage.UtcNow = _game.Stage.UtcNow.AddMinutes(1);
        _game.Stage.Run(.1);
        Assert.NotEqual(countdown, Words().Single(text => text.StartsWith("Charges")));

        // From the last open slot the next is the first.
        Tap("Change 2", "Next slot", "Lent passive 0", "Done");
        Assert.Equal([-1, second, third, -1], Borrowed);
        Tap("Reset passives", "Confirm");
        Assert.Equal([-1, -1, -1, -1], Borrowed);
        Assert.Equal((Charges - 2, true), (DataAdditionalPassiveAPI.GetStack(second), DataAdditionalPassiveAPI.GetPassiveData(Hero).noti));
    }

    [Fact]
    public void A_class_that_does_not_fit_the_own_deck_is_equipped_only_with_consent_and_removed_at_once()
    {
        Begin();
        DungeonRuns.Open(1, 1, 0);
        DataInventoryAPI.UnlockClasses([Fox, Bull], Hero);
        var hero = OwnedHeroes.Copy(Hero);
        (hero.level, hero.currentEquipedClass) = (6, [Swallow, Bull, -1]);
        OwnedHeroes.Store(hero);
        EquipSwallowDeck();
        ViewController.instance.OnSwitchView(new DungeonLobbyViewData(0));
        _game.Stage.Run(1);
        Tap("Enter dungeon", $"Hero {Hero}", "ChangeClasses", "ClassSlot 0", $"Class{Fox}", "ChangeClass");
        Assert.Equal((PopupIndex.CommonPopup, Swallow), (Popup, OwnedHeroes.Find(Hero)!.MainClass));
        Tap("Confirm");
        Assert.Equal(Fox, OwnedHeroes.Find(Hero)!.MainClass);
        Escape();
        Tap("ClassSlot 1", "UnequipClass");
        Assert.Equal([Fox, -1, -1], OwnedHeroes.Find(Hero)!.currentEquipedClass);
    }

    static void EquipSwallowDeck()
    {
        CardCollectionData dart = new(1004, 0, 20);
        DataCustomDeckAPI.AddCardsCollection([dart]);
        DeckDraft deck = new(null);
        deck.SetClasses([Swallow, -1, -1]);
        deck.AddCard(dart, 20);
        Assert.True(deck.TryStore());
        DataCustomDeckAPI.EquipCustomDeck(Hero, 0);
    }

    static int PassiveOf(int hero, int index) => ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.lsPassiveData[index].id;

    static int Borrow()
    {
        BorrowingDraft draft = new(Hero, 0);
        draft.ChooseLender(Lender);
        draft.Save();
        return draft.Current.idPassive;
    }

    /// <summary>Gives the hero one class at its second level.</summary>
    static void EquipClass(bool banned, DungeonModeRun run)
    {
        var roots = ConfigController.ConfigInitCardDeck.Records.Select(row => row.RootId);
        int root = roots.First(id => id != Swallow && DungeonRuns.BannedClassesOf(run).Contains(id) == banned);
        var hero = OwnedHeroes.Copy(Hero);
        hero.listUnlockedClasses.AddRange([root, root * 10 + 2]);
        (hero.currentClassLevelID[StringUtility.ToKey(root)], hero.currentEquipedClass) = (root * 10 + 2, [root * 10 + 2, -1, -1]);
        OwnedHeroes.Store(hero);
    }

    void Begin(int highestTier = 1, int width = 1920, int height = 1080)
    {
        _game = new(width, height);
        _game.EnterHome();
        _game.Command("unlock-map 4");
        DataAPIController.SetData(250, DataPath.PLAYER_HIGHEST_ENDLESS_SCORE);
        FeatureUnlockAPI.OnUpdateEndlessHighestScore(250);
        DataInventoryAPI.AddItems([.. ((int[])[Lender, OtherLender, Weakling]).Where(id => OwnedHeroes.Find(id) is null).Select(id => Item.Hero(id))]);
        _game.Command($"character.level {Hero} 17", $"character.level {Lender} 14", $"character.level {OtherLender} 12", $"character.level {Weakling} 11");
        _game.Command($"dungeon.unlocktier.set {highestTier}");
        _game.SkipAnnouncements();
        _game.Stage.Run(2);
    }

    void AwaitMap() => _game.Stage.RunUntil(() => !LoadingController.IsCovered && RunScene.Current?.Ui.dungeonMap is { IsFinishedShowSequence: true }, 30);

    void AwaitView(ViewIndex view) => _game.Stage.RunUntil(() => View == view && !LoadingController.IsCovered, 30);

    void Tap(params ReadOnlySpan<Spot> spots) => _game.Stage.TapEach(.8, spots);

    void Escape() => _game.Stage.Escape(1.5);

    void Look(string picture)
    {
        _game.Stage.Run(1);
        _game.Stage.Picture(picture);
    }
}
