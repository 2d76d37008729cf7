/*
 * Lays out one row of hero cells for the grid, which reuses rows, so SetData must overwrite
 * whatever the row showed before. Selection lives in the grid: a click calls its OnSelect, and the
 * refresh that follows marks the right cell.
 */
namespace Mythloom.Screens.Heroes;

/// <summary>One row of a <see cref="HeroGrid"/>.</summary>
sealed class HeroSelectionCellView : CellView
{
    public const float RowHeight = 137, Step = 198;

    readonly List<SelectHeroUIElement> cells = [];
    readonly HeroGrid parent;

    public HeroSelectionCellView(HeroGrid parent) => this.parent = parent;

    public override void RefreshCellView() => SetData(DataIndex);

    public void SetData(int row)
    {
        int perRow = parent.ElementPerRow;
        while (cells.Count < perRow) cells.Add(NewCell());
        // Cells are added but not removed: after a change from 4 to 2 per row, the last two are
        // only switched off and cleared.
        foreach (var (i, cell) in cells.Index())
        {
            (cell.On, cell.Place) = (i < perRow, new(HeroGrid.Margin + (i + .5f) * Step, 0));
            // With 4 per row, cell 1 of row 2 shows hero 2 * 4 + 1 = 9; with only 9 heroes it
            // stays an empty frame.
            int index = row * perRow + i;
            if (!cell.On || index >= parent.datas.Count) cell.Clear();
            else
            {
                cell.Init(parent.datas[index], parent.CanShowLevelEnhance, parent.Map);
                if (parent.EndlessDifficulty is { } difficulty) cell.ShowEndlessMarks(difficulty);
                cell.isSelected = cell.data.id == parent.currentID;
            }
        }
    }

    SelectHeroUIElement NewCell()
    {
        var cell = Add(new SelectHeroUIElement { Anchor = Anchor.Left, Pivot = Anchor.Centre });
        cell.Clicked = () =>
        {
            if (!cell.isSelected) parent.OnSelect(cell.data);
        };
        return cell;
    }
}
