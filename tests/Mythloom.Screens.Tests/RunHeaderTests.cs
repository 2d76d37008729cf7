using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Run;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Tests.Screens;

public sealed class RunHeaderTests
{
    static HeaderUIManager Header => RunScene.Current!.Ui.HeaderUIManager;

    [Fact]
    public void Health_and_money_follow_the_run_into_a_battle()
    {
        using var game = new StartedGame();
        game.BeginAtChoice(() => DataAPIController.SetData(37.9f, DataPath.CURRENT_HP_DATA_CHARACTER));
        Assert.Equal(("37/74", 2), (Header.playerInfo.txtHealth, Header.currentStageProgressBar.Stage));
        // Slots without a blessing rest under the pointer.
        Assert.Equal([ControlState.Disabled], InSight.Seen<SkillMedal>(Header).Select(static slot => slot.State).Distinct());

        DataAPIController.SetData(.4f, DataPath.CURRENT_HP_DATA_CHARACTER);
        Assert.Equal("1/74", Header.playerInfo.txtHealth);
        DataAPIController.SetData(60f, DataPath.CURRENT_HP_DATA_CHARACTER);
        RunScene.Current!.Ui.SetCurrency(CurrencyType.Coin, DataAdventureAPI.ChangeCurrency(CurrencyType.Coin, 147));
        DataAdventureAPI.ChangeCurrency(CurrencyType.Gold, 2140);
        game.Stage.Run(.6);
        game.Stage.Picture("run-header");
        DataAdventureAPI.UsingCurrencyAdventure(100, CurrencyType.Coin);
        game.Stage.Run(2);
        Assert.Equal((47, 2140), (Header.CounterOf(CurrencyType.Coin)!.currentValue, Header.CounterOf(CurrencyType.Gold)!.currentValue));

        var battle = game.BeginBattle();
        game.Stage.Picture("run-header-battle");
        game.Stage.Tap(battle.endButtonUI);
        game.Stage.RunUntil(() => battle.PlayerPanel.healthBar.currentValue < 60, 30);
        Assert.Equal($"{MathF.Floor(battle.PlayerPanel.healthBar.currentValue)}/74", Header.playerInfo.txtHealth);
    }

