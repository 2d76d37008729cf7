namespace Mythloom.Game.Config;

/// <summary>What a block of the quarry hides.</summary>
public enum QuarryState
{
    None = 0,
    Tool = 1,
    NextDoor = 2,
    NormalChest = 3,
    GoldenChest = 4,
    NextDoorByGoldenChest = 5,
}
