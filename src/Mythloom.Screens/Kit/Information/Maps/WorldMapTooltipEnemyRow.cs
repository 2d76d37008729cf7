using Mythloom.Game.Config;
using MapNode = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Screens.Information;

public sealed class WorldMapTooltipEnemyRow(int capacity, float side) : CellRow<CharacterInfoUIElement>(capacity, () => new(side))
{
    public void Init(IReadOnlyList<(int Id, EnemyTier Tier)> enemies, int startingIndex, MapNode? region = null) =>
        Show(enemies, startingIndex, (cell, enemy) => cell.Init(enemy.Id, enemy.Tier, region));
}
