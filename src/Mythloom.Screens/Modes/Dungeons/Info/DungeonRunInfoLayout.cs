using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.DungeonMap;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Dungeons;

/// <summary>The second panel of the lobby: the details of a dungeon and of the attempt in progress, with all available actions.</summary>
sealed class DungeonRunInfoLayout : LobbyPanel
{
    const float DoorX = -640, DoorFoot = 246, BoardX = 300, ButtonY = 52;

    readonly MapScenery _scenery = new(DoorX);
    readonly DungeonSlotCellView dungeonSlotCellView = new() { ClickSound = null, HoverSound = null };
    readonly Label _story = new(Theme.Type.Body with { Size = 24, Colour = Colour.Muted })
    {
        Anchor = Anchor.Bottom, Place = new(DoorX, 50), Size = new(540, 130), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 24),
    };
    readonly Panel _board = new() { Anchor = Anchor.Bottom, Size = new(1240, 790) };
    readonly Label textMapName = new(Theme.Type.Title)
    {
        Anchor = Anchor.TopLeft, Place = new(50, -34), Size = new(640, 70), Align = Anchor.Left, Wraps = false, AutoSize = (Theme.Type.Smallest, 52),
    };
    readonly Label textTierAndEnemyEnhancementLevel = new(Theme.Type.Strong with { Size = 26 })
    {
        Anchor = Anchor.TopLeft, Place = new(50, -108), Wraps = false,
    };
    readonly TextButton buttonSwitchInfoState = new("", icon: MaterialIconKind.SwapHorizontal)
    {
        Name = "Switch info", Anchor = Anchor.TopRight, Place = new(-50, -54), Size = new(340, 72),
    };
    readonly DungeonRunInfoMapInfoState mapInfoState = new() { Anchor = Anchor.Bottom };
    readonly DungeonRunInfoPlayerInfoState playerInfoState = new() { Anchor = Anchor.Bottom };
    readonly TextButton buttonForceClose, buttonAbandon, buttonReroll, buttonGoToBattle;
    readonly ViewHeader _header;
    readonly ConfirmationPopup forceCloseDungeonConfirmationPopup = new("dungeon_close_title", "dungeon_close_question");
    readonly ConfirmationPopup rerollDungeonConfirmationPopup = new("dungeon_reroll_title", "dungeon_reroll_question");
    readonly AbandonDungeonConfirmationPopup abandonDungeonConfirmationPopup = new();
    int _slot;

    public DungeonRunInfoLayout()
    {
        buttonSwitchInfoState.Clicked = () =>
        {
            Sounds.Play("tab");
            ShowState(!mapInfoState.On);
        };
        buttonForceClose = Choice("Close dungeon", Colour.Danger, () => forceCloseDungeonConfirmationPopup.Show(new(ForceCloseDungeon)));
        buttonAbandon = Choice("Abandon", Colour.Button,
            () => abandonDungeonConfirmationPopup.SetRemainingAttempts(CurrentRun.attempt.amount).Show(new(AbandonAttempt)));
        buttonReroll = Choice("Reroll dungeon", Colour.Deed, () => rerollDungeonConfirmationPopup.Show(new(Reroll)));
        buttonGoToBattle = new("", isCall: true, MaterialIconKind.DoorOpen)
        {
            Name = "Enter dungeon", Anchor = Anchor.Bottom, Place = new(BoardX + 410, 36), Size = new(420, 108), Clicked = OnButtonGoToBattleClicked,
        };
        var choices = new Row { Anchor = Anchor.Bottom, Pivot = Anchor.BottomLeft, Place = new(BoardX - 620, ButtonY), Spacing = Space.Wide };
        _board.Add(textMapName, textTierAndEnemyEnhancementLevel, buttonSwitchInfoState, mapInfoState, playerInfoState);
        Add(_scenery, dungeonSlotCellView, _story, _board, choices.With(buttonForceClose, buttonReroll, buttonAbandon), buttonGoToBattle);
        Add(_header = new ViewHeader(OnBack), forceCloseDungeonConfirmationPopup, rerollDungeonConfirmationPopup, abandonDungeonConfirmationPopup);
    }

    DungeonModeRun CurrentRun => DungeonRuns.At(_slot)!;

    public override void OnBack() => Lobby.GoToRunSelectionState(_slot);

    protected override void Show(int slot)
    {
        _slot = slot;
        var (run, (tier, map)) = (CurrentRun, DungeonRuns.RecordsOf(CurrentRun));
        var adventure = run.attempt.adventureData;
        Sounds.Play("panel_open");
        _scenery.Show(map.backgroundId);
        dungeonSlotCellView.SetDungeonModeRun(slot, run);
        dungeonSlotCellView.SetHighlight(true);
        (_header.Title, textMapName.Text) = (DungeonSlotCellView.GateName(slot), Texts.Adventure(map.nameLocalizedKey));
        _story.Text = Texts.Adventure($"dungeon_map_{map.mapId:00}_des");
        textTierAndEnemyEnhancementLevel.Text = Texts.General("dungeon_tier_and_level", NumberUtility.IntToRoman(tier.tier), tier.monsterEnhanceLevel);
        (buttonForceClose.Caption.Text, buttonReroll.Caption.Text) = (Texts.General("dungeon_close_btn"), Texts.General("reroll"));
        buttonAbandon.Caption.Text = Texts.General("dungeon_abandon_btn");
        buttonGoToBattle.Caption.Text = Texts.General(adventure is null ? "enter" : "continue");
        // A won dungeon can only be finished.
        bool isOpen = buttonForceClose.On = !DungeonRuns.IsWon(run);
        (buttonReroll.On, buttonAbandon.On) = (isOpen && run.mapConfigData.rerollCount < 1, isOpen && adventure != null && run.attempt.amount > 0);
        buttonSwitchInfoState.On = adventure != null;
        mapInfoState.Init(run);
        if (adventure != null) playerInfoState.OnSetup(adventure);
        ShowState(isMap: adventure is null);
        dungeonSlotCellView.SlideIn(new(-DoorX / 2, 0), new(DoorX, DoorFoot));
        _board.SlideIn(new(Space.Huge, 0), new(BoardX, 176), Timing.CardInterval);
    }

    static TextButton Choice(string name, SKColor dye, Action clicked) => new("") { Name = name, Size = new(244, 76), Dye = dye, Clicked = clicked };

    static void ShowResult(DungeonResult result) => ViewController.instance.OnSwitchView(result);

    void ShowState(bool isMap)
    {
        (mapInfoState.On, playerInfoState.On) = (isMap, !isMap);
        buttonSwitchInfoState.Caption.Text = Texts.General(isMap ? "dungeon_your_run" : "dungeon_detail");
        (isMap ? mapInfoState : (Node)playerInfoState).SlideIn(new(-Space.Wide, 0), new(0, Space.Wide));
    }

    void OnButtonGoToBattleClicked()
    {
        if (CurrentRun.attempt.adventureData is { } adventure) Lobby.GoToBattle(adventure.characterInfo.id);
        else Lobby.GoToHeroSelection(CurrentRun);
    }

    void Reroll()
    {
        DungeonModeDataAPI.RerollDungeonRun(CurrentRun, _slot);
        Lobby.GoToRunInfo(_slot);
    }

    void AbandonAttempt() => ShowResult(DungeonRuns.GiveUpAttempt(_slot));

    void ForceCloseDungeon()
    {
        if (DungeonRuns.Close(_slot) is { } result) ShowResult(result);
        else Lobby.GoToRunSelectionState(DungeonLobbyView.NoSlot);
    }
}
