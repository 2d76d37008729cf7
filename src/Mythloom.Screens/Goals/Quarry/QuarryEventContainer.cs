/*
 * Runs the quarry tab: a click on a block reaches OnSelectBlock, which walks, uses the selected
 * tool or refuses, with QuarryTurns deciding and changing the saved state. The coroutines ShowDig,
 * MoveToBlock and HandleDetectGoldenChest then play what has already happened, so they read the
 * state instead of deciding it. They share _holds, which must be raised and lowered in pairs.
 * ShowFloor rebuilds everything from the save whenever the tab opens or a new floor begins.
 * Selecting a tool comes back through OnCurrentToolChanged, which updates the glow and the speech
 * bubble.
 */
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.LimitedEvents;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Quarry;

/// <summary>The tab of the quarry event. <see cref="QuarryTurns"/> saves each move before it is animated, so leaving at any time loses nothing.</summary>
public sealed class QuarryEventContainer : LimitedEventContainer
{
    const double SignalSeconds = .5;

    readonly QuarryScene _scene = new(lift: -150);
    readonly QuarryEventDialogueController DialogueController = new() { Anchor = new(EventScene.PictureSide, .3f), Pivot = Anchor.Bottom };
    readonly Panel _frame = new("") { Anchor = new(.595f, .5f), Pivot = Anchor.Centre, Place = new(0, -100), Size = new(QuarryBoard.Side + 52, 844) };
    readonly QuarryBoard _board;
    readonly QuarryToolAnimation toolAnimation;
    readonly QuarryResultPopup resultPopup = new();
    readonly QuarryRewardPopup rewardPopup = new();
    readonly TextButton _rewardInfo = new("", icon: MaterialIconKind.TreasureChest)
    {
        Name = "Chest info", Anchor = new(EventScene.PictureSide, 0), Pivot = Anchor.Bottom, Place = new(0, 36), Size = new(440, 70),
    };

    /// <summary>Number of running animations that block clicks.</summary>
    int _holds;

    public QuarryEventContainer() : base(EventType.MiniGame)
    {
        _board = new(OnSelectBlock) { Place = new(0, -8) };
        ToolController = new(OnCurrentToolChanged) { Anchor = new(.905f, .5f), Pivot = Anchor.Centre, Place = _frame.Place };
        _frame.Insert(_board.With(toolAnimation = new(_board)), 1);
        (_rewardInfo.Clicked, DialogueController.Confirmed) = (rewardPopup.Show, OnClickUseDiscoverChest);
        Add(_scene, DialogueController, _rewardInfo, _frame, ToolController);
    }

    public QuarryToolController ToolController { get; }

    public override MaterialIconKind Sign => MaterialIconKind.Pickaxe;
    public override bool IsNeedToShowInfo => true;

    protected override bool HasReward => QuarryEventAPI.IsRewardAppears();

    public override string TabEventName() => Texts.General("quarry_title");

    public override void Initialize(LimitedEventView limitedEventView, int index)
    {
        base.Initialize(limitedEventView, index);
        // The popups become children of the view and not of this tab, so OnHide has to close them
        // itself.
        limitedEventView.Add(resultPopup, rewardPopup);
    }

    public override Task ReadAhead() => _scene.ReadAhead(EventAPI!);

    public override void Prepare()
    {
        base.Prepare();
        ToolController.ShowTool();
        _board.LoadBlockUI();
    }

    public override void OnSetup(int[] indexes)
    {
        _scene.Show(EventAPI!);
        _rewardInfo.Caption.Text = Texts.General("quarry_chests");
    }

    public override void OnShow()
    {
        DialogueController.SlideIn(new(0, -Space.Huge), new(0, 380));
        ToolController.SlideIn(new(Space.Huge, 0), _frame.Place);
        ShowFloor(QuarryTurns.IsDiscoverGoldenChest ? "quarry_event_detect_golden_chest" : "quarry_event_started");
    }

