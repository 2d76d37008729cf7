using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Heroes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Decks;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Library;
using Mythloom.Screens.Widgets;
using Mythloom.Spare;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

public sealed class DeckTests : IDisposable
{
    const int Hero = 17, Swallow = 101, Fox = 102;

    readonly StartedGame _game = new();

    public DeckTests() => _game.EnterHome();

    static ViewIndex View => ViewController.instance.currentView!.index;

    static PopupIndex Popup => PopupController.instance.GetTopPopupIndex();

    static CustomDeckData? Deck => DataCustomDeckAPI.GetCustomDeckDataByDeckId(0);

    static List<string> Shelved =>
        [.. Seen<Node>(ViewController.instance.currentView).Select(node => node.Name).Where(name => name.StartsWith("Card ")).Order()];

    Headless Stage => _game.Stage;

    public void Dispose() => _game.EndWithoutComplaints();

    [Fact]
    public void The_library_is_open_from_the_start_and_the_collection_comes_with_the_dungeons_and_the_classes_cards()
    {
        Tap("cards");
        Assert.Null(Named<Node>("custom_deck"));
        Assert.DoesNotContain("Not owned", string.Concat(Words()));
        Tap("Filter", "classes 101", "card_rarity 4", "ApplyFilter");
        Assert.Equal(["Card 1017_0"], Shelved);
        Tap("Filter", "card_rarity 4");
        Stage.Escape();
        Tap("No", "Card 1017_0");
        Assert.Equal(PopupIndex.CardInfoPopup, Popup);
        Stage.Escape();

        OpenDungeons(claims: false);
        ViewController.instance.OnSwitchView(ViewIndex.HomeView);
        ViewController.instance.OnSwitchView(ViewIndex.CardLibraryView);
        Stage.Run(1);
        Assert.Contains("Card 1004_0", Shelved);
        Tap("OK");
        Assert.Equal(PopupIndex.RewardPopup, Popup);
        Stage.Run(1);
        Stage.Escape();
        Tap("card_library", "Filter", "classes 101");
        Tap("ApplyFilter");
        var missing = Named<Node>("Card 1017_0")!;
        Assert.Contains("Not owned", string.Concat(Words(missing)));
        Assert.Single(Seen<CardContainerUI>(missing));
        Stage.Picture("library");
        Assert.False(HeroDecks.CheckCardRewardClaimable(out _, out _));
    }

    [Fact]
    public void A_deck_built_from_a_sample_and_changed_by_hand_is_what_the_run_starts_with()
    {
        OpenDungeons();
        OpenHeroPanel();
        Tap("Decks", "NewDeck");
        Stage.DoubleClick("EquipClass", apart: .2, pause: 1);
        Tap("DeckSlot 1");
        Assert.Equal(Texts.General("equip"), Named<TextButton>("EquipClass")!.Caption.Text);
        Tap("ClassesDone", "Samples");
        Tap("Deck slot 1011");
        Stage.Picture("deck-sample");
        Stage.Escape();
        Tap("Deck slot 1", "UseDeck", "Card 1011_0", "ConfirmAmount");
        Tap("QuickSelect", "In deck 1006_0", "Card 1003_0", "Card 1003_0");
        Stage.Picture("deck-editor");
        Stage.Escape();
        Assert.Null(Deck);
        Tap("Save");
        Stage.Picture("deck-choice");
        Assert.False(DataCustomDeckAPI.HasEquipCustomDeck(Hero));
        Tap("Deck slot 0", "UseDeck", "Back", "Start");
        Stage.RunUntil(() => !LoadingController.IsCovered);
        Assert.Equal([1001, 1002, 1003, 1003, 1004, 1005, 1005, 1005, 1006, 1006, 1006, 1008, 1011], ShoppingTrip.RunDeck.Select(card => card.id.x).Order());
    }

