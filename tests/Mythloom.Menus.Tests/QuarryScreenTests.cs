using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Home;
using Mythloom.Screens.Quarry;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Config;
using Mythloom.Tests.Save;
using static Mythloom.Game.Config.QuarryState;
using static Mythloom.Game.Config.QuarryTool;
using static Mythloom.Game.LiveEvents.QuarryEventAPI;
using static Mythloom.Tests.Save.QuarryFloor;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

/// <summary>The quarry as a player digs it. Floor 1 has 5 x 5 blocks, and the marker starts on block 20, at the lower left.</summary>
public sealed class QuarryScreenTests : IDisposable
{
    readonly IDisposable _lesson = Tutorials.SwitchOn("quarry_bell");
    readonly StartedGame _game = new(1280, 720);

    public QuarryScreenTests()
    {
        _game.EnterHome();
        _game.Command("unlock-endless", "unlock-map 5");
        _game.SkipAnnouncements();
    }

    static QuarryEventContainer Quarry => Seen<QuarryEventContainer>().Single();
    static string ShownStones => string.Join(' ', Seen<QuarryBlock>().Select(block => block.Stiffness).Chunk(MaxColumn).Select(row => string.Concat(row)));

    Headless Stage => _game.Stage;

    public void Dispose()
    {
        using (_lesson) _game.EndWithoutComplaints();
    }

    [Fact]
    public void A_new_player_gets_pickaxes_from_the_pass_and_digs_to_both_chests_and_down()
    {
        Lay("21312 13121 31213 12131 02100", (21, Tool), (22, NormalChest), (23, NextDoor), (24, GoldenChest));
        Open();
        AssertSays("quarry_event_started");
        Stage.Picture("quarry-empty");
        Tap("Chest info");
        Stage.Picture("quarry-chests");
        Assert.Superset(new HashSet<string> { "Floors 1 to 4", "Floors 5 to 9", "Floor 20 and deeper" }, Words().ToHashSet());
        Tap("Plain Chest");
        Assert.Contains("200", Words());
        Stage.Escape();
        Tap("Quarry Pass");
        Tap("Rewards");
        Stage.Picture("quarry-pass");
        Stage.DoubleClick("Claim all", .05, 1);
        _game.CloseRewards();
        Assert.Equal(5, GetToolAmount(Pickaxe));

        Tap("Star Quarry", "Tool Pickaxe", "Block 21", "Block 21", "Block 22", "Block 21");
        Assert.Equal((3, 1), (GetToolAmount(Pickaxe), GetToolAmount(Bomb)));
        Assert.Contains("1", Words(Named<Button>("Tool Bomb")));
        Tap("Block 22");
        Stage.DoubleClick("Block 24", .05, 1);
        Assert.Equal(22, To1DArrayIndex());
        Assert.NotEmpty(Seen<FloatingCurrencyUI>(Seen<QuarryResultPopup>().Single()).Single().Children);
        Stage.Picture("quarry-chest");
        Tap("Take", "Block 24");
        Assert.Contains(Words(), line => line.Contains(Texts.General("quarry_golden_chest_left")));
        Stage.Picture("quarry-door");
        Tap("Stay", "Block 24");
        Stage.Picture("quarry-golden");
        Stage.DoubleClick("Next floor", .05, 1);
        Assert.Equal((2, Stones), (CurrentFloor, ShownStones));
        AssertSays("quarry_event_next_door");
    }

