namespace Mythloom.Game.Config;

/// <summary>The progress of a tutorial.</summary>
public enum TutorialDataState
{
    Locked = 0,
    Unlocked = 1,
    Finished = 2,
}
