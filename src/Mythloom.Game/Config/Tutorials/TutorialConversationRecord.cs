using System.Numerics;

namespace Mythloom.Game.Config;

/// <summary>A line of dialogue at a step of a tutorial.</summary>
public sealed class TutorialConversationRecord
{
    public int id;
    public string stepKey = "";
    [Refers(typeof(ActorConfig))] public int actorID;
    [TextKey("Dialogues")] public List<string> conversationKeys = [];
    public Vector2 contentPosition;

    /// <summary>-1 to mirror the speaker.</summary>
    public int actorSide;
}
