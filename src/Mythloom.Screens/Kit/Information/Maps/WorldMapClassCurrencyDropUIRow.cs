namespace Mythloom.Screens.Information;

public sealed class WorldMapClassCurrencyDropUIRow(int capacity, float side) : CellRow<ClassCurrencyDropUIElement>(capacity, () => new(side))
{
    /// <summary>Leaves out the entry that stands for "no coin".</summary>
    public void Init(IEnumerable<WeightElement> drops) => Show([.. drops.Where(drop => drop.id > 0)], 0, static (cell, drop) => cell.Init(drop.id));
}
