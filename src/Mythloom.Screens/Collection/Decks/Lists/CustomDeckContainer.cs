using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>A list of decks, beginning with an element for creating a new one while a slot is free. A click on a deck opens its details.</summary>
sealed class CustomDeckContainer : Node
{
    const int LeastRows = 2;

    readonly ICustomDeckManager manager;
    readonly CustomDeckInfoPopup.ViewType _viewType;
    readonly int _cellsPerRow;
    readonly ScrollGrid<CustomDeckElement> _grid;
    List<CustomDeckUIElementData?> showData = [];

    public CustomDeckContainer(ICustomDeckManager manager, CustomDeckInfoPopup.ViewType viewType, int cellsPerRow = 5)
    {
        this.manager = manager;
        _viewType = viewType;
        _cellsPerRow = cellsPerRow;
        Add(_grid = new(CustomDeckElement.PlaceSize, () => new(OnPreViewDeck), ShowPlace)
        {
            Fill = true, Spacing = default, MaxColumns = cellsPerRow, BarMargin = Space.Wide, EmptyText = Texts.General("no_deck_passes_filter"),
        });
    }

    /// <summary>The deck whose details were opened last; -1 for none.</summary>
    public int CurrentPreiewDeckId { get; private set; } = -1;

    public bool KeepsErroredOnly { get; set; }

    public bool KeepsFavoritesOnly { get; set; }

    public bool IsFiltered => KeepsErroredOnly || KeepsFavoritesOnly;

    public void ReloadData()
    {
        showData = [.. manager.GetData().Where(entry => (entry.data.isErrored || !KeepsErroredOnly) && (entry.data.isFavorite || !KeepsFavoritesOnly))];
        if (DeckLists.HasFreeSlot && !IsFiltered) showData.Insert(0, null);
        int rows = (showData.Count + _cellsPerRow - 1) / _cellsPerRow;
        _grid.Show(rows == 0 ? 0 : Math.Max(rows, LeastRows) * _cellsPerRow);
    }

    void ShowPlace(CustomDeckElement cell, int index)
    {
        if (index < showData.Count) cell.Init(showData[index]);
        else cell.ShowBare();
    }

    void OnPreViewDeck(CustomDeckUIElementData? entry)
    {
        CurrentPreiewDeckId = entry?.data.id ?? -1;
        if (entry is null) manager.CreateDeck();
        else PopupController.instance.ShowPopup(new CustomDeckInfoPopupParam(manager, entry, _viewType, ReloadData));
    }
}
