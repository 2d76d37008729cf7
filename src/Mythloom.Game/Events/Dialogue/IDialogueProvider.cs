using System.Numerics;

namespace Mythloom.Game.Events;

/// <summary>Walks through a dialogue. What the player does reaches it through <see cref="DialogueEventBroadcaster"/>.</summary>
public interface IDialogueProvider
{
    /// <summary>Whether there is anything to show.</summary>
    bool IsValid { get; }

    /// <summary>Closes the dialogue, and then goes on with what follows it.</summary>
    void OnFinishDialogue();

    void Initialize();

    void Dispose();

    /// <summary>Begins at the first line.</summary>
    void ProcessDialogueData();

    /// <summary>Shows the line that it has reached.</summary>
    void DisplayDialogueData();

    /// <summary>The line stands there whole.</summary>
    void OnFinishShowLine();

    /// <summary>The player wants to hear more.</summary>
    void OnAdvanceDialogue();

    List<IDialogueChoice> GetChoices();

    /// <param name="pos">Where it was tapped.</param>
    void MakeDialogueChoice(IDialogueChoice choice, Vector2 pos);

    /// <summary>The player doesn't want to watch the letters come.</summary>
    void OnSkipCurrentLine();
}
