namespace Mythloom.Game.Config;

/// <summary>How far the player is with a tutorial.</summary>
public enum TutorialDataState
{
    Locked = 0,
    Unlocked = 1,
    Finished = 2,
}
