using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Library;

/// <summary>A scrolling list of cards on shelves, with a filter.</summary>
sealed class CardCollectionContainer<TCell> : Node where TCell : CardRowElement
{
    const int MAX_CELLS_PER_ROW = 7;

    readonly ScrollGrid<TCell> _grid;
    readonly FilterController _filter;
    List<CardCollectionData> _data = [];

    public CardCollectionContainer(FilterController filter, Func<TCell> make, Action<TCell, CardCollectionData> fill)
    {
        _filter = filter;
        Add(_grid = new(CardRowElement.PlaceSize, make, (cell, i) => fill(cell, Shown[i])) { Fill = true, Spacing = default, MaxColumns = MAX_CELLS_PER_ROW });
        filter.Changed += Reload;
    }

    /// <summary>Raised when the list was set or filtered.</summary>
    public event Action? Reloaded;

    /// <summary>Key of a general text, shown if the list is empty.</summary>
    public string EmptyText { get; init; } = "no_card_passes_filter";

    /// <summary>Puts the cards of classes before the colourless ones.</summary>
    public bool ShowsColourlessLast { get; init; }

    public List<CardCollectionData> Shown { get; private set; } = [];

    /// <summary>Sorts the stacks and shows them from the top without a filter.</summary>
    public void OnSetup(List<CardCollectionData> stacks)
    {
        DataCustomDeckAPI.SortCardCollectionByRarity(stacks);
        _data = ShowsColourlessLast ? [.. stacks.OrderBy(static stack => DataCustomDeckAPI.IsColourless(stack.id))] : stacks;
        _filter.Clear();
        Reload();
    }

    public void ReloadVisible() => _grid.Refresh();

    /// <summary>A count for all stacks. While a filter is applied, it is preceded by the count for the visible ones.</summary>
    public string GetFilterResult(Func<List<CardCollectionData>, int> count) => _filter.HasApplyFilters ? $"{count(Shown)}/{count(_data)}" : $"{count(_data)}";

    void Reload()
    {
        Shown = _filter.Group.DoFilter(_data);
        _grid.EmptyText = Texts.General(_data.Count > 0 ? "no_card_passes_filter" : EmptyText);
        _grid.Show(Shown.Count);
        Reloaded?.Invoke();
    }
}
