using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>Stacks of cards as small pictures in a grid. The cells are reused when another list is shown.</summary>
public sealed class CardList : Node
{
    readonly Grid container;
    readonly List<CircleCard> _elements = [];

    public CardList(int columns, float side = 98)
    {
        Add(container = new(new(side)) { Columns = columns, Spacing = new(Space.Large) });
        container.SizeChanged += () => Size = container.Size;
    }

    public void Init(IReadOnlyList<CardCollectionData> cardCollections)
    {
        foreach (var (i, element) in _elements.Use(cardCollections.Count, () => container.Add(new CircleCard(container.Cell.X))))
            element.Init(cardCollections[i]);
    }
}
