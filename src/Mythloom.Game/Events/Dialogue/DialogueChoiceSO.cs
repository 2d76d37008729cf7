using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>Something that the player can answer.</summary>
public interface IDialogueChoice
{
    /// <summary>Writes the answer on its button.</summary>
    void SetChoice(LocalLabel label);
}

public enum ChoiceActionType
{
    /// <summary>Ends the talk, or leads to the next dialogue.</summary>
    DoNothing = 0,

    /// <summary>The event hears a number.</summary>
    PerformAction = 1,

    /// <summary>The event hears yes or no.</summary>
    TrueFalseChoice = 2,
}

/// <summary>An answer that stands in a dialogue.</summary>
public class DialogueChoiceSO(LocalText response, ChoiceActionType actionType = ChoiceActionType.DoNothing, int index = 0, string? next = null)
    : IDialogueChoice
{
    string? _next = next;

    public LocalText Response => response;

    public ChoiceActionType ActionType => actionType;

    /// <summary>What the event hears.</summary>
    public int Index => index;

    /// <summary>Goes on with it. It is read when somebody asks, so that dialogues may lead back to each other.</summary>
    public DialogueDataSO? NextDialogue => _next is null ? null : ResourceLoader.instance.GetDialogue<DialogueDataSO>(_next);

    public void SetChoice(LocalLabel label) => label.Source = response;

    public override string ToString() => $"{response.Entry}~{actionType}~{index}";

    /// <summary>Dialogues name each other without the folder that they share.</summary>
    internal void LiesIn(string folder)
    {
        if (_next?.Contains('/') == false) _next = folder + _next;
    }
}

/// <summary>An answer that is yes or no.</summary>
public sealed class TrueFalseChoiceSO(LocalText response, bool isEven, string? next = null)
    : DialogueChoiceSO(response, ChoiceActionType.TrueFalseChoice, 0, next)
{
    public bool IsEven => isEven;
}
