using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

public sealed class WorldMapCardDropUIRow(int capacity, float side) : CellRow<CircleCard>(capacity, () => new(side))
{
    public void Init(IReadOnlyList<Int2> cards, int startingIndex) => Show(cards, startingIndex, static (cell, card) => cell.Init(new(card, 0, 0)));
}
