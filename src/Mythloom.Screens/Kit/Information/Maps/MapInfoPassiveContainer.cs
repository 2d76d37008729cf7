namespace Mythloom.Screens.Information;

public class MapInfoPassiveContainer(int capacity, float side) : CellRow<PassiveInfoUIElement>(capacity, () => new(side))
{
    public virtual void InitCurse(IReadOnlyList<int> ids, int loopCount, int startingIndex) =>
        Show(ids, startingIndex, (cell, id) => cell.InitMapCurse(id, loopCount));
}