    public override void OnHide()
    {
        // Close is called instead of Hide because Hide would run the stay callback and change the
        // dialogue of a tab that is going away.
        resultPopup.Close();
        rewardPopup.Close();
    }

    public override void Refresh()
    {
        // Skipped while an animation holds the clicks; ShowDig refreshes the tool bar itself once
        // the tool is spent.
        if (_holds == 0) ToolController.Refresh();
    }

    public override void ShowInfo() =>
        PopupController.instance.ShowPopup(HelpPopupParam.GeneralPopupParam("quarry_celestial_help"));

    public void OnSelectBlock(int blockIndex)
    {
        if (_holds > 0 || HasEnded) return;
        var tool = ToolController.CurrentTool;
        // Walking is tested first, so a block that can be walked to never costs a tool. Use
        // returns null if the tool does nothing here, and only then is the click refused.
        if (QuarryTurns.IsWalk(tool, blockIndex)) StartRoutine(MoveToBlock(blockIndex));
        else if (QuarryTurns.Use(tool, blockIndex) is { } dig) StartRoutine(ShowDig(dig));
        else Refuse(tool, blockIndex);
    }

    /// <summary>The last step of the bell's tutorial.</summary>
    public void OnClickUseDiscoverChest()
    {
        QuarryTurns.UseBell();
        // This calls OnCurrentToolChanged, which sets the general working text, so the routine
        // with the bell's own text has to start afterwards.
        ToolController.DeSelectTool();
        StartRoutine(HandleDetectGoldenChest("quarry_event_used_detect_golden_tool"));
    }

    void ShowFloor(string dialogueKey)
    {
        // A stopped routine never reaches its own decrement, so _holds is set to zero together
        // with the stop. Without that, clicks could stay blocked on the new floor.
        StopRoutines();
        (_holds, _frame.Title) = (0, Texts.General("quarry_floor", QuarryEventAPI.CurrentFloor));
        // ShowTool clears the selection without calling OnCurrentToolChanged, so the dialogue and
        // the glow are set explicitly below.
        ToolController.ShowTool();
        _board.LoadBlockUI();
        DialogueController.SetDialogue(dialogueKey);
        ShowWays();
        BellLesson.StartIfDue(this);
    }

    void ShowWays()
    {
        _board.RefreshGlowMap(ToolController.CurrentTool);
        container?.RefreshBadges();
    }

    void OnCurrentToolChanged()
    {
        var tool = ToolController.CurrentTool;
        _board.RefreshGlowMap(tool);
        if (tool != QuarryTool.None) toolAnimation.Prepare(tool);
        // With no tool the general text appears, and with the bell the search for the golden chest
        // starts at once. Other tools show their description and range.
        if (tool == QuarryTool.None) DialogueController.SetDialogue("quarry_event_working");
        else if (tool == QuarryTool.DiscoverChest) StartRoutine(HandleDetectGoldenChest("quarry_event_use_detect_golden_tool"));
        else DialogueController.SetDialogue(tool);
    }

    /// <summary>Shows the reason in the foreman's speech bubble. A bomb that would hit nothing is deselected without being used.</summary>
    void Refuse(QuarryTool tool, int blockIndex)
    {
        Sounds.Play("refuse");
        _board[blockIndex].SetBreakingAnim();
        // The order matters: an empty stock is reported before aiming is considered. Deselecting
        // needs no text here, as OnCurrentToolChanged sets one.
        if (ToolController.IsToolOutStock) DialogueController.SetDialogue("quarry_event_out_stock_tool");
        else if (QuarryTurns.CanAim(tool, blockIndex)) ToolController.DeSelectTool();
        else if (tool is not (QuarryTool.None or QuarryTool.DiscoverChest)) DialogueController.SetDialogue(tool);
        else
        {
            DialogueController.SetDialogue("quarry_event_working");
            if (QuarryEventAPI.IsCovered(blockIndex)) ToolController.HighlightTool(QuarryTool.Pickaxe);
        }
    }

