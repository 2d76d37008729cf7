using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>Decks on shelves, after the place for a new one while a slot is free. A click opens a deck's popup.</summary>
sealed class CustomDeckContainer : Node
{
    const int MAX_CELLS_PER_ROW = 6;

    readonly ICustomDeckManager manager;
    readonly CustomDeckInfoPopup.ViewType _viewType;
    readonly ScrollGrid<CustomDeckElement> _grid;
    List<CustomDeckUIElementData?> showData = [];

    public CustomDeckContainer(ICustomDeckManager manager, CustomDeckInfoPopup.ViewType viewType)
    {
        (this.manager, _viewType) = (manager, viewType);
        Add(_grid = new(CustomDeckElement.PlaceSize, () => new(OnPreViewDeck), (cell, i) => cell.Init(showData[i]))
        {
            Fill = true, Spacing = default, MaxColumns = MAX_CELLS_PER_ROW, EmptyText = Texts.General("no_deck_passes_filter"),
        });
    }

    public bool KeepsErroredOnly { get; set; }

    public bool KeepsFavoritesOnly { get; set; }

    public void ReloadData()
    {
        showData = [.. manager.GetData().Where(entry => (entry.data.isErrored || !KeepsErroredOnly) && (entry.data.isFavorite || !KeepsFavoritesOnly))];
        if (DeckLists.HasFreeSlot && !KeepsErroredOnly && !KeepsFavoritesOnly) showData.Insert(0, null);
        _grid.Show(showData.Count);
    }

    void OnPreViewDeck(CustomDeckUIElementData? entry)
    {
        if (entry is null) manager.CreateDeck();
        else PopupController.instance.ShowPopup(PopupIndex.CustomDeckInfoPopup, null, new CustomDeckInfoPopupParam(manager, entry, _viewType, ReloadData));
    }
}
