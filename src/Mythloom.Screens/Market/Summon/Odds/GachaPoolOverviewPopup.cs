using Mythloom.Game.App;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Information;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>Lists the heroes that can be summoned. The panel grows up to four rows, then the list scrolls.</summary>
public sealed class GachaPoolOverviewPopup : PanelPopup
{
    const int NUMBER_OF_CELLS_PER_ROW = 8, MostRows = 4;
    const float BaseHeight = 130;

    readonly ScrollGrid<GachaPoolCell> _grid;
    List<int> _heroes = [];

    public GachaPoolOverviewPopup() : base(new(1460, 400), "summon_pool", closesBeside: true) =>
        Panel.Add(_grid = new(GachaPoolCell.Room, static () => new(), Show)
        {
            Fill = true, SizeOffset = new(-60, -90), Place = new(14, -18), MaxColumns = NUMBER_OF_CELLS_PER_ROW,
        });

    public override void OnSetup(IPopupParam? param)
    {
        _grid.Clear();
        _heroes = (param as GachaPoolOverviewPopupParam)?.datas ?? [];
        int rows = (_heroes.Count + NUMBER_OF_CELLS_PER_ROW - 1) / NUMBER_OF_CELLS_PER_ROW;
        Panel.Height = Math.Clamp(rows, 1, MostRows) * (GachaPoolCell.Room.Y + Space.Large) + BaseHeight;
        _grid.Show(_heroes.Count);
    }

    void Show(GachaPoolCell cell, int index) => cell.Init(_heroes[index], isSelected: false, () => PlayerInfomationPopup.ShowCharacterInfo(_heroes[index]));
}
