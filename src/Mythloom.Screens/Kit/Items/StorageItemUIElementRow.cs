using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Items;

/// <summary>A row of cells in a long list of items. Cells beyond the end of the list are empty frames.</summary>
public class StorageItemUIElementRow : RisingRow
{
    [UnusedByGame]
    public StorageItemUIElementRow(int cellPerRow, float side = 106) : this(cellPerRow, () => new(side)) { }

    protected StorageItemUIElementRow(int cellPerRow, Func<StorageItemUIElement> make)
    {
        var row = content.Add(new Row { Anchor = Anchor.Centre, Spacing = Space.Large });
        cells = [.. Enumerable.Range(0, cellPerRow).Select(_ => row.Add(make()))];
    }

    public static SKColor amountTxtColor { get; } = new(0xFF80F5F7);

    public IReadOnlyList<StorageItemUIElement> cells { get; }

    /// <param name="data">The whole list.</param>
    /// <param name="isShow">Plays the entry animation of the row.</param>
    [UnusedByGame]
    public virtual void SetData(IItemPreviewerManager? manager, IReadOnlyList<Item> data, int startingIndex, bool isShow)
    {
        foreach (var (i, cell) in cells.Index()) cell.OnSetup(manager, data.ElementAtOrDefault(startingIndex + i));
        Show(isShow, cells.Count > 1 ? startingIndex / (cells.Count - 1) : 0);
    }

    /// <summary>Highlights the amounts of the given items, up to the first empty cell; null highlights all.</summary>
    [UnusedByGame]
    public void SetColorTextElement(IReadOnlyList<Item>? itemsCompare = null)
    {
        foreach (var cell in cells.TakeWhile(static cell => cell.IDConsumableItem != -1))
            cell.AmountColour = itemsCompare?.Any(cell.Data.CompareKind) != false ? amountTxtColor : null;
    }
}
