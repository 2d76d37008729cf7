namespace Mythloom.Tests.Look;

public class PictureTests
{
    [Fact]
    public void A_picture_is_found_by_its_path_its_bare_name_and_its_sheet()
    {
        var gold = Pictures.Find("Sprites/IconCommon/iconGold");
        Assert.NotNull(gold);
        Assert.Same(gold, Pictures.Find("iconGold.png"));
        Assert.Same(Pictures.Find("cardSpriteAtlas/icon_agi_soul"), Pictures.Find("cardSpriteAtlas[icon_agi_soul.png]"));
        Assert.Contains("card_1001_0", Pictures.Labelled("class_101"));
        Assert.Contains("iconGold", Pictures.InFolder("Sprites/IconCommon/"));

        using var log = new LogLines();
        Assert.Null(Pictures.Find("iconMoonlight"));
        Assert.Null(Pictures.Find("iconMoonlight"));
        Assert.Single(log.Lines);
    }

    [Theory]
    [InlineData("coin lit Glod #FFCB45", "column 10: there is no icon Glod")]
    [InlineData("coin lit Gold brass", "column 15: brass is no colour and no dye")]
    [InlineData("coin glow Gold #FFCB45", "column 6: there is no form glow")]
    [InlineData("coin leather \"0,0,9\" #FFCB45", "column 14: “0,0,9” needs two points")]
    [InlineData("coin face nobody #FFCB45", "column 11: there is no figures/nobody.json")]
    [InlineData("coin lit Gold", "column 14: the colour is missing")]
    public void The_author_hears_where_a_line_is_wrong(string line, string mistake)
    {
        using var content = new OtherContent(("pictures/odd.txt", "# first line\n" + line));
        Assert.Equal([$"pictures/odd.txt, line 2, {mistake}"], Pictures.Check());
    }

    [Fact]
    public void Things_that_lie_in_the_bag_or_in_storage_look_different()
    {
        string[] folders = ["consumableItemAtlas/", "iconAutomodeItem/", "relics/"];
        Assert.Distinct(folders.SelectMany(static folder => Pictures.InFolder(folder).Select(name => Pictures.Find(folder + name))));
    }

    [Fact]
    public void What_stands_on_the_stage_in_an_event_is_no_icon()
    {
        const string Folder = "Sprites/IconEventAvatar/";
        Assert.DoesNotContain(Pictures.InFolder(Folder), static name => Pictures.Find(Folder + name) is LeatherPicture { Shape.Icon: not null });
    }
}
