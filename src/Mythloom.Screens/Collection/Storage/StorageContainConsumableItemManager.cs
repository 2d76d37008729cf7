using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Storage;

/// <summary>A scrolling grid of items, one of which can be selected. Empty frames fill the remaining space.</summary>
sealed class StorageContainConsumableItemManager : Node
{
    const float Side = 116;

    readonly ScrollGrid<RewardCell> _grid;
    readonly int _columns, _rows;
    Item _selected;

    /// <param name="rows">Minimum number of rows, even if they are empty.</param>
    public StorageContainConsumableItemManager(int columns, int rows)
    {
        (_columns, _rows) = (columns, rows);
        Add(_grid = new(new(Side), () => new(Side) { HasTooltip = Selected == null }, FillCell)
        {
            Fill = true, MaxColumns = columns, Place = new(Space.Medium, 0),
        });
    }

    /// <summary>Called with the clicked item, which the owner explains. If null, the cells have tooltips instead.</summary>
    public Action<Item>? Selected { get; init; }

    public IReadOnlyList<Item> ItemUIDatas { get; private set; } = [];

    public bool ShowsAmounts { get; set; } = true;

    /// <summary>Items whose amounts are highlighted.</summary>
    public IReadOnlyList<Item> Highlighted { get; set; } = [];

    public void Show(IReadOnlyList<Item> stacks, bool keepPlace = false)
    {
        (ItemUIDatas, _selected) = ([.. stacks], default);
        _grid.Show(Math.Max(_rows, (stacks.Count + _columns - 1) / _columns) * _columns, keepPlace);
    }

    /// <summary>Highlights the cell of an item without calling <see cref="Selected"/>; the default item highlights none.</summary>
    public void Light(Item stack)
    {
        _selected = stack;
        _grid.Refresh();
    }

    void FillCell(RewardCell cell, int index)
    {
        var stack = ItemUIDatas.ElementAtOrDefault(index);
        bool isEmpty = index >= ItemUIDatas.Count;
        cell.Name = isEmpty ? "Empty" : $"{Name} {stack.id}";
        cell.Interactable = !isEmpty;
        cell.IsLit = !isEmpty && stack.CompareKind(_selected);
        if (isEmpty)
        {
            cell.Clear();
            return;
        }
        cell.Init(stack, ShowsAmounts);
        cell.AmountColour = Highlighted.Any(stack.CompareKind) ? StorageItemUIElementRow.amountTxtColor : null;
        cell.Clicked = () => Selected?.Invoke(stack);
    }
}
