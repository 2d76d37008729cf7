using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>The curses of a dungeon with tooltips, and a button that lists all of them.</summary>
sealed class DungeonCurses : Row
{
    readonly Row _cells = new() { Spacing = Space.Medium };
    readonly List<PassiveInfoUIElement> _elements = [];
    readonly float _side;
    IReadOnlyList<int> _curseIndices = [];

    public DungeonCurses(float side)
    {
        _side = side;
        Align = Anchor.Left;
        Spacing = Space.Wide;
        Add(_cells, new RoundButton(MaterialIconKind.FormatListBulleted, 28)
        {
            Name = "Curse list", Clicked = () => PopupController.instance.ShowPopup(new CurseListParam(_curseIndices)),
        });
    }

    public void Init(IReadOnlyList<int> ids)
    {
        _curseIndices = ids;
        foreach (var (i, cell) in _elements.Use(ids.Count, () => _cells.Add(new PassiveInfoUIElement(_side)))) cell.IniDiffCursed(ids[i]);
    }
}
