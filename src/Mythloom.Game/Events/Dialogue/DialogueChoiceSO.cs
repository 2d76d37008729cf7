using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>An answer that the player can choose.</summary>
public interface IDialogueChoice
{
    /// <summary>Whether the answer is shown, but cannot be chosen now.</summary>
    bool IsLocked => false;

    /// <summary>Cards and relics that its tooltip explains besides those to which its text links.</summary>
    IReadOnlyCollection<string> Links => [];

    /// <summary>Writes the answer on its button.</summary>
    void SetChoice(LocalLabel label);
}

public enum ChoiceActionType
{
    /// <summary>Ends the dialogue, or continues with the next one.</summary>
    DoNothing = 0,

    /// <summary>Passes a number to the event.</summary>
    PerformAction = 1,

    /// <summary>Passes yes or no to the event.</summary>
    TrueFalseChoice = 2,
}

/// <summary>An answer that is defined in a dialogue file.</summary>
public class DialogueChoiceSO(LocalText response, ChoiceActionType actionType = ChoiceActionType.DoNothing, int index = 0, string? next = null)
    : IDialogueChoice
{
    string? _next = next;
    DialogueDataSO? _constructedNext;

    public LocalText Response { get; private set; } = response;

    public ChoiceActionType ActionType { get; private set; } = actionType;

    /// <summary>The number that the event receives.</summary>
    public int Index { get; private set; } = index;

    public ChoiceNeed Need { get; init; }

    public IReadOnlyCollection<string> Links { get; init; } = [];

    public bool IsLocked => !Need.IsMet();

    /// <summary>The dialogue that follows. Loaded on first use, because dialogues may lead back to each other.</summary>
    public DialogueDataSO? NextDialogue => _next is null ? _constructedNext : ResourceLoader.instance.GetDialogue<DialogueDataSO>(_next);

    public void SetChoice(LocalLabel label) => label.Source = IsLocked ? Need.Lack() : Response;

    /// <param name="paramaters">Response, next dialogue or null, action type and index.</param>
    [UnusedByGame]
    public virtual void Construct(object?[] paramaters)
    {
        Response = (LocalText)paramaters[0]!;
        _constructedNext = (DialogueDataSO?)paramaters[1];
        ActionType = (ChoiceActionType)paramaters[2]!;
        Index = (int)paramaters[3]!;
        _next = null;
    }

    [UnusedByGame]
    public virtual void Construct(DialogueChoiceSO data)
    {
        Response = data.Response;
        _constructedNext = data._constructedNext;
        ActionType = data.ActionType;
        Index = data.Index;
        _next = data._next;
    }

    public override string ToString() => $"{Response.Entry}~Normal Choice~{ActionType}~{Index}";

    /// <summary>Sets the folder of the dialogue file, since files refer to others in the same folder by name only.</summary>
    internal void SetFolder(string folder)
    {
        if (_next?.Contains('/') == false) _next = folder + _next;
    }
}

/// <summary>An answer that is yes or no.</summary>
public sealed class TrueFalseChoiceSO(LocalText response, bool isEven, string? next = null)
    : DialogueChoiceSO(response, ChoiceActionType.TrueFalseChoice, 0, next)
{
    public bool IsEven { get; private set; } = isEven;

    /// <param name="paramaters">Those of <see cref="DialogueChoiceSO"/>, followed by the answer.</param>
    public override void Construct(object?[] paramaters)
    {
        base.Construct(paramaters);
        IsEven = (bool)paramaters[4]!;
    }

    public override void Construct(DialogueChoiceSO data)
    {
        base.Construct(data);
        if (data is TrueFalseChoiceSO answer) IsEven = answer.IsEven;
    }

    public override string ToString() => $"{Response.Entry}(Boolean Choice)Need result to be {(IsEven ? "false" : "true")}";
}
