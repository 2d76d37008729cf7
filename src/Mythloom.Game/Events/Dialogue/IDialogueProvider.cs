using System.Numerics;

namespace Mythloom.Game.Events;

/// <summary>Steps through a dialogue. Receives the player's input through <see cref="DialogueEventBroadcaster"/>.</summary>
public interface IDialogueProvider
{
    /// <summary>Whether there is anything to show.</summary>
    bool IsValid { get; }

    /// <summary>Closes the dialogue, then runs its follow-up.</summary>
    void OnFinishDialogue();

    void Initialize();

    void Dispose();

    /// <summary>Starts at the first line.</summary>
    void ProcessDialogueData();

    /// <summary>Shows the current line.</summary>
    void DisplayDialogueData();

    /// <summary>Called when the whole line is visible.</summary>
    void OnFinishShowLine();

    /// <summary>Called when the player continues.</summary>
    void OnAdvanceDialogue();

    List<IDialogueChoice> GetChoices();

    /// <param name="pos">The position that was tapped.</param>
    void MakeDialogueChoice(IDialogueChoice choice, Vector2 pos);

    /// <summary>Called when the player skips the animation of the current line.</summary>
    void OnSkipCurrentLine();
}
