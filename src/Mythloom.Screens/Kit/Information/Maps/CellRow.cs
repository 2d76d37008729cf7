using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>A row that shows a section of a list in a limited number of cells.</summary>
public abstract class CellRow<TCell> : Row where TCell : Node
{
    readonly List<TCell> _cells = [];
    readonly Func<TCell> _make;
    readonly int _capacity;

    protected CellRow(int capacity, Func<TCell> make)
    {
        _capacity = capacity;
        _make = make;
        Align = Anchor.Left;
        Spacing = Space.Small;
    }

    public IEnumerable<TCell> Shown => _cells.Where(cell => cell.On);

    protected void Show<T>(IReadOnlyList<T> entries, int startingIndex, Action<TCell, T> fill)
    {
        int count = Math.Clamp(entries.Count - startingIndex, 0, _capacity);
        foreach (var (i, cell) in _cells.Use(count, () => Add(_make()))) fill(cell, entries[startingIndex + i]);
    }
}
