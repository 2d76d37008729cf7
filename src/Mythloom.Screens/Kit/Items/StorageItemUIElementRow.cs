using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Items;

/// <summary>A row of cells in a long list of things. What the list doesn't fill are empty frames.</summary>
public class StorageItemUIElementRow : CellView
{
    const double Interval = .05, Rise = .15, Fade = .1;

    const float Lower = -25;

    readonly RewardCell[] cells;
    readonly Row content = new() { Anchor = Anchor.Centre, Spacing = Space.Large };

    public StorageItemUIElementRow(int cellPerRow, float side = 106)
    {
        Add(content);
        cells = [.. Enumerable.Range(0, cellPerRow).Select(_ => content.Add(new RewardCell(side)))];
    }

    public static SKColor amountTxtColor { get; } = new(0xFF80F5F7);

    /// <param name="data">The whole list.</param>
    /// <param name="isShow">The row comes up, each a little after the one above it.</param>
    public void SetData(IReadOnlyList<Item> data, int startingIndex, bool isShow)
    {
        foreach (var (i, cell) in cells.Index())
        {
            if (startingIndex + i < data.Count) cell.Init(data[startingIndex + i]);
            else cell.Clear();
        }
        if (isShow) Show(startingIndex / cells.Length * Interval);
    }

    /// <summary>Marks the amounts of things that are asked for; null marks all.</summary>
    public void SetColorTextElement(IReadOnlyList<Item>? itemsCompare = null)
    {
        foreach (var cell in cells)
            cell.AmountColour = cell.Reward is Item item && itemsCompare?.Any(item.CompareKind) != false ? amountTxtColor : null;
    }

    void Show(double delay)
    {
        Tweens.Kill(content);
        (content.Alpha, content.Place) = (0, new(0, Lower));
        content.TweenPlaceY(0, Rise).Delay(delay).OnRealTime();
        content.TweenAlpha(1, Fade).Delay(delay).OnRealTime();
    }
}
