using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>A scrolling list of curses in two columns: those of the difficulty, then those of the map. In removal mode it lists the removable ones.</summary>
public sealed class MapPassiveList : Node
{
    public const int CellsPerRow = 2;
    public const float RowHeight = MapPassiveElement.ElementHeight + Space.Small, ListWidth = CellsPerRow * MapPassiveElement.ElementWidth + 2 * BarRoom;

    const float BarRoom = 36;
    const double Interval = .05;

    readonly Grid _grid = new(new(MapPassiveElement.ElementWidth, MapPassiveElement.ElementHeight))
    {
        Columns = CellsPerRow, Spacing = new(BarRoom, Space.Small), Anchor = Anchor.TopLeft,
    };
    readonly ScrollArea scroller;
    readonly List<MapPassiveElement> _elements = [];
    int _loop;
    bool _isRemovePassiveMode, _isShow;

    public MapPassiveList()
    {
        Width = ListWidth;
        Add(scroller = new ScrollArea(_grid) { Horizontal = false, Fill = true });
        Add(new ScrollBar(scroller) { AnchorMin = Anchor.BottomRight, AnchorMax = Anchor.TopRight, SizeOffset = new(BarRoom, 0) });
    }

    /// <summary>Raised with the id of the clicked curse and the loop for which it is shown.</summary>
    [UnusedByGame]
    public event Action<int, int>? OnSelectHandler;

    public List<int> DiffCurseIndices { get; private set; } = [];

    public List<int> MapCurseIndices { get; private set; } = [];

    public List<int> CanBeRemovePassiveIndices { get; private set; } = [];

    public int Rows => (Entries.Count + CellsPerRow - 1) / CellsPerRow;

    List<(int Id, int Loop)> Entries => _isRemovePassiveMode
        ? CanBeRemovePassiveIndices.ConvertAll(id => (id, 0))
        : [.. DiffCurseIndices.Select(id => (id, 0)), .. MapCurseIndices.Select(id => (id, _loop))];

    public MapPassiveList SetOnSelectHandler(Action<int, int>? handler) => Set(() => OnSelectHandler = handler);

    public MapPassiveList SetDiffCurseIndices(IEnumerable<int> ids) => Set(() => DiffCurseIndices = [.. ids]);

    /// <summary>Keeps only the curses that apply in this loop.</summary>
    public MapPassiveList SetMapCurseIndices(IEnumerable<int>? ids, int loop) => Set(() =>
        (MapCurseIndices, _loop) = ([.. (ids ?? []).Where(id => ConfigController.ConfigMapCurse.GetRecordByKeySearch(id)!.loopToApply <= loop)], loop));

    public MapPassiveList SetCanBeRemovePassiveIndices(List<int> list) => Set(() => CanBeRemovePassiveIndices = list);

    public MapPassiveList SetRemovePassiveMode(bool isOn) => Set(() => _isRemovePassiveMode = isOn);

    /// <summary>Whether the next reload plays the entry animation.</summary>
    public MapPassiveList SetIsShow(bool isOn) => Set(() => _isShow = isOn);

    /// <summary>Applies the settings and scrolls to the top.</summary>
    public void ReloadData()
    {
        var entries = Entries;
        foreach (var (i, element) in _elements.Use(entries.Count, AddElement)) element.Init(entries[i].Id, entries[i].Loop, _isShow, i * Interval);
        scroller.NormalizedPosition = new(0, 1);
    }

    MapPassiveElement AddElement()
    {
        var element = _grid.Add(new MapPassiveElement());
        element.Clicked = () => OnSelectHandler?.Invoke(element.Id, element.Loop);
        return element;
    }

    MapPassiveList Set(Action change)
    {
        change();
        return this;
    }
}
