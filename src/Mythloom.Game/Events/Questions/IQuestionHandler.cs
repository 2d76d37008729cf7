namespace Mythloom.Game.Events;

/// <summary>An event that asks a question.</summary>
public interface IQuestionHandler
{
    /// <summary>The number of the action with which the player asks for a hint.</summary>
    const int Hint = -1;

    /// <summary>Saved as the current dialogue while the question is shown.</summary>
    string Key { get; }

    void Handle(bool isRightAnswer);

    /// <summary>Whether the player may have wrong answers removed.</summary>
    bool IsRemoveable();
}
