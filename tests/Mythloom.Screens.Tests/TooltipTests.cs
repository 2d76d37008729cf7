using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Screens.Tooltips;
using Mythloom.Spare;
using Mythloom.Tests.Save;
using Type = Mythloom.Screens.Theme.Type;

namespace Mythloom.Tests.Screens;

public sealed class TooltipTests : IDisposable
{
    readonly SavedGame _game = new();

    public TooltipTests()
    {
        Stage.Root.Add(new InputController());
        GlobalTooltipController.RegisterInputEvent();
        // If the game is started twice in one process, each press is still reported once.
        GlobalTooltipController.RegisterInputEvent();
    }

    Headless Player => _game.Stage;

    static TooltipSystem Tooltip => TooltipSystem.instance;

    public void Dispose()
    {
        GlobalTooltipController.TryHideTooltip();
        _game.Dispose();
    }

    [Fact]
    public void Resting_on_a_text_explains_all_that_it_names_in_turn()
    {
        var text = Layers.Canvas().Add(new Label(Type.Body,
            "Lay <style=burn>Burn</style> or <style=burn>burn</style>, a <link=gem_05>bead</link> and <link=cardform_6001>Snags</link>: <link=2>50</link>%"));
        text.Add(new LinkKeywordTooltipTrigger(text));
        Player.RestOn(text, .2);
        Player.RestOn(new Vector2(1), 1);
        Assert.False(Tooltip.IsActive);

        Player.RestOn(text, .5);
        Assert.Equal(["burn_kt", TooltipData.GemTooltipData(5).header], Tooltip.listData.Take(2).Select(data => data.header));
        Assert.Equal([new(6001, 0)], Tooltip.listCardData);
        Assert.Contains("fleeting_kt", Tooltip.listData.Select(data => data.header));
        Assert.Equal(Tooltip.listData.Count, Tooltip.listData.DistinctBy(data => data.header).Count());
        Assert.True(SubCardTooltip.instance.IsActive);

        text.On = false;
        Assert.False(Tooltip.IsActive || SubCardTooltip.instance.IsActive);
        Assert.DoesNotContain(Player.Lines, line => line.Level >= LogLevel.Warning);
    }

    [Fact]
    public void A_card_does_not_explain_itself()
    {
        var trigger = Layers.Canvas().Add(new TooltipTrigger());
        trigger.SetImmediately([KeywordTooltipDataExtension.OfLink("cardform_12,1"), KeywordTooltipDataExtension.OfLink("cardform_1001")], new Int2(1001, 0));
        Assert.Equal([new(12, 1)], Tooltip.listCardData);
        Assert.DoesNotContain(Tooltip.listData, data => data.type == TooltipData.TooltipType.Card);
    }

    [Fact]
    public void The_window_does_not_cut_off_cards_beside_a_tooltip()
    {
        // There is no room for the tooltip on the right, and none for three cards beside it on the left.
        var card = Layers.Canvas().Add(new Node { Size = new(600, 490), Anchor = Anchor.BottomLeft, Place = new(1000, 55) });
        card.Add(new TooltipTrigger { seeksQuietPlace = true, mayLeaveTarget = true })
            .SetImmediately([.. ((int[])[5410, 5411, 5412]).Select(static id => KeywordTooltipDataExtension.OfLink($"cardform_{id}"))]);
        Player.Step();
        var row = Layers.Canvas(LayerOrder.Tooltips).Children.Single(static panel => panel.Name == "CardTooltip");
        Assert.InRange(row.ScreenCorners.BottomLeft.X, 0, Stage.PixelSize.X - row.Width);
    }

    [Fact]
    public void One_tooltip_is_open_at_a_time_and_a_press_elsewhere_closes_it()
    {
        var left = Corner(Anchor.Left);
        var right = Corner(Anchor.Right);
        Player.Tap(left);
        Assert.True(left.isActived);
        Player.Tap(right);
        Assert.True(right.isActived);
        Player.Tap(right);
        Assert.False(Tooltip.IsActive);
        Player.Tap(left);
        Player.Tap(new Vector2(960, 20));
        Assert.False(Tooltip.IsActive);

        static LocalizedUITooltipTrigger Corner(Anchor anchor) =>
            Layers.Canvas().Add(new Node { Size = new(80), Anchor = anchor }).Add(new LocalizedUITooltipTrigger(new TooltipData("", "burn_kt", "burn_kd")));
    }

