namespace Mythloom.Game.Config;

/// <summary>The mode that is being played.</summary>
public enum GameMode
{
    None = 0,
    Campaign = 1,
    Endless = 2,
    Tutorial = 3,
    Challenge = 4,
    Mirage = 5,
    Dungeon = 6,
}
