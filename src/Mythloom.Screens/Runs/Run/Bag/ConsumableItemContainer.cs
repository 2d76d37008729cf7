using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>
/// Items of the run in cells. A click selects an item and describes it; the button or a second click uses it. Until one is selected, hovering describes them.
/// </summary>
public abstract class ConsumableItemContainer : PanelPopup
{
    protected const int Columns = 4;
    protected const float Side = 106, Gap = 18, Edge = 20, GridWidth = Columns * (Side + Gap) - Gap;

    const float Unusable = .45f;

    readonly Grid _grid = new(new(Side)) { Columns = Columns, Spacing = new(Gap), Padding = new(Edge, Edge), Anchor = Anchor.Top };
    readonly List<Cell> _cells = [];
    List<InventoryItemUIData> _items = [];
    InventoryItemUIData? currentSelectedItem;
    string _emptyText = "";

    protected ConsumableItemContainer(Vector2 size, string title) : base(size, title, closesBeside: true)
    {
        Panel.Add(Scroller = new ScrollArea(_grid) { Horizontal = false, Width = GridWidth + 2 * Edge });
        Panel.Add(Details, UseButton = new TextButton("", isCall: true) { Name = "Use", Size = new(260, 76), Clicked = OnActive });
    }

    protected ScrollArea Scroller { get; }

    private protected ItemDetails Details { get; } = new(GridWidth, 214);

    protected TextButton UseButton { get; }

    /// <summary>Keys of the general texts that name and explain what the panel holds.</summary>
    protected virtual (string Name, string Hint) Content => ("bag", "bag_hint");

    /// <summary>Only between scenes, because the effect of an item that is used during a transition could be lost.</summary>
    public static bool IsAllowToUse(UsableConsumableItemType item) =>
        RunScene.Current is { IsSettled: true } && BaseGameplayMode.instance!.IsAllowToUseConsumableItem() && UsableConsumableItem.IsAllowToUse(item);

    public void OnActive()
    {
        if (currentSelectedItem?.Usable is not { CanBeUse: true } item) return;
        if (!IsAllowToUse(item.Type))
        {
            FlashNoti.OnShow("cannot_use_at_this_time");
            return;
        }
        Hide();
        WorldInformation.TryActiveItem(item.Type, item.IsCarryInventory);
    }

    /// <summary>The text for a hero without relics. The elites of a dungeon leave none.</summary>
    protected static string NoRelics() => GameManager.CurrentGameMode == GameMode.Dungeon ? "no_relics_in_dungeon" : "no_relics";

    /// <param name="rowsInSight">The player scrolls to the other rows.</param>
    /// <param name="emptyText">Key of a general text that explains where to get such items.</param>
    protected void Show(List<InventoryItemUIData> items, int rows, int rowsInSight, string emptyText)
    {
        (_items, _emptyText) = (items, emptyText);
        UseButton.Caption.Text = Texts.General("use_item");
        int count = rows * Columns;
        while (_cells.Count < count) AddCell(_cells.Count);
        foreach (var (i, cell) in _cells.Index())
        {
            var item = items.ElementAtOrDefault(i);
            cell.On = i < count;
            cell.IsLit = false;
            cell.Blocks = item is not null;
            cell.Name = item is null ? "Cell" : $"Cell {item.Name}";
            cell.Show(item?.Picture, (int?)item?.Rarity ?? 0, item?.Amount ?? "");
        }
        (Scroller.Height, Scroller.NormalizedPosition) = (rowsInSight * (Side + Gap) - Gap + 2 * Edge, Vector2.One);
        Select(null);
    }

    /// <summary>Removes the notice dot in the header.</summary>
    protected static void MarkSeen(bool isRelics)
    {
        DataAPIController.SetData(false, isRelics ? DataPath.IS_HAVING_NEW_RELIC : DataPath.IS_HAVING_NEW_CONSUMABLE_ITEM);
        if (isRelics) IngameUIController.instance.SetNotiNewRelic(false);
        else IngameUIController.instance.SetNotiNewConsumableItem(false);
    }

    /// <summary>Things are dark as long as they can't be used, which changes while the run goes on behind the panel.</summary>
    protected override void OnUpdate()
    {
        if (PopupController.instance.IsHiding(this)) return;
        foreach (var (i, cell) in _cells.Index()) cell.Alpha = _items.ElementAtOrDefault(i)?.Usable is { } item && !IsAllowToUse(item.Type) ? Unusable : 1;
    }

    void AddCell(int index)
    {
        var cell = _grid.Add(new Cell(Side) { ClickSound = "press", HoverSound = "hover", Clicked = () => Pick(index) });
        cell.StateChanged += state =>
        {
            if (currentSelectedItem is null && index < _items.Count) Describe(state == ControlState.Hovered ? _items[index] : null);
        };
        _cells.Add(cell);
    }

    void Pick(int index)
    {
        var item = _items[index];
        if (ReferenceEquals(item, currentSelectedItem)) OnActive();
        else Select(item);
    }

    void Select(InventoryItemUIData? item)
    {
        currentSelectedItem = item;
        UseButton.On = currentSelectedItem?.Usable is { CanBeUse: true };
        foreach (var (i, cell) in _cells.Index()) cell.IsLit = item is not null && ReferenceEquals(_items.ElementAtOrDefault(i), item);
        Describe(item);
    }

    /// <summary>Without an item, describes the panel.</summary>
    void Describe(InventoryItemUIData? item)
    {
        if (item is not null) Details.Show(item.Title, item.Description);
        else Details.Show(Texts.General(Content.Name), Texts.General(_items.Count == 0 ? _emptyText : Content.Hint));
    }
}