    [Theory]
    [InlineData(TooltipTurnOffType.None, true, true)]
    [InlineData(TooltipTurnOffType.RequiredClickOusideObject, true, false)]
    [InlineData(TooltipTurnOffType.Normal, false, false)]
    [InlineData(TooltipTurnOffType.Custom, true, false)]
    public void Each_tooltip_says_which_press_closes_it(TooltipTurnOffType type, bool staysOnPressInside, bool staysOnPressOutside)
    {
        var area = Layers.Canvas().Add(new Node { Size = new(100), Anchor = Anchor.BottomLeft });
        var shower = new Shower(area, type);
        Assert.Equal((staysOnPressInside, staysOnPressOutside), (StaysOpenAfter(new(50, 50)), StaysOpenAfter(new(500, 50))));

        bool StaysOpenAfter(Vector2 press)
        {
            GlobalTooltipController.TryHideTooltip();
            Assert.True(GlobalTooltipController.RegisteredTooltip(new TooltipShowerUniqueID(shower, 3), shower));
            Assert.False(GlobalTooltipController.RegisteredTooltip(new TooltipShowerUniqueID(shower, 3), shower));
            GlobalTooltipController.OnPointerPressed(press);
            GlobalTooltipController.OnPointerPressed(press);
            return GlobalTooltipController.currentTooltipShower != null;
        }
    }

    [Fact]
    public void A_pressed_word_is_explained_until_the_next_press()
    {
        var text = Layers.Canvas().Add(new Label(Type.Body, "<style=burn>Burn</style> <link=1>40</link> <style=mana>Mana</style>") { Anchor = Anchor.Centre });
        text.Add(new WordTriggerTooltip(text));
        Player.Step();
        Assert.Equal("burn_kt", AfterPress(0));
        Assert.Equal("burn_kt", AfterPress(0));
        Assert.Null(AfterPress(1));
        Assert.Equal("mana_kt", AfterPress(2));
        Player.Tap(new Vector2(20));
        Assert.False(Tooltip.IsActive);

        string? AfterPress(int link)
        {
            var (bottomLeft, topRight, _) = text.LetterAt(text.Links[link].Start);
            Player.Tap(text.ToScreen((bottomLeft + topRight) / 2));
            Player.Step(2);
            return Tooltip.IsActive ? Tooltip.listData[0].header : null;
        }
    }

    /// <summary>A panel of 300 x 100 in a window of 1000 x 500, placed by its upper left corner with a distance of 10 from the edges.</summary>
    [Theory]
    [InlineData(200, 300, 200, 300, false)]
    [InlineData(800, 300, 450, 300, true)]
    [InlineData(320, 40, 320, 110, false)]
    [InlineData(950, 495, 600, 490, true)]
    public void A_tooltip_stays_in_the_window_and_jumps_over_what_it_explains(float x, float y, float foundX, float foundY, bool isJumped)
    {
        var place = new TooltipPlace(new(300, 100), Anchor.TopLeft, new(1000, 500), 10);
        Assert.Equal((new Vector2(foundX, foundY), isJumped), place.Find(TooltipFixedData.Beside, new(x, y), default, new(50, 50)));
        Assert.Equal((new Vector2(Math.Min(x, 690), foundY), false), place.Find(new(), default, new(x, y), new(50, 50)));
        // A panel that is too large for the window is aligned to the far edge.
        Assert.Equal(-10, (place with { Panel = new(1000, 100) }).ClampWidth(x));
    }

    [Fact]
    public void Many_entries_stand_in_columns_of_four()
    {
        var entry = new TooltipData("", "burn_kt", "burn_kd");
        MultipleColumnTooltipSystem.instance.Show([.. Enumerable.Repeat(entry, 9)], new(1900, 500), Anchor.TopRight, default, TooltipFixedData.Beside);
        Player.Step();
        var panel = Layers.Canvas(LayerOrder.Tooltips).Children.Single(child => child.Name == "ColumnTooltip");
        var columns = panel.Children[0].Children.Where(column => column.On).ToArray();
        Assert.Equal([4, 4, 1], columns.Select(column => column.Children[0].Children.Count(element => element.On)));
        Assert.True(columns[0].ScreenPlace.X > columns[2].ScreenPlace.X);
    }

    sealed record Shower(Node gameObject, TooltipTurnOffType turnOffType) : ITooltipShower, ITooltipPointerProcessor
    {
        public SpaceType spaceType => SpaceType.ScreenSpace;

        public void Hide() { }

        public bool IsInPos(ITooltipShower shower, Vector2 position) => position.X < 100;
    }
}
