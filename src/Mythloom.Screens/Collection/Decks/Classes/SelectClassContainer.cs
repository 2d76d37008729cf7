using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Library;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>All classes in a grid that can be filtered by colour.</summary>
sealed class SelectClassContainer : Node
{
    const int Colours = 4;
    const float GridScale = .68f, FilterSide = 56, Unchosen = .55f;

    readonly Grid _grid = new(new(ClassSelectionUIElement.ElementWidth, ClassSelectionUIElement.ElementHeight))
    {
        Anchor = Anchor.TopLeft, Place = new(0, -FilterSide - Space.Large), Columns = 4, Spacing = new(Space.Large), Scale = new(GridScale),
    };

    readonly List<ClassSelectionUIElement> _cells = [];
    readonly List<Cell> _filters = [];
    readonly Action<int> _selected;
    (int[] Classes, int Slot, int Selected) _shown = ([], 0, 0);
    int _colour;

    public SelectClassContainer(Action<int> selected)
    {
        (_selected, Size) = (selected, new(620, 810));
        var row = new Row { Anchor = Anchor.Top, Spacing = Space.Large };
        foreach (int colour in Enumerable.Range(0, Colours + 1))
            _filters.Add(row.Add(new Cell(FilterSide) { Name = $"Filter{colour}", ClickSound = "tab", Clicked = () => SelectFilter(colour) }));
        Add(row, _grid);
    }

    /// <summary>Root ids of the classes that are marked as banned.</summary>
    public IReadOnlyList<int> Banned { get; set; } = [];

    /// <summary>The classes that pass the filter.</summary>
    public IEnumerable<int> Offered => FilterController.AllClasses.Where(id => _colour == 0 || ConfigInitCardDeckRecord.ColourOf(id) == _colour);

    /// <param name="colour">0 for all colours.</param>
    public void SelectFilter(int colour)
    {
        _colour = colour;
        foreach (var (i, filter) in _filters.Index())
        {
            filter.Show(ResourceLoader.instance.GetClassFilterOption(i, isSelected: true), rarity: -1);
            (filter.IsLit, filter.Alpha) = (i == colour, i == colour ? 1 : Unchosen);
        }
        Show(_shown.Classes, _shown.Slot, _shown.Selected);
    }

    /// <summary>The classes of the deck come first, beginning with that of the selected slot.</summary>
    public void Show(int[] classes, int slot, int selected)
    {
        _shown = (classes, slot, selected);
        int[] order = [.. Offered.OrderByDescending(classes.Contains).ThenByDescending(id => Array.IndexOf(classes, id) == slot)];
        foreach (var (i, cell) in _cells.Use(order.Length, () => _grid.Add(new ClassSelectionUIElement(record => _selected(record.id)))))
            cell.SetupUIToCustomDeck(ClassBooks.Record(order[i]), Array.IndexOf(classes, order[i]), order[i] == selected, Banned.Contains(order[i]));
    }
}
