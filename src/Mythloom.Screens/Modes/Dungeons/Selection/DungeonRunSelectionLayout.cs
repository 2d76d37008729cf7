using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Home;
using Mythloom.Screens.Passes;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Shop;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>The first panel of the lobby: the doors, the keys, the daily bonus, and the buttons for the packs and the pass.</summary>
sealed class DungeonRunSelectionLayout : LobbyPanel
{
    const string Cellar = "root_hall";
    const float DoorFoot = 246, Aside = 760, Next = 220;

    readonly MapScenery _scenery = new(0);
    readonly DungeonSlotsScroller dungeonSlotsScroller = new() { Anchor = Anchor.Bottom };
    readonly Tag _guide = new(size: 24) { Anchor = Anchor.Bottom, Place = new(0, 160) };
    readonly TextButton _select = new("", isCall: true) { Name = "Select door", Anchor = Anchor.Bottom, Place = new(0, 36), Size = new(520, 100) };
    readonly Tag textCurrentOpenSlotAmount = new(size: 24, icon: MaterialIconKind.Gate) { Anchor = Anchor.Top, Place = new(0, -112) };
    readonly GateButton dungeonPassButton, _packs;
    readonly DungeonDailyTierClearingButton _daily = new() { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(-Aside, 140) };
    readonly ViewHeader _header;
    readonly DungeonGenerationPopup generationPopup = new();
    readonly OutOfKeyPopup outOfKeyPopup = new();

    public DungeonRunSelectionLayout()
    {
        dungeonSlotsScroller.OnHighlight += OnSlotHighlighted;
        dungeonSlotsScroller.OnSelected += OnSlotSelected;
        _select.Clicked = () => OnSlotSelected(dungeonSlotsScroller.Highlighted);
        dungeonPassButton = new("shop_tab_dungeon_pass", Gates.Shop, OnDungeonPassButtonClicked, MaterialIconKind.Medal, 50, Caption.Below, Soul.Red.Key,
            NotiType.DungeonPassNoti)
        {
            Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(Aside, 140),
        };
        _packs = new("shop_tab_dungeon_pack", Gates.Shop, static () => Gates.Shop.TryEnter(new(IAPDungeonPackContainer.TabKey)), MaterialIconKind.TreasureChest,
            50, Caption.Below, new(0xFF6B4226), NotiType.DungeonPackNoti)
        {
            Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(Aside - Next, 140),
        };
        EqualLabel[] titles = [_daily.Title, _packs.Title, dungeonPassButton.Title];
        foreach (var title in titles) title.Neighbours = () => titles;
        Add(_scenery, dungeonSlotsScroller, _guide, _select, textCurrentOpenSlotAmount, _packs, dungeonPassButton);
        Add(_daily, _header = new ViewHeader(OnBack), new CurrencyDungeonKey(), generationPopup, outOfKeyPopup);
    }

    public override void OnBack() => Lobby.Hide();

    /// <param name="slot">The slot to bring to the front; if there is none, the first one with a dungeon.</param>
    protected override void Show(int slot)
    {
        var runs = DungeonModeDataAPI.GetCurrentDungeonModeData().runs;
        _scenery.Show(Cellar);
        (_header.Title, textCurrentOpenSlotAmount.Text) = (Texts.General("dungeon"), Texts.General("dungeon_currently_open", runs.Count(run => run != null)));
        dungeonSlotsScroller.SetData(runs);
        dungeonSlotsScroller.SetInitialSaveSlot(slot >= 0 && slot < runs.Length ? slot : Math.Max(0, Array.FindIndex(runs, run => run != null)));
        dungeonSlotsScroller.SlideIn(new(0, -Space.Huge), new(0, DoorFoot));
        DataNotiTrigger.TriggerEventData(NotiType.DungeonPassNoti, DungeonPassAPI.IsClaimALlReward());
        DataNotiTrigger.TriggerEventData(NotiType.DungeonPackNoti, DungeonPackAPI.CheckNotification());
        dungeonPassButton.Refresh();
        _packs.Refresh();
        DungeonDailyTierClearingAPI.StartTrackingTime();
    }

    protected override void OnDisabled() => DungeonDailyTierClearingAPI.StopTrackingTime();

    static void OnDungeonPassButtonClicked() => Gates.Shop.TryEnter(new(IAPDungeonPassContainer.TabKey));

    void OnSlotHighlighted(int saveIndex)
    {
        Lobby.SelectSaveSlot(saveIndex);
        var run = DungeonRuns.At(saveIndex);
        string name = run is null ? "" : Tinted.Text(Texts.Adventure(DungeonRuns.RecordsOf(run).Map.nameLocalizedKey), Colour.Lamp);
        var (guide, caption) = DungeonSlotCellView.LookOf(run) switch
        {
            DoorState.Empty => ("dungeon_guide_empty", "dungeon_use_key"),
            DoorState.Sealed => ("dungeon_guide_sealed", "dungeon_look_inside"),
            DoorState.Ajar => ("dungeon_guide_ajar", "dungeon_look_inside"),
            _ => ("dungeon_guide_cleared", "dungeon_collect"),
        };
        (_guide.Text, _select.Caption.Text) = (Texts.General(guide, name), Texts.General(caption));
    }

    void OnSlotSelected(int runIndex)
    {
        if (DungeonRuns.At(runIndex) is not { } run) OfferNewDungeon(runIndex);
        else if (run.isCleared) ViewController.instance.OnSwitchView(DungeonResult.Cleared(runIndex, run));
        else Lobby.GoToRunInfo(runIndex);
    }

    void OfferNewDungeon(int slot)
    {
        if (DataInventoryAPI.GetDungeonKeyItems() is not [_, ..] keys)
        {
            outOfKeyPopup.Show();
            return;
        }
        // Stops the daily reset while the popup is open, so that the dungeon gets the displayed bonus.
        DungeonDailyTierClearingAPI.StopTrackingTime();
        generationPopup.Show(new(slot, keys, asked => Lobby.GenerateNewDungeon(asked.key.id, asked.dungeonTier, slot), () =>
        {
            if (Active) DungeonDailyTierClearingAPI.StartTrackingTime();
        }));
    }
}
