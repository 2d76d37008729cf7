namespace Mythloom.Game.Config;

/// <summary>The tools of the quarry.</summary>
public enum QuarryTool
{
    None = 0,
    Pickaxe = 1,
    DiamondPickaxe = 2,
    Bomb = 3,
    Missiles = 4,
    Scan = 5,
    DiscoverChest = 6,
}
