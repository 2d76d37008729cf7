using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>The cards that classes bring, under two tabs: those that a run starts with, and those that it can offer.</summary>
sealed class ClassCards : Node
{
    const float CardSide = 98, TabsHeight = 58;

    readonly Tabs _tabs = new(300, Texts.General("starting_cards"), Texts.General("cards_to_find")) { Anchor = Anchor.TopLeft, Place = new(10, 0) };
    readonly Grid _grid = new(new(CardSide)) { Spacing = new(Space.Medium), Padding = new(Space.Small, Space.Small) };
    readonly ScrollArea _scroll;
    readonly List<CircleCard> _cells = [];
    IEnumerable<Int2> _starting = [], _pool = [];

    public ClassCards(Vector2 size)
    {
        Size = size;
        _grid.Columns = (int)((size.X - Space.Hair) / (CardSide + Space.Medium));
        Add(_tabs, _scroll = new ScrollArea(_grid) { Anchor = Anchor.BottomLeft, Size = size - new Vector2(0, TabsHeight + Space.Small) });
        _tabs.Select(0);
        _tabs.Changed = _ => Deal();
    }

    public void Show(IEnumerable<Int2> starting, IEnumerable<Int2> pool)
    {
        if (starting.SequenceEqual(_starting) && pool.SequenceEqual(_pool)) return;
        (_starting, _pool) = (starting, pool);
        Deal();
    }

    void Deal()
    {
        bool isStart = _tabs.Selected == 0;
        var stacks = (isStart ? _starting : _pool).CountBy(static card => card).OrderBy(static stack => stack.Key).ToList();
        while (_cells.Count < stacks.Count) _cells.Add(_grid.Add(new CircleCard(CardSide)));
        foreach (var (i, cell) in _cells.Index())
        {
            cell.On = i < stacks.Count;
            if (!cell.On) continue;
            cell.Init(new(stacks[i].Key, 0, isStart ? stacks[i].Value : 0));
            cell.Arrive(i);
        }
        _scroll.NormalizedPosition = new(0, 1);
    }
}
