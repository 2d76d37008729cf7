namespace Mythloom.Game.Config;

/// <summary>Who speaks in a dialogue, and how they stand there.</summary>
public sealed class ActorConfigRecord
{
    public string keyLocalize = "";

    /// <summary>A hero's own number, or that of the skin the hero wears.</summary>
    public int id;
    public DialogueType dialogueType;
    [Picture(ResourcesPath.CHARACTER_SKELETON_DATA + "{0}/{0}_SkeletonData")] public string entityPath = "";
    public string skinName = "";
    public string animIdle = "";

    /// <summary>Mirrored when the actor stands on the other side.</summary>
    public float xPos;
    public float yPos;
}
