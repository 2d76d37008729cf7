using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Screens.Information;
using Mythloom.Tests.Modes;

namespace Mythloom.Tests.Screens;

public sealed class SheetTests
{
    [Fact]
    public void An_enemy_is_in_the_battle_what_his_offer_said_and_the_hero_can_be_read_everywhere()
    {
        using var game = new StartedGame();
        game.BeginAtChoice();
        var offered = Read("Information 0", "sheet-enemy", "Passive tile 6061");
        Assert.Equal("106", offered[3]);
        var hero = Read("Hero sheet", "sheet-hero", "Passive tile 172");
        Assert.Equal(("10", "74"), (hero[0], hero[3]));

        var battle = game.BeginBattle();
        Assert.Equal(offered, Read(battle.EnemyPanel.Body, null, "Draugr"));
        Assert.Equal(hero, Read(battle.PlayerPanel.Body, null, "Atalanta"));
        Assert.Empty(game.Complaints);

        string[] Read(Spot way, string? picture, string seen)
        {
            game.Stage.Tap(way);
            game.Stage.Run(.5);
            game.Stage.RestOn(seen, .5);
            if (picture is not null) game.Stage.Picture(picture);
            string[] readings = [.. ((PlayerInfomationPopup)PopupController.instance.TopPopup!).uiElement.Readings];
            game.Stage.Escape(.5);
            return readings;
        }
    }

    [Fact]
    public void An_enemy_who_has_the_first_turn_says_so_on_his_offer_and_his_sheet()
    {
        using var game = new StartedGame();
        const int wildRider = 4614;
        game.BeginAtChoice(null, (StageEventType.Monster, wildRider), (StageEventType.Monster, 606), (StageEventType.Campfire, 0));
        string warning = Texts.General("strikes_first");
        Assert.Single(InSight.Words(), text => text.Contains(warning));
        game.Stage.Tap("Information 0");
        game.Stage.Run(.5);
        Assert.Contains(warning, InSight.Words(PopupController.instance.TopPopup));
        game.Stage.Escape(.5);

        game.BeginBattle();
        // Nothing was played yet.
        game.Stage.RunUntil(() => CombatController.instance.playerUnit.GetCurrentHPPercent() < 100);
    }

    [Fact]
    public void A_run_that_began_before_the_heros_row_changed_shows_no_gain()
    {
        using var game = new StartedGame();
        game.EnterHome();
        game.BeginRun(prepare: EndlessItinerary.MakeMighty);
        var stored = DataAPIController.GetData<AdventureData>(DataPath.RunRoot);
        foreach (var sheet in new[] { PlayerInfomationPopupParam.OfRunHero(17), PlayerInfomationPopupParam.PlayerCharacterFromAdventureData(stored) })
            Assert.Equal(sheet.stats, sheet.baseStats);
    }

    [Fact]
    public void The_sheet_shows_the_second_form_and_leads_to_the_classes_in_a_run_and_of_a_stored_one()
    {
        using var game = new StartedGame();
        game.BeginAtChoice();
        var stored = DataAPIController.GetData<AdventureData>(DataPath.RunRoot);
        var sheet = PlayerInfomationPopupParam.OfRunHero(17);
        sheet.curForm = 18;
        PlayerInfomationPopup.Show(sheet);
        game.Stage.Run(.5);
        Assert.NotNull(InSight.Named<Node>("Passive 182"));
        game.Stage.Picture("sheet-form");
        game.Stage.TapEach(.5, "SheetClass 0");
        Assert.Equal(2, InSight.Words(PopupController.instance.TopPopup).Count(text => text.Contains("No class in this slot")));
        game.Stage.Picture("sheet-classes");

        BaseGameplayMode.instance!.OnExitToMainMenu();
        game.Stage.RunUntil(() => ViewController.instance.currentView?.index == ViewIndex.HomeView && !LoadingController.IsCovered);
        game.Stage.Run(2);
        stored.currentAdventClass = [201, -1, -1];
        PlayerInfomationPopup.Show(PlayerInfomationPopupParam.PlayerCharacterFromAdventureData(stored));
        game.Stage.Run(.5);
        game.Stage.TapEach(1, "SheetClass 0");
        Assert.Contains("Bull", InSight.Words(ViewController.instance.currentView));
        game.Stage.Picture("sheet-class-view");
        game.Stage.TapEach(.5, "BasicDeck");
        Assert.Equal(PopupIndex.DeckPopup, PopupController.instance.GetTopPopupIndex());
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Everybody_in_the_tables_has_a_sheet_outside_a_run()
    {
        using var game = new StartedGame();
        game.EnterHome();
        foreach (var character in ConfigController.ConfigCharacter.Records)
        {
            PlayerInfomationPopup.ShowCharacterInfo(character.id);
            game.Stage.Run(.3);
            game.Stage.Hover(CharacterNameLocalizer.GetCharacterNameLocalized(character.id));
            if (character.id == 19) game.Stage.Picture("sheet-table");
        }
        Assert.Empty(game.Complaints);
    }
}