    IEnumerator<Wait> ShowDig(QuarryDig dig)
    {
        _holds++;
        _board.BeginAnimation();
        // Use has already taken the tool from the save, so a tool whose last piece was just spent
        // is deselected here. The Refresh below shows the new amount also when the tool stays
        // selected.
        if (!QuarryTurns.AllowsWalking(dig.Tool) || ToolController.IsToolOutStock) ToolController.DeSelectTool();
        ToolController.Refresh();
        yield return StartRoutine(toolAnimation.Play(dig));
        (_holds, _board.IsAnimating) = (_holds - 1, false);
        ShowWays();
        // The goal is the position already in the save, so the marker and anything found there go
        // through the same steps as after a click.
        if (dig.Tool is QuarryTool.Bomb or QuarryTool.Missiles) StartRoutine(MoveToBlock(QuarryEventAPI.To1DArrayIndex()));
    }

    /// <summary>Clicks are accepted during the movement, unless it ends at a chest or a door.</summary>
    IEnumerator<Wait> MoveToBlock(int goal)
    {
        // Read before Walk, which changes the saved position; the comparison below needs the old
        // one to decide about the step sound.
        int from = QuarryEventAPI.To1DArrayIndex();
        var find = QuarryTurns.Walk(goal);
        // Taken from the save after Walk and not from goal, so the marker moves to where the
        // player really is.
        var block = _board[QuarryEventAPI.To1DArrayIndex()];
        bool hasPopup = find.State is not (QuarryState.None or QuarryState.Tool);
        // Raised before the movement is awaited and lowered only after the popup is shown, so no
        // click gets in between.
        if (hasPopup) _holds++;
        if (block.BlockIndex != from) Sounds.Play("map_step");
        ShowWays();
        yield return _board.selector.Move(block.Place);
        if (find.State != QuarryState.None) block.SetUI();
        // A find of a tool must have at least one item, whose id is the value of the QuarryTool.
        if (find.State == QuarryState.Tool) ToolController.AddAmount(block.ScreenPlace, (QuarryTool)find.Items[0].id);
        // Another click may have moved the player on during the animation. If this walk ended at
        // block 7 and the save now says 8, the text is left to the later walk.
        if (block.BlockIndex == QuarryEventAPI.To1DArrayIndex()) StartRoutine(HandleDetectGoldenChest(DialogueOf(find.State)));
        if (!hasPopup) yield break;
        resultPopup.Show(find, () => DialogueController.SetDialogue("quarry_event_continue_stay"), OnNextFloor);
        _holds--;
    }

    IEnumerator<Wait> HandleDetectGoldenChest(string dialogueKey)
    {
        // A detected golden chest overrides the text the caller asked for, and only then does the
        // bell ring and block clicks for half a second.
        DialogueController.SetDialogue(QuarryTurns.IsDiscoverGoldenChest ? "quarry_event_detect_golden_chest" : dialogueKey);
        if (!QuarryTurns.IsDiscoverGoldenChest) yield break;
        toolAnimation.RingBell();
        _holds++;
        yield return Wait.Seconds(SignalSeconds);
        _holds--;
    }

    void OnNextFloor()
    {
        // The event can end while the popup is open, so this is checked again. ShowFloor reads the
        // current floor and must follow a successful TryLeaveFloor.
        if (HasEnded || !QuarryTurns.TryLeaveFloor()) return;
        Sounds.Play("map_open");
        ShowFloor("quarry_event_next_door");
    }

    /// <summary>
    /// A step that finds nothing falls to the last arm and shows the same text as after using the
    /// bell.
    /// </summary>
    static string DialogueOf(QuarryState found) => found switch
    {
        QuarryState.Tool => "quarry_event_tool_reward",
        QuarryState.NormalChest or QuarryState.GoldenChest => "quarry_event_chest_reward",
        QuarryState.NextDoor => "quarry_event_door_reward",
        QuarryState.NextDoorByGoldenChest => "quarry_event_door_by_golden_chest",
        _ => "quarry_event_used_detect_golden_tool",
    };
}
