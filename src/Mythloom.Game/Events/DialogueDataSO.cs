namespace Mythloom.Game.Events;

/// <summary>What is said, and what the player can answer.</summary>
public class DialogueDataSO
{
    /// <summary>A run that was left goes on with the dialogue of this name.</summary>
    public string name = "";
}
