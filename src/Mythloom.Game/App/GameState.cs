namespace Mythloom.Game.App;

/// <summary>Whether a battle is in progress.</summary>
public enum GameState
{
    Normal = 0,
    Combat = 1,
}