    [Fact]
    public void The_menu_folds_by_itself_once_and_then_stays_as_the_player_leaves_it()
    {
        using var game = new StartedGame();
        game.BeginAtChoice();
        game.Stage.Run(11);
        Assert.False(Header.buttonContainer.btnOption.On);
        for (int i = 0; i < 3; i++) game.Stage.Tap("Menu");
        game.Stage.Run(12);
        game.Stage.Tap("Curses");
        game.Stage.Run(.5);
        game.Stage.Picture("run-curses");
        Assert.Equal(PopupIndex.CurseListPopup, PopupController.instance.GetTopPopupIndex());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_buttons_below_the_menu_stand_close_together_whatever_the_mode_has(bool hasMap)
    {
        using var game = new StartedGame();
        game.BeginAtChoice();
        var buttons = Header.buttonContainer;
        RunScene.Current!.Ui.SetPreviewMapButtonActive(hasMap);
        foreach (bool isExpanded in new[] { true, false })
        {
            buttons.OnClickExpand(isExpanded);
            game.Stage.Run(1);
            game.Stage.Picture($"run-column-{hasMap}-{isExpanded}");
            Node[] others = [buttons.btnOption, buttons.btnDecks];
            float[] heights = [.. InSight.Seen<Button>(buttons).Except(others).Select(static button => button.ScreenCorners.TopLeft.Y).Order()];
            float height = buttons.consumeBtn.ScreenCorners.BottomLeft.Y - buttons.consumeBtn.ScreenCorners.TopLeft.Y;
            Assert.All(heights.Zip(heights.Skip(1)), pair => Assert.InRange(Math.Abs(pair.Second - pair.First), Math.Abs(height), Math.Abs(height) * 1.5f));
        }
    }

    [Fact]
    public void The_menus_explanation_covers_none_of_its_buttons()
    {
        using var game = new StartedGame();
        game.BeginAtChoice();
        game.Stage.Run(1);
        Header.buttonContainer.OnClickExpand(false);
        game.Stage.Run(1);
        var menu = InSight.Named<Button>("Menu")!;
        game.Stage.RestOn(menu, .5);
        Assert.NotNull(InSight.Named<Node>("Tooltip"));
        game.Stage.Tap(menu);
        game.Stage.Run(1);
        Assert.Null(InSight.Named<Node>("Tooltip"));

        game.Stage.Hover(new Vector2(5));
        game.Stage.RestOn(menu, .5);
        game.Stage.Picture("run-menu-hint");
        var tooltip = InSight.Named<Node>("Tooltip")!;
        Assert.All(["Run settings", "Deck", "Curses"], button => Assert.False(Overlap(tooltip, InSight.Named<Node>(button)!), button));
    }

    [Fact]
    public void A_battle_folds_the_menu_and_the_cursor_follows_the_hand()
    {
        using var game = new StartedGame();
        game.BeginAtChoice();
        Header.buttonContainer.OnClickExpand(false);
        Header.buttonContainer.OnClickExpand(true);
        var card = game.BeginBattle().playerDeck.listCard[^1];
        Assert.False(Header.buttonContainer.IsShowing);

        var place = card.ScreenPlace with { Y = 80 };
        game.Stage.RestOn(place, .3);
        Assert.Equal(CursorMode.Hover, Cursors.Shown);
        game.Stage.Press(place);
        game.Stage.RestOn(place with { Y = 160 }, .1);
        Assert.Equal(CursorMode.Dragging, Cursors.Shown);
        game.Stage.Release();
        game.Stage.RestOn(place with { Y = 900 }, .5);
        Assert.Equal(CursorMode.Normal, Cursors.Shown);
        Assert.Same(GameManager.GetCursorTexture(CursorMode.Normal), GameManager.GetCursorTexture((CursorMode)9));
    }

    [Fact]
    public void Escape_stops_time_even_while_the_stage_changes_and_the_run_goes_on_afterwards()
    {
        using var game = new StartedGame();
        game.BeginAtChoice();
        game.Choose(0);
        game.Stage.Run(.6);
        game.Stage.Escape(5);
        Assert.Equal((0, PopupIndex.SettingPopup), (Clock.TimeScale, PopupController.instance.GetTopPopupIndex()));
        Assert.IsNotType<CombatView>(RunScene.Current!.Views.currentView);

        game.Stage.Press(Key.Escape);
        game.Stage.RunUntil(() => RunScene.Current!.Views.currentView is CombatView { StartingHand.IsAsking: true });
    }

    [Theory]
    [InlineData(0, "return_to_main_menu")]
    [InlineData(.1, "return_to_main_menu")]
    [InlineData(.7, "return_to_main_menu")]
    [InlineData(4, "return_to_main_menu")]
    [InlineData(0, "abaddon")]
    [InlineData(.1, "abaddon")]
    [InlineData(.7, "abaddon")]
    [InlineData(1.5, "abaddon")]
    [InlineData(4, "abaddon")]
    public void The_player_can_leave_or_give_up_at_any_moment(double afterChoosing, string way)
    {
        using var game = new StartedGame();
        game.BeginAtChoice();
        if (afterChoosing > 0)
        {
            game.Choose(0);
            game.Stage.Run(afterChoosing);
            game.Stage.Press(Key.Escape);
        }
        else game.Stage.Tap("Run settings");
        game.Stage.Run(.5);
        if (afterChoosing == 0) game.Stage.Picture("run-settings");
        game.Stage.Tap(Texts.General(way));
        game.Stage.Run(.5);
        game.Stage.Tap(Texts.General("confirm"));
        game.Stage.Run(6);

        Assert.Equal((1, GameState.Normal), (Clock.TimeScale, GameManager.GameState));
        Assert.DoesNotContain(game.Stage.Lines, line => line.Level >= LogLevel.Error);
        Assert.Equal(way == "return_to_main_menu", DataAPIController.GetData<CurrentCampaignData?>(DataPath.CURRENT_CAMPAIGN_DATA) is not null);
        if (way == "return_to_main_menu") Assert.Equal(ViewIndex.HomeView, ViewController.instance.currentView!.index);
        else Assert.False(Header.On || RunScene.Current!.Ui.Cover.On);
    }

    [Fact]
    public void A_battle_that_is_lost_while_the_bag_is_open_ends_on_its_result()
    {
        using var game = new StartedGame();
        game.BeginAtChoice(() => DataAPIController.SetData(1f, DataPath.CURRENT_HP_DATA_CHARACTER));
        game.Stage.Tap(game.BeginBattle().endButtonUI);
        game.Stage.Tap("Bag");
        game.Stage.RunUntil(() => RunScene.Current!.Views.currentViewIndex == ViewIndex.CampaignModeOverView, 20);
        game.Stage.Run(1);
        Assert.False(PopupController.instance.IsActive(PopupIndex.ShortInventoryPanel));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void The_board_of_quests_counts_on_while_it_is_open()
    {
        using StartedGame game = new();
        game.BeginAtChoice();
        game.Stage.TapEach(1, "Run quests");
        Assert.Contains("0/10", InSight.Words());
        QuestnAchievementController.instance.Add(TaskType.WinBattleWithCharacter, 1, true, 17);
        game.Stage.Step();
        Assert.Contains("1/10", InSight.Words());
    }

    [Fact]
    public void News_of_quests_are_told_one_after_the_other()
    {
        using var stage = new Headless();
        var banner = Layers.Canvas().Add(new QuestNotiPopup());
        List<string> told = [];
        QuestNotices.Push(new QuestNotiParam("first"));
        QuestNotices.Push(new QuestNotiParam("second"));
        for (int second = 0; second < 6; second++)
        {
            stage.Run(1);
            told.Add(banner.Text);
        }
        Assert.Equal(["first", "second", ""], told.Distinct());
    }

    [Fact]
    public void Two_notices_that_give_way_to_a_popup_go_to_different_places()
    {
        using var game = new StartedGame();
        game.EnterHome();
        game.Stage.Tap("Storage");
        game.Stage.Run(1);
        for (int row = 0; row < 5; row++)
        {
            Label title = new(Mythloom.Screens.Theme.Type.Title, "The Ragged Coast") { Anchor = Anchor.Top, Place = new(0, -40 * row) };
            PopupController.instance.TopPopup!.Add(title);
        }
        QuestNotices.Push(new QuestNotiParam("A quest is done"));
        CommonNotiPopup.instance.Push(new(null, "A quest is done"));
        for (int i = 0; i < 6; i++)
        {
            game.Stage.Run(.25);
            Assert.False(Overlap(InSight.Seen<QuestNotiPopup>().Single(), CommonNotiPopup.instance));
        }
    }

    [Fact]
    public void A_notice_leaves_even_the_edge_of_a_purse_free()
    {
        using var stage = new Headless();
        var banner = Layers.Canvas().Add(new QuestNotiPopup());
        QuestNotices.Push(new QuestNotiParam("A quest is done"));
        stage.Run(.5);
        Counter purse = new() { Anchor = Anchor.Top, Text = "12" };
        purse.Place = new((banner.Width + purse.Width) / 2 - 15, -60);
        Layers.Canvas().Add(purse);
        Assert.True(Overlap(banner, purse));
        stage.Run(1);
        Assert.False(Overlap(banner, purse));
    }

    [Fact]
    public void News_give_way_to_a_title_that_appears_behind_them()
    {
        using var stage = new Headless();
        var banner = Layers.Canvas().Add(new QuestNotiPopup());
        QuestNotices.Push(new QuestNotiParam("A quest is done"));
        stage.Run(.5);
        var title = Layers.Canvas().Add(new Label(Mythloom.Screens.Theme.Type.Title, "The Ragged Coast") { Anchor = Anchor.Top });
        Assert.True(banner.Covers(title.ScreenPlace - new Vector2(0, 20)));
        stage.Run(1);
        var (low, _, high, _) = title.ScreenCorners;
        Assert.DoesNotContain(Enumerable.Range(0, 11), step => banner.Covers(Vector2.Lerp(low, high, step / 10f)));
    }

    [Fact]
    public void A_notice_leaves_the_outline_of_a_title_free()
    {
        using var stage = new Headless();
        var banner = Layers.Canvas().Add(new QuestNotiPopup());
        QuestNotices.Push(new QuestNotiParam("A quest is done"));
        stage.Run(.5);
        Label title = new(Mythloom.Screens.Theme.Type.Outcome(isWin: true), "Victory") { Anchor = Anchor.Top, Wraps = false };
        title.Place = new((banner.Width + title.TextSize.X) / 2 + 1, 0);
        Layers.Canvas().Add(title);
        stage.Run(1);
        Assert.InRange(banner.ScreenCorners.Item3.X, 0, title.ScreenCorners.Item1.X - title.Style.Outline);
    }

    static bool Overlap(Node one, Node other)
    {
        var (low, _, high, _) = one.ScreenCorners;
        var (otherLow, _, otherHigh, _) = other.ScreenCorners;
        return low.X < otherHigh.X && otherLow.X < high.X && low.Y < otherHigh.Y && otherLow.Y < high.Y;
    }
}
