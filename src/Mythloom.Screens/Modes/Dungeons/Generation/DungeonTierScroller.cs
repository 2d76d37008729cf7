using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>The list of all tiers, one of which is selected. It opens first at the highest unlocked tier, and later at the one selected last.</summary>
sealed class DungeonTierScroller : Node
{
    readonly ScrollGrid<DungeonTierCellView> scroller;
    readonly Action<ConfigDungeonTierRecord> _selected;
    int? _current;

    public DungeonTierScroller(Action<ConfigDungeonTierRecord> selected)
    {
        (_selected, Size) = (selected, new(450, 760));
        Add(scroller = new(DungeonTierCellView.CellSize, static () => new(), FillCell) { Fill = true, MaxColumns = 1, Spacing = new(Space.Small) });
    }

    static IReadOnlyList<ConfigDungeonTierRecord> Tiers => ConfigController.DungeonConfig.Tier.Records;

    public void Load()
    {
        int current = _current ??= Math.Clamp(DungeonModeDataAPI.GetCurrentDungeonModeData().highestUnlockedTier, 1, Tiers.Count) - 1;
        scroller.Show(Tiers.Count);
        scroller.JumpTo(current);
        _selected(Tiers[current]);
    }

    void FillCell(DungeonTierCellView cell, int index)
    {
        cell.SetData(Tiers[index], index == _current);
        cell.Clicked = () =>
        {
            _current = index;
            scroller.Refresh();
            _selected(Tiers[index]);
        };
    }
}
