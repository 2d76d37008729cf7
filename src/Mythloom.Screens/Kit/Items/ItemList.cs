using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Items;

/// <summary>Items side by side. The cells are reused when another list is shown.</summary>
public class ItemList : Node
{
    readonly Row _row = new();
    readonly List<RewardCell> _elements = [];
    readonly float _side;

    public ItemList(float side = 106, float spacing = 16)
    {
        _side = side;
        _row.Spacing = spacing;
        Add(_row);
        _row.SizeChanged += () => Size = _row.Size;
    }

    public bool isShowAmount { get; init; } = true;

    public ItemList Init(IReadOnlyList<Item> items)
    {
        foreach (var (i, element) in _elements.Use(items.Count, () => _row.Add(new RewardCell(_side))))
            element.Init(items[i], isShowAmount);
        return this;
    }
}
