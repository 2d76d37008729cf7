using Mythloom.Game.Config;

namespace Mythloom.Screens.Information;

public sealed class WorldMapTooltipEnemyRow(int capacity, float side) : CellRow<CharacterInfoUIElement>(capacity, () => new(side))
{
    public void Init(IReadOnlyList<(int Id, EnemyTier Tier)> enemies, int startingIndex) =>
        Show(enemies, startingIndex, static (cell, enemy) => cell.Init(enemy.Id, enemy.Tier));
}
