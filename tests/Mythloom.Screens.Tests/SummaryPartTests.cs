using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Information;

namespace Mythloom.Tests.Screens;

public sealed class SummaryPartTests
{
    [Fact]
    public void A_summary_cell_and_a_row_of_resistances_forget_what_they_showed_before()
    {
        using StartedGame game = new();
        var canvas = Layers.Canvas(LayerOrder.Tooltips);
        var (cell, row) = (canvas.Add(new CardDeckResultElement()), canvas.Add(new UnitResistanceRespresent(48) { Place = new(200, 0) }));
        cell.Init(new(new CardInHandData(new Int2(1001, 0)) { gems = [5] }, 3));
        row.Init(ConfigController.ConfigCharacter.GetRecordByKeySearch(608)!.lsResistanceData);
        game.Stage.Run(.3);
        Assert.Equal(("3", true, 1), (cell.Amount, cell.Mark is not null, row.Children.Count));
        cell.Init(new(new CardInHandData(new Int2(1004, 0)), 1));
        row.Init([]);
        game.Stage.Run(.1);
        Assert.Equal(("1", false, 0), (cell.Amount, cell.Mark is not null, row.Children.Count));
        Assert.Empty(game.Complaints);
    }

    [Theory]
    [InlineData(7381, "")]
    [InlineData(171, "Off the Line")]
    public void Only_the_passive_of_a_hero_has_a_name_before_its_colon(int passive, string name)
    {
        using StartedGame game = new();
        var meaning = HeroSkillInfomation.Explain(passive);
        Assert.Equal(name, meaning.HeaderText);
        Assert.EndsWith(meaning.ContentText, Texts.Character($"character_passive_{passive}"), StringComparison.OrdinalIgnoreCase);
    }
}
