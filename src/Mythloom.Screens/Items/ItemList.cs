using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Items;

/// <summary>Things side by side. The cells are kept for the next list.</summary>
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

    public IReadOnlyList<RewardCell> Elements => _elements;

    public ItemList Init(IReadOnlyList<Item> items)
    {
        while (_elements.Count < items.Count) _elements.Add(_row.Add(new RewardCell(_side)));
        foreach (var (i, element) in _elements.Index())
        {
            element.On = i < items.Count;
            if (element.On) element.Init(items[i], isShowAmount);
        }
        return this;
    }
}
