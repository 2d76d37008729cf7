using System.Numerics;
using System.Text.RegularExpressions;
using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Decks;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Help;
using Mythloom.Screens.Home;
using Mythloom.Screens.Information;
using Mythloom.Screens.Passes;
using Mythloom.Screens.Run;
using Mythloom.Screens.Souls;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Look;
using Mythloom.Tests.Modes;
using Mythloom.Tests.RandomPlay;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Screens;

/// <summary>In a window of 1280 x 720, letters have at least 11 pixels and buttons 32, texts fit into their place, and nothing lies over either.</summary>
public sealed class LegibilityTests : IDisposable
{
    /// <summary>Patterns of faults that are meant.</summary>
    static readonly (string Fault, string Reason)[] Exceptions =
    [
        ("CardInHand.*: covered", "A card of the hand rises under the pointer."),
        ("CardInHand.*: runs into|CardTrailControl/.*: runs into", "Cards of the hand lie over each other."),
        ("CardInHand.*: letters of 10", "On a covered card, a long word shrinks a little rather than break."),
        ("EffectIconUIElement.*: a target", "Effects lie in a narrow row between Health and cards. A click on any of them explains all."),
        ("(Player|Enemy)UIManager/Button: covered", "The button over a figure is large, and its effects lie on its feet."),
        ("StillWater/Node/Mirror: covered", "The figure can be pressed too, but the button on it leads on."),
        ("MapSheet/Room.*: covered", "The name of the room under the pointer lies over the next one."),
        ("SettingPopup/Panel/Button: a target", "The version is only pressed by those who look for the console."),
        ("(RewardCard|Listed card |Pack card )/.*: letters", "Only the longest rules are small, and a click shows the card at full size."),
        ("CardCollectionBase/.*: letters", "Only the longest rules are small, and a click can show the card at full size."),
        ("CardCollectionBase/.*CardMarks/.*: covered", "The number of cards to take apart lies over the picture, and the rules name the repetitions."),
        ("ShopItemPicture/.*: letters", "A card that is sold is a small picture. Its explanation shows it at full size."),
        ("HelpScene/.*: a tooltip", "The things on a help page are pictures, and its notes explain them."),
        ("(Passive tile |StorageUsableItemTooltip)/.*: a tooltip", "What it does stands beside it."),
        ("Region .*: a tooltip|WorldMapTooltip/.*: a tooltip", "A region's sheet explains its signs, and closes when the pointer leaves the region."),
        ("EnemyActionContainer/.*: a tooltip", "The enemy's cards fade while a raised card is in their way."),
    ];

    readonly StartedGame _game = new(1280, 720);
    readonly Legibility _legibility;
    readonly MenuWalk _walk;

    public LegibilityTests()
    {
        _legibility = new(_game.Stage);
        _walk = new(_game, button => _game.Stage.Tap(Sight.MiddleOf(button)), Settle);
    }

    public void Dispose()
    {
        Texts.Language = Texts.English;
        _game.Dispose();
    }

    [Fact]
    public void Everything_outside_a_run_can_be_read_and_pressed()
    {
        _legibility.Check();
        _walk.Everywhere();
        AssertLegible();
        // A gate may lead to a screen that wants data.
        Assert.Empty(_game.Stage.Lines.Where(static line => line.Level >= LogLevel.Error));
    }

    [Fact]
    public void The_cards_of_the_help_pages_can_be_read_in_every_language()
    {
        _game.Begin(SessionStart.Veteran, new(1));
        foreach (string language in GameSettingConfig.OfferedLanguages)
        {
            Texts.Language = language;
            _game.GoHome();
            Gates.Help.TryEnter();
            foreach (var tab in InSight.Seen<TutorialTab>())
            {
                _game.Stage.Tap(Sight.MiddleOf(tab));
                Settle();
            }
        }
        AssertLegible();
    }

    [Fact]
    public void The_resistances_of_a_hero_can_be_read_in_every_language()
    {
        _game.Begin(SessionStart.Veteran, new(1));
        _game.SkipAnnouncements();
        _game.Stage.ClosePopups();
        Gates.Campaign.TryEnter();
        Settle();
        InSight.Seen<SelectMapCampaignView>().Single().OnSelectMapFromMapInfo(5);
        Settle();
        _game.Stage.Tap("Resistances");
        foreach (string language in GameSettingConfig.OfferedLanguages)
        {
            Texts.Language = language;
            Settle();
        }
        AssertLegible();
    }