    [Fact]
    public void An_unfinished_deck_is_stored_and_the_hero_keeps_the_one_he_has()
    {
        OpenDungeons();
        OpenHeroPanel();
        Tap("Decks", "NewDeck");
        Stage.DoubleClick("EquipClass", apart: .2, pause: 1);
        Tap("ClassesDone", "Card 1004_0", "ConfirmAmount");
        Stage.Escape();
        Tap("Save", "Confirm");
        Assert.Equal((1, false), (Deck!.cards.Values.Sum(), DataCustomDeckAPI.HasEquipCustomDeck(Hero)));
    }

    [Fact]
    public void Classes_that_the_coming_run_bans_are_marked_for_a_new_deck()
    {
        OpenDungeons();
        ViewController.instance.OnSwitchView(new CustomDeckViewData(-1, Hero, -1, [Swallow]));
        Stage.Run(1);
        Assert.Equal((true, false), (IsMarked(Swallow), IsMarked(Fox)));

        static bool IsMarked(int idClass) => Words(Named<Node>($"Class{idClass}")).Exists(static word => word.Contains(Texts.General("class_banned")));
    }

    [Fact]
    public void Cards_taken_apart_pay_once_and_the_deck_that_loses_them_cannot_start_a_run()
    {
        OpenDungeons();
        StoreDeck(Swallow);
        DataCustomDeckAPI.EquipCustomDeck(Hero, 0);
        int spirit = Spirit();
        ViewController.instance.OnSwitchView(ViewIndex.CardLibraryView);
        Stage.Run(1);
        Tap("BurnMode");
        var copies = Named<QuantityStepper>("CopiesPerStack")!;
        Stage.Tap(Named<Node>("More", copies)!);
        Tap("SelectAll");
        Assert.Equal(1, copies.Value);
        Tap("SelectNone", "Card 1001_0");
        Stage.Tap(Named<Node>("More", Named<Node>("Card 1001_0"))!);
        Tap("Burn");
        Tap("ConfirmBurn");
        Assert.Equal(spirit, Spirit());
        Stage.DoubleClick("Confirm", .05, 2);
        Assert.Equal(spirit + 20, Spirit());
        Assert.DoesNotContain("Card 1001_0", Shelved);
        PopupController.instance.HideAllPopup();

        OpenHeroPanel();
        Tap("Start", "Change deck", "Deck slot 0");
        Assert.Null(Named<Node>("UseDeck"));
        Tap("DeleteDeck", "Confirm");
        Assert.Equal((null, false), (Deck, DataCustomDeckAPI.HasEquipCustomDeck(Hero)));

        static int Spirit() => DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, CurrencyType.CardSpirit);
    }

    [Fact]
    public void A_deck_of_a_locked_class_leads_through_its_unlock_and_later_class_changes_ask_first()
    {
        OpenDungeons();
        _game.Command("add-all-card 3", "inventory.add-class 102 20");
        StoreDeck(Fox);
        OpenHeroPanel();
        Tap("Decks", "Deck slot 0", "UseDeck");
        Tap("GetBooks");
        Assert.Equal(PopupIndex.MysteriousMerchantPopup, Popup);
        Stage.Escape();
        Tap("Class102", "GrowClass");
        Stage.Escape();
        Tap("Confirm", "Back");
        Assert.Equal((Fox, 0), (OwnedHeroes.Find(Hero)!.MainClass, ClassBooks.Record(Fox).BooksHeld));

        Tap("ClassSlot 0", "Class101", "ChangeClass");
        Assert.Equal(Fox, OwnedHeroes.Find(Hero)!.MainClass);
        Tap("Confirm");
        Stage.Escape();
        Assert.Equal(Swallow, OwnedHeroes.Find(Hero)!.MainClass);
        Assert.NotEmpty(Seen<NewsMark>(Named<Node>("Decks")));
        Tap("Start", "Confirm");
        Assert.Equal((Fox, ViewIndex.SelectMapCampaignView), (OwnedHeroes.Find(Hero)!.MainClass, View));
        Assert.Empty(Seen<NewsMark>(Named<Node>("Decks")));
    }

    [Theory]
    [InlineData(GameMode.Dungeon, 0, 1, true)]
    [InlineData(GameMode.Endless, 0, 1, false)]
    [InlineData(GameMode.Dungeon, 1, 1, false)]
    [InlineData(GameMode.Dungeon, 1, 2, true)]
    public void The_view_of_the_classes_guards_the_deck_only_for_a_dungeon_and_there_from_upgrades_too(GameMode mode, int slot, int level, bool isAsked)
    {
        OpenDungeons();
        StoreDeck(Swallow);
        DataCustomDeckAPI.EquipCustomDeck(Hero, 0);
        DataInventoryAPI.UnlockClass(Fox, Hero);
        if (level > 1) new HeroClassEditor(OwnedHeroes.Copy(Hero)).Upgrade(ClassBooks.Record(Swallow));
        var hero = OwnedHeroes.Copy(Hero);
        hero.level = PlayerHeroData.LEVEL_TO_UNLOCK_CLASS[0];
        OwnedHeroes.Store(hero);
        ViewController.instance.OnSwitchView(new EquipClassViewParam(OwnedHeroes.Copy(Hero), IsAllowToSelect: true, GameMode: mode));
        Stage.Run(1);
        Tap($"ClassSlot {slot}", "Class102", "ChangeClass");
        Assert.Equal((!isAsked, isAsked), (OwnedHeroes.Find(Hero)!.currentEquipedClass[slot] == Fox, Popup == PopupIndex.CommonPopup));
    }

    [Fact]
    public void Editing_asks_before_cards_or_changes_are_lost_and_a_name_is_never_markup()
    {
        OpenDungeons();
        ViewController.instance.OnSwitchView(new CardLibraryParam(1));
        Stage.Run(1);
        Tap("NewDeck");
        StoreDeck(Swallow);
        Stage.Escape();
        Tap("Deck slot 0", "Favourite", "DeckName");
        Stage.Press(Key.A, command: true);
        Stage.Type("<size=99>Owls");
        Tap("EditDeck", "ChangeDeckClasses", "Class102", "EquipClass");
        Tap("SwitchBack");
        Stage.Escape();
        Assert.Equal((PopupIndex.None, true), (Popup, Named<Node>("In deck 1004_0") != null));

        Tap("ChangeDeckClasses", "Class102", "EquipClass", "ConfirmClassChange", "ClassesDone");
        Assert.Null(Named<Node>("In deck 1004_0"));
        Tap("SaveDeck");
        Stage.Escape();
        Stage.Escape();
        Tap("Cancel");
        Assert.Equal(ViewIndex.CardLibraryView, View);
        Assert.Equal(Swallow, Deck!.classes[0]);
        Assert.Equal(12, Deck.GetTotalCards());
        Assert.True(Deck.isFavorite);
        Assert.True(Seen<Label>(Named<Node>("Deck slot 0")).Single(label => label.Text == "<size=99>Owls").IsPlain);
        Tap("errored_decks");
        Assert.Null(Named<Node>("Deck slot 0"));
    }

    [Fact]
    public void Explanations_keep_off_the_deck_and_its_button()
    {
        OpenDungeons();
        _game.Command("add-all-card 2");
        StoreDeck(Swallow);
        ViewController.instance.OnSwitchView(new CustomDeckViewData(0, -1, 0, null));
        Stage.Run(1);
        Node[] free = [Named<Node>("DeckCount")!.Parent!, Named<Node>("SaveDeck")!];
        List<string> faults = [];
        var cards = Seen<Node>(ViewController.instance.currentView).Where(node => node is CardContainerUI or CircleCard && Stage.CanPress(node)).ToList();
        foreach (var card in cards)
        {
            Stage.RestOn(card, .6);
            Node[] shown = [.. new[] { "Tooltip", "CardInfo", "CardTooltip" }.Select(name => Named<Node>(name)).OfType<Node>()];
            Assert.NotEmpty(shown);
            faults.AddRange(shown.Where(window => free.Any(node => Overlap(window, node))).Select(window => $"{window.Name} of {card.Path}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        // The frame of the deck may be touched.
        static bool Overlap(Node window, Node node)
        {
            const float frame = 8;
            var ((low, _, high, _), (nodeLow, _, nodeHigh, _)) = (window.ScreenCorners, node.ScreenCorners);
            return low.X + frame < nodeHigh.X && nodeLow.X + frame < high.X && low.Y + frame < nodeHigh.Y && nodeLow.Y + frame < high.Y;
        }
    }

    [Fact]
    public void A_colourless_card_is_found_by_the_editors_filter_and_goes_into_the_run()
    {
        OpenDungeons();
        DataCustomDeckAPI.AddCardCollection(1, 0, 1);
        StoreDeck(Swallow);
        DataCustomDeckAPI.EquipCustomDeck(Hero, 0);
        OpenHeroPanel();
        Tap("Decks", "Deck slot 0", "EditDeck", "Filter", "classes 0", "ApplyFilter", "QuickSelect");
        Assert.Equal(["Card 1_0"], Shelved);

        Tap("Card 1_0", "SaveDeck", "Back", "Start");
        Stage.RunUntil(() => !LoadingController.IsCovered);
        Assert.Contains(ShoppingTrip.RunDeck, card => card.id.x == 1);
    }

    [Fact]
    public void The_way_back_from_the_shop_tries_the_same_deck_again()
    {
        OpenDungeons();
        _game.Command("add-all-card 3");
        StoreDeck(Fox);
        OpenHeroPanel();
        Tap("Decks", "Deck slot 0", "UseDeck");
        Seen<UnlockClassCustomDeckPopup>().Single().OnGotoTomeShop();
        Stage.Run(1);
        Assert.Equal((ViewIndex.IAPShopView, PopupIndex.None), (View, Popup));

        Stage.Escape();
        Assert.Equal((ViewIndex.SelectCustomDeckView, PopupIndex.UnlockClassCustomDeckPopup), (View, Popup));
    }

    [Fact]
    public void A_panel_that_is_open_when_its_view_is_left_closes_with_it()
    {
        Tap("cards", "Filter", "card_rarity 4");
        ViewController.instance.OnSwitchView(ViewIndex.HomeView);
        Stage.Run(1);
        Assert.Null(PopupController.instance.TopPopup);

        Tap("cards");
        Assert.Null(Named<Node>("ApplyFilter"));
        Stage.Escape();
        Assert.Equal(ViewIndex.HomeView, View);
    }

    [Fact]
    public void The_simple_flight_ends_at_the_second_place_and_is_gone()
    {
        var view = ViewController.instance.currentView!;
        var target = view.Add(new Node { Place = new(300, 200) });
        var motion = view.Add(new EquipCardMotion(view, target));
        motion.DoMove(new(1004, 0, 3), .5, type: 7);
        var icon = Seen<Button>(motion).Single();
        Stage.Run(.6);
        Assert.Equal((false, 0), (icon.On, (int)(icon.ScreenPlace - target.ScreenPlace).Length()));
    }

    static void StoreDeck(int idClass)
    {
        DeckDraft draft = new(null);
        draft.SetClasses([idClass, -1, -1]);
        draft.LoadSample(DeckLists.Samples(idClass)[0].data.id);
        draft.TryStore();
    }

    void OpenDungeons(bool claims = true)
    {
        DataAPIController.SetData(true, $"{DataPath.PLAYER_INFO}/{nameof(PlayerInfo.isUnlockedDungeon)}");
        if (claims) HeroDecks.CheckCardRewardClaimable(out _, out _);
    }

    void OpenHeroPanel()
    {
        ViewController.instance.OnSwitchView(ViewIndex.SelectMapCampaignView);
        Stage.Run(1);
        Seen<SelectMapCampaignView>().Single().OnSelectMapFromMapInfo(4);
        Stage.Run(1);
        Tap($"Hero {Hero}");
    }

    void Tap(params ReadOnlySpan<Spot> spots) => Stage.TapEach(.8, spots);
}
