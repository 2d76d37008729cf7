using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>A column with as many rows as a list needs.</summary>
public sealed class RowStack<TRow> : Column where TRow : Node
{
    readonly List<TRow> _rows = [];
    readonly Func<int, TRow> _make;
    readonly int _perRow;

    /// <param name="make">Creates a row with this many cells.</param>
    public RowStack(int perRow, Func<int, TRow> make)
    {
        _perRow = perRow;
        _make = make;
        Align = Anchor.TopLeft;
        Spacing = Space.Small;
    }

    public IEnumerable<TRow> Shown => _rows.Where(row => row.On);

    /// <param name="fill">Fills a row, beginning with the list entry at the given index.</param>
    public void Show(int count, Action<TRow, int> fill)
    {
        On = count > 0;
        foreach (var (i, row) in _rows.Use((count + _perRow - 1) / _perRow, () => Add(_make(_perRow)))) fill(row, i * _perRow);
    }
}