    [Fact]
    public void The_most_explanations_of_a_card_can_be_read_in_every_language()
    {
        const int AngrySummer = 4040;
        _game.BeginAtChoice();
        foreach (string language in GameSettingConfig.OfferedLanguages)
        {
            Texts.Language = language;
            PopupController.instance.ShowPopup(new IngameCardInfoPopupParam(new(new Int2(AngrySummer, 0)), showBuyButton: true, 20, static () => { }));
            Settle();
            _game.Stage.Escape();
        }
        Assert.DoesNotContain(_legibility.Faults, static fault => fault.Contains(nameof(LocalizedTooltipElement)));
    }

    [Fact]
    public void The_longest_rules_of_things_foes_and_relics_fit_their_place_in_every_language()
    {
        _game.BeginAtChoice();
        var things = ConfigController.ConfigConsumableItem.Records.ConvertAll(static thing => (UsableConsumableItemType)thing.id);
        foreach (var thing in things) WorldInformation.ChangeConsumableItem(thing, 1, isFromCarryInventory: false);
        foreach (string language in GameSettingConfig.OfferedLanguages)
        {
            Texts.Language = language;
            PopupController.instance.ShowPopup(PopupIndex.ShortInventoryPanel);
            _game.Stage.Run(.6);
            _game.Stage.Tap($"Cell {InventoryItemUIData.NameOf(things.MaxBy(static thing => Letters(LocalizeUtility.ConsumableDescription((int)thing))))}");
            Settle();
            _game.Stage.Escape();
            // The text with the most letters need not have the most lines.
            var foes = ConfigController.ConfigMonsterData.Records.DistinctBy(static foe => foe.idCharacter).OrderByDescending(static foe =>
                ConfigController.ConfigCharacter.GetRecordByKeySearch(foe.idCharacter)!
                    .lsPassiveData.Select(static passive => Letters(HeroSkillInfomation.Explain(passive.id).ContentText)).DefaultIfEmpty().Max());
            foreach (var foe in foes.Take(5))
            {
                PlayerInfomationPopup.Show(PlayerInfomationPopupParam.OfMonster(foe.id, EnemyTier.EliteMonster, 1, 1));
                Settle();
                _game.Stage.Escape();
            }
            foreach (var crafter in (UniqueRelicCrafter[])[UniqueRelicCrafter.SoulEssenceAction, UniqueRelicCrafter.GoldenFurAction])
            {
                PopupController.instance.ShowPopup(crafter);
                Settle();
                _game.Stage.Escape();
            }
        }
        Assert.DoesNotContain(_legibility.Faults, static fault => fault.Contains("its place"));

        static int Letters(string text) => Regex.Replace(text, "<[^>]*>", "").Length;
    }

    [Fact]
    public void The_longest_passives_on_the_tree_of_souls_fit_their_place_in_every_language()
    {
        const int Hero = 17, Gilgamesh = 31, Loki = 67;
        _game.Begin(SessionStart.Veteran, new(1));
        _game.SkipAnnouncements();
        DataAdditionalPassiveAPI.SetSlots(Hero, [.. new[] { Gilgamesh, Loki }.SelectMany(static lender => ConfigController.ConfigCharacter
            .GetRecordByKeySearch(lender)!.lsPassiveData.Select(passive => new IDPassiveData { idCharacter = lender, idPassive = passive.id }))]);
        foreach (string language in GameSettingConfig.OfferedLanguages)
        {
            Texts.Language = language;
            _game.GoHome();
            ViewController.instance.OnSwitchView(new TreeOfSoulsParam(Hero));
            Settle();
            foreach (string lender in (string[])["Lantern 0", "Slot 2"])
            {
                _game.Stage.Tap(lender);
                Settle();
            }
        }
        Assert.DoesNotContain(_legibility.Faults, static fault => fault.Contains("its place"));
    }

