namespace Mythloom.Game.Modes;

public enum GameEndResult
{
    Win = 0,
    Lose = 1,
    Retreat = 2,
}