    [Theory]
    [InlineData(Pickaxe, 17, "pickaxe")]
    [InlineData(DiamondPickaxe, 17, "diamond")]
    [InlineData(Bomb, 11, "bomb")]
    [InlineData(Missiles, 8, "arrows")]
    [InlineData(Scan, 8, "compass")]
    public void A_tool_ignores_taps_while_it_works_and_the_last_one_is_put_away(QuarryTool tool, int block, string name)
    {
        Lay("21312 13121 30213 10331 00121", (3, NextDoor), (7, Tool), (13, NormalChest), (17, GoldenChest));
        SetCurrentBlock(16);
        Give(tool, 2);
        Open();
        Tap($"Tool {tool}");
        if (tool == Pickaxe) Stage.Picture("quarry-aiming");
        string before = ShownStones;
        Stage.Tap($"Block {block}");
        Assert.Equal(before, ShownStones);
        Stage.Tap("Block 15");
        for (int frame = 0; frame < 6; frame++)
        {
            Stage.Run(tool is Bomb or Missiles ? .13 : .07);
            Stage.Picture($"quarry-{name}-{frame}");
        }
        Stage.Run(2);
        Assert.Equal((1, Stones), (GetToolAmount(tool), ShownStones));

        if (Quarry.ToolController.CurrentTool != tool) Tap($"Tool {tool}");
        Tap($"Block {Blocks.First(other => QuarryTurns.AreaOf(tool, other).Count > 0)}");
        Stage.Run(1);
        Assert.Equal((0, QuarryTool.None), (GetToolAmount(tool), Quarry.ToolController.CurrentTool));
        Tap($"Tool {tool}", "Block 0");
        AssertSays("quarry_event_out_stock_tool");
    }

    [Theory]
    [InlineData("another tab")]
    [InlineData("a restart")]
    [InlineData("the end of the round")]
    public void A_blast_that_is_interrupted_leaves_a_board_that_plays_on(string by)
    {
        Lay("33333 33333 33333 33333 03333");
        Give(Missiles, 2);
        Open();
        Tap("Tool Missiles");
        Stage.Tap("Block 12");
        Stage.Run(.1);
        if (by == "another tab") Stage.Tap("Quarry Pass");
        if (by == "the end of the round")
        {
            Stage.SetClock(LimitedEventAPI.END_EVENT_TIME[KEY_QUARRY_EVENT_ID]);
            Stage.Run(2);
            Assert.Contains(Texts.General("limited_event_has_ended"), Words());
            Assert.Contains(PopupIndex.RewardPopup, Stage.ClosePopups());
        }
        if (by != "another tab")
        {
            _game.Restart();
            _game.EnterHome();
            Stage.ClosePopups();
        }
        Open();
        Assert.Equal(by == "the end of the round" ? 1 : 10, ShownStones.Count(digit => digit == '0'));
        Tap("Tool Missiles", "Block 4");
        Stage.Run(1);
        Assert.Equal((0, Stones), (GetToolAmount(Missiles), ShownStones));
    }

    [Fact]
    public void Floor_10_explains_the_bell_once_and_leaves_none_over()
    {
        while (CurrentFloor < 10) NextFloor();
        Open();
        Pupil pupil = new(_game) { AtStep = key => Stage.Picture(key) };
        pupil.Follow();
        Stage.Run(1);
        Assert.Equal((4, 0), (pupil.Steps.Count, GetToolAmount(DiscoverChest)));
        Tap("Quarry Pass", "Star Quarry");
        Assert.False(TutorialManager.IsTutorialRunning);
        while (CurrentFloor < 20) NextFloor();
        Open();
        Assert.Equal(Stones, ShownStones);
        Stage.Picture("quarry-deep");
    }

    [Fact]
    public void A_line_that_asks_for_the_bell_has_a_button_that_uses_one()
    {
        Give(DiscoverChest);
        Open();
        Seen<QuarryEventDialogueController>().Single().SetDialogue("quarry_event_use_detect_golden_tool", activeConfirmBtt: true);
        Tap("Confirm the line");
        Assert.Equal(0, GetToolAmount(DiscoverChest));
        Assert.Null(Named<Button>("Confirm the line"));
    }

    static void AssertSays(string key) => Assert.Contains(Texts.Dialogue(key), Words(Quarry));

    void Open()
    {
        GotoViewUltility.Follow(NorseEventAPI.Running(EventType.MiniGame)!.BattlePassMainQuest[0].ConfigEvent.gotoViewData!);
        Stage.Run(1.5);
    }

    void Tap(params string[] names)
    {
        foreach (string name in names)
        {
            Stage.Tap(name);
            Stage.Run(1);
        }
    }
}
