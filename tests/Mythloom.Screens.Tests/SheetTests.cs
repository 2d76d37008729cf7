using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Information;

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
            game.Stage.Hover(seen);
            game.Stage.Run(.5);
            if (picture is not null) game.Stage.Picture(picture);
            string[] readings = [.. ((PlayerInfomationPopup)PopupController.instance.TopPopup!).uiElement.Readings];
            game.Stage.Press(Key.Escape);
            game.Stage.Run(.5);
            return readings;
        }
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
