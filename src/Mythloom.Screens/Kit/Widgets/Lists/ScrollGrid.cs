using System.Numerics;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// A scrolling grid of any number of equal cells. Only the visible cells exist and they are reused, so <c>fill</c> must set everything a cell shows.
/// </summary>
public class ScrollGrid<TCell> : Node, IRecyclingListOwner where TCell : Node
{
    const float BarWidth = 28;

    readonly Vector2 _cellSize;
    readonly Func<TCell> _make;
    readonly Action<TCell, int> _fill;
    readonly ScrollBar _bar;
    readonly Label _empty = new(Theme.Type.Body with { Size = 28, Colour = Colour.Muted }) { Fill = true, Align = Anchor.Centre, Blocks = false, On = false };
    int _columns = 1;
    bool _isRevealing;

    /// <param name="cellSize">Space for one cell, which is centred in it.</param>
    /// <param name="fill">Shows the entry with the given index in a cell.</param>
    public ScrollGrid(Vector2 cellSize, Func<TCell> make, Action<TCell, int> fill)
    {
        _cellSize = cellSize;
        _make = make;
        _fill = fill;
        Add(List = new() { Fill = true, SizeOffset = new(-BarWidth, 0), Place = new(-BarWidth / 2, 0), Owner = this, Insets = new(0, Space.Large) });
        Add(_bar = new(List) { AnchorMin = Anchor.BottomRight, AnchorMax = Anchor.TopRight, SizeOffset = new(BarWidth, 0), Place = new(-BarWidth / 2, 0) });
        Add(_empty);
        List.SizeChanged += () =>
        {
            if (Count > 0 && _columns != FittingColumns) Reload(keepPlace: true);
        };
    }

    public RecyclingList List { get; }
    public Vector2 Spacing { get; init; } = new(Space.Large);

    /// <summary>Maximum number of cells per row; fewer if they do not fit. 1 makes a list.</summary>
    public int MaxColumns { get; init; } = int.MaxValue;

    /// <summary>Free space at both ends of the scroll bar, for the corners of a panel.</summary>
    public float BarMargin { init => _bar.SizeOffset = new(BarWidth, -2 * value); }

    /// <summary>Shown while the list is empty.</summary>
    public string EmptyText { get => _empty.Text; set => _empty.Text = value; }

    public int Count { get; private set; }
    [UnusedByGame]
    public int Columns => _columns;

    int FittingColumns => Math.Clamp((int)((List.Width + Spacing.X) / (_cellSize.X + Spacing.X)), 1, MaxColumns);

    /// <summary>Shows this many entries: from the top with an animation, or at the current scroll position without one.</summary>
    public void Show(int count, bool keepPlace = false)
    {
        Count = count;
        _empty.On = count == 0;
        _isRevealing = !keepPlace;
        Reload(keepPlace);
        _isRevealing = false;
    }

    /// <summary>Call this before changing both the entries and the size, because a resize fills the cells using the old count.</summary>
    public void Clear() => Show(0);

    /// <summary>Fills the visible cells again with their current entries.</summary>
    public void Refresh() => List.Refresh();

    /// <summary>Scrolls until the entry's row is centred.</summary>
    public void JumpTo(int index, double seconds = 0) => List.JumpTo(index / _columns, .5f, .5f, seconds: seconds);

    /// <summary>Null while the entry is not visible.</summary>
    public TCell? CellAt(int index) => index >= 0 && index < Count && List.RowAt(index / _columns) is GridRow row ? row.Cells[index % _columns] : null;

    int IRecyclingListOwner.GetNumberOfCells(RecyclingList scroller) => (Count + _columns - 1) / _columns;

    float IRecyclingListOwner.GetCellViewSize(RecyclingList scroller, int dataIndex) => _cellSize.Y + Spacing.Y;

    CellView IRecyclingListOwner.GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
    {
        var row = scroller.Take(() => new GridRow(this));
        row.FillCells(_isRevealing);
        row.Show(_isRevealing, dataIndex);
        return row;
    }

    void Reload(bool keepPlace)
    {
        _columns = FittingColumns;
        List.Reload(keepPlace);
    }

    sealed class GridRow(ScrollGrid<TCell> grid) : RisingRow
    {
        public List<TCell> Cells { get; } = [];

        public override void RefreshCellView() => FillCells(isRevealing: false);

        public void FillCells(bool isRevealing)
        {
            int first = DataIndex * grid._columns;
            foreach (var (i, cell) in Cells.Use(Math.Clamp(grid.Count - first, 0, grid._columns), () => content.Add(grid._make())))
            {
                (cell.Anchor, cell.Place) = (Anchor.Centre, new((i - (grid._columns - 1) / 2f) * (grid._cellSize.X + grid.Spacing.X), 0));
                grid._fill(cell, first + i);
                (cell as IProMotionElement)?.OnShow(isRevealing);
            }
        }
    }
}
