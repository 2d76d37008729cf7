namespace Mythloom.Game.App;

/// <summary>Whether a battle is being fought.</summary>
public enum GameState
{
    Normal = 0,
    Combat = 1,
}