    [Fact]
    public void The_names_of_the_islands_regions_can_be_read_in_every_language()
    {
        _game.Begin(SessionStart.Endless, new(1));
        _game.CloseRewards();
        _game.Stage.AwaitIsland();
        foreach (string language in GameSettingConfig.OfferedLanguages)
        {
            Texts.Language = language;
            Settle();
        }
        _game.Stage.Picture("island-names");
        AssertLegible();
    }

    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    public void The_names_of_a_decks_cards_fit_side_by_side(string language)
    {
        _game.Begin(SessionStart.Veteran, new(1));
        _game.SkipAnnouncements();
        Texts.Language = language;
        foreach (var main in ConfigController.ConfigInitCardDeck.Records.Where(static record => record.id == record.RootId))
        {
            DeckDraft draft = new(DataCustomDeckAPI.GetCustomDeckDataByDeckId(0));
            draft.SetClasses([main.id, -1, -1]);
            foreach (var stack in draft.Pool.DistinctBy(static stack => stack.id)) draft.AddCard(stack, 1);
            draft.TryStore();
            _game.GoHome();
            ViewController.instance.OnSwitchView(new CustomDeckViewData(0, -1, 0, null));
            Settle();
        }
        AssertLegible();
    }

    [Fact]
    public void The_card_filter_breaks_no_word()
    {
        _game.Begin(SessionStart.Veteran, new(1));
        _game.SkipAnnouncements();
        Texts.Language = "de";
        Gates.Cards.TryEnter();
        Settle();
        _game.Stage.ClosePopups();
        _game.Stage.Tap("Filter");
        Settle();
        _game.Stage.Picture("card-filter-de");
        Assert.DoesNotContain(InSight.Seen<Label>(), static label => label.Length > 0 && label.CutsWords);
    }

    [Fact]
    public void The_quests_of_the_dungeon_pass_have_letters_of_one_size()
    {
        _game.Begin(SessionStart.Veteran, new(1));
        _game.SkipAnnouncements();
        Texts.Language = "de";
        Gates.Shop.TryEnter(new(IAPDungeonPassContainer.TabKey));
        Settle();
        _game.CloseRewards();
        _game.Stage.Picture("dungeon-pass-de");
        Assert.Single(InSight.Seen<QuestLine>().Select(static line => InSight.Seen<Label>(line).First().LetterSize).Distinct());
    }

    [Theory]
    [InlineData(SessionStart.Campaign)]
    [InlineData(SessionStart.Endless)]
    [InlineData(SessionStart.Dungeon)]
    public void Everything_in_a_run_can_be_read_and_pressed(SessionStart start)
    {
        const int mostDeeds = 250;
        _game.Begin(start, new(1));
        var player = new EndlessPointerPlayer(_game).Hands;
        player.Habits.Add(_ => DungeonOnScreen.ChooseRoom(player, _game.Stage));
        for (int i = 0; i < mostDeeds && RunScene.Current is not null; i++)
        {
            if (Sight.View == ViewIndex.StageEventSelectingView) EndlessItinerary.MakeMighty();
            if (!_walk.PressNew()) player.Act(idle: 2);
            Settle();
        }
        AssertLegible();
    }

    [Fact]
    public void Seventeen_effects_on_both_sides_hide_neither_each_other_nor_the_end_of_the_turn()
    {
        _game.BeginAtChoice();
        _game.BeginBattle();
        // The hero begins with three others.
        var effects = ConfigController.ConfigBuffData.Records.Where(static buff => buff.isShowIcon).DistinctBy(static buff => buff.keyLocalize).Take(14);
        foreach (var unit in (IUnit[])[CombatController.instance.playerUnit, CombatController.instance.enemyUnit])
            foreach (var effect in effects) unit.passiveManager.InitBuff(effect.id, 12, EffectSource.General);
        // The health bars, and the effects with them, give way to a card under the pointer.
        _game.Stage.RestOn(Stage.PixelSize * new Vector2(.5f, .6f), 4);
        _legibility.Check();
        _game.Stage.Picture("seventeen-effects");
        AssertLegible();
    }

    [Fact]
    public void The_purse_of_a_lobby_is_explained_under_the_pointer()
    {
        _game.Begin(SessionStart.Veteran, new(1));
        _game.SkipAnnouncements();
        foreach (var (gate, purse) in (ReadOnlySpan<(Gate, string)>)[(Gates.Endless, "Energy"), (Gates.Dungeon, "Keys")])
        {
            _game.GoHome();
            gate.TryEnter();
            _game.Stage.Run(2);
            _game.Stage.RestOn(purse, 1);
            Assert.True(TooltipSystem.instance.IsActive, purse);
        }
    }

    void Settle()
    {
        _game.Stage.Run(.6);
        _game.Stage.RunUntil(static () => !LoadingController.IsCovered, 30);
        _legibility.Check();
    }

    void AssertLegible()
    {
        string[] faults = [.. _legibility.Faults.Where(static fault => !Exceptions.Any(exception => Regex.IsMatch(fault, exception.Fault)))];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }
}
