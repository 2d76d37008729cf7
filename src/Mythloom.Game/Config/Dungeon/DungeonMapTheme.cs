namespace Mythloom.Game.Config;

public enum DungeonMapTheme
{
    Default = 0,
    Aztec = 1,
    Egypt = 2,
    Greek = 3,
    Norse = 4,
}
