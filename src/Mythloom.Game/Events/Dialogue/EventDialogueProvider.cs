using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>The dialogue of an event: line after line, then the choices.</summary>
/// <param name="isSavedData">Whether to save the dialogue, so that a run left meanwhile is resumed with it.</param>
public class EventDialogueProvider(DialogueDataSO? dialogue, Action? onFinish, bool isSavedData) : IDialogueProvider
{
    /// <summary>The dialogue being shown; replaced when a choice leads to another one.</summary>
    protected DialogueDataSO? dialogueData = dialogue;

    protected DialogueType _currentDialogueType;

    /// <summary>Index of the current speaker's lines, and of the line within them.</summary>
    protected int currentStep, currentLineStep;

    bool _isClosing;

    public virtual bool IsValid => dialogueData is not null;

    protected SpecialEventDialogueLineData? CurrentDialogueLineData => dialogueData?.DialogueLines.ElementAtOrDefault(currentStep);

    /// <summary>Who stands on the stage beside the hero while the current line is said.</summary>
    protected virtual IReadOnlyList<int> Cast => CurrentDialogueLineData?.Cast ?? [];

    protected bool IsEndedOfDialogue => currentStep >= (dialogueData?.DialogueLines.Count ?? 0);

    protected bool IsEndedOfLines => currentLineStep >= (CurrentDialogueLineData?.dialogueLines.Count ?? 0);

    bool IsLastLine => currentStep + 1 >= dialogueData!.DialogueLines.Count && currentLineStep + 1 >= CurrentDialogueLineData!.dialogueLines.Count;

    /// <summary>Shows a dialogue and saves it as the current one. A missing dialogue ends at once.</summary>
    public static void ShowProvider(DialogueDataSO? dialogueData, Action? onFinish) => Show(dialogueData, onFinish, isSaved: true);

    /// <summary>Shows a dialogue without saving it, for events that have stored their result already.</summary>
    public static void ShowProviderNonSave(DialogueDataSO? dialogueData, Action? onFinish) => Show(dialogueData, onFinish, isSaved: false);

    [UnusedByGame]
    public virtual void Initialize() { }

    [UnusedByGame]
    public virtual void Dispose() { }

    public virtual void ProcessDialogueData()
    {
        (currentStep, currentLineStep) = (0, 0);
        if (isSavedData) DataAPIController.SetData(dialogueData!.name, DataPath.CURRENT_DIALOGUE_STAGE_EVENT_DATA_PLAYER);
    }

    public virtual void DisplayDialogueData() => DisplayOtherDialogueData();

    public virtual int GetActorID() => CurrentDialogueLineData?.actorId ?? -1;

    public virtual void DisplayOtherDialogueData()
    {
        if (CurrentDialogueLineData is not { } group || IsEndedOfLines)
        {
            Log.Error("Cannot find open a null dialogue");
            OnFinishDialogue();
            return;
        }
        int actor = GetActorID();
        _currentDialogueType = actor > 0 && ConfigController.ConfigActor.GetRecordByKeySearch(actor) is { } record ? record.dialogueType : DialogueType.Normal;
        DialogueEventBroadcaster.WaitForSkipLine();
        bool isNarrator = _currentDialogueType == DialogueType.Narrator;
        if (isNarrator) DialogueUIController.instance.SetLineSize(GetChoiceCount());
        DialogueUIController.instance.SetCast(Cast);
        DialogueUIController.instance.OpenUIDialogue(group.dialogueLines[currentLineStep], actor, _currentDialogueType,
            isNarrator ? DialogueTalkingSide.Left : group.Side, group.IsHided);
    }

    public virtual void OnFinishShowLine()
    {
        bool isNarrator = _currentDialogueType == DialogueType.Narrator;
        if (IsLastLine && (isNarrator || GetChoiceCount() > 0)) ShowDialogueChoice();
        else if (isNarrator && CurrentDialogueLineData!.IsRequiredContinueBtn) ShowDialogueAdvanceChoice();
        else if (dialogueData is not RollingDiceDialogueDataSO) DialogueEventBroadcaster.WaitForAdvance();
    }

    public virtual void OnAdvanceDialogue()
    {
        currentLineStep++;
        if (IsEndedOfLines)
        {
            currentStep++;
            if (IsEndedOfDialogue)
            {
                OnFinishDialogue();
                return;
            }
            currentLineStep = 0;
        }
        DisplayDialogueData();
    }

    public virtual List<IDialogueChoice> GetChoices() => [.. dialogueData?.Choices ?? []];

    public virtual int GetChoiceCount() => dialogueData?.Choices.Count ?? 0;

    public virtual void MakeDialogueChoice(IDialogueChoice choice, Vector2 pos)
    {
        if (choice is RawStringChoice raw)
        {
            DialogueEventBroadcaster.OnPerformAction(raw.UniqueID, pos);
            return;
        }
        if (choice is not DialogueChoiceSO authored) return;
        bool wasOpen = DialogueEventBroadcaster.provider == this;
        if (authored is TrueFalseChoiceSO answer) DialogueEventBroadcaster.OnBoolChoice(answer.IsEven);
        else if (authored.ActionType == ChoiceActionType.PerformAction) DialogueEventBroadcaster.OnPerformAction(authored.Index, pos);
        // Stop if the event closed or replaced this dialogue, or the answer ended the run.
        if (wasOpen && DialogueEventBroadcaster.provider != this) return;
        if (authored.NextDialogue is { } next)
        {
            dialogueData = next;
            OnDialogueChanged();
            ProcessDialogueData();
            DisplayDialogueData();
        }
        else if (authored.ActionType == ChoiceActionType.DoNothing)
        {
            OnFinishDialogue();
        }
    }

    public virtual void OnSkipCurrentLine() => DialogueUIController.instance.OnSkipLine();

    public void OnFinishDialogue()
    {
        // A dialogue that is already closing may be asked to end again.
        if (_isClosing) return;
        _isClosing = true;
        DialogueUIController.instance.CloseUIDialogue(() =>
        {
            DialogueEventBroadcaster.EndDialogue(this);
            onFinish?.Invoke();
        });
    }

    /// <summary>Called when a choice leads to another dialogue, before that is shown.</summary>
    protected virtual void OnDialogueChanged() { }

    protected void ShowDialogueChoice()
    {
        DialogueEventBroadcaster.OnShowChocie();
        DialogueUIController.instance.ShowChoice(this);
    }

    protected static void ShowDialogueAdvanceChoice()
    {
        DialogueEventBroadcaster.ShowAdvanceChocie();
        DialogueUIController.instance.ShowChoice(null);
    }

    static void Show(DialogueDataSO? dialogueData, Action? onFinish, bool isSaved)
    {
        if (dialogueData is null) onFinish?.Invoke();
        else DialogueEventBroadcaster.ShowDialogue(new EventDialogueProvider(dialogueData, onFinish, isSaved));
    }
}

/// <summary>Dice that the player watches, and may pay for to see them fall again.</summary>
/// <param name="isAutoFinish">Confirms the roll automatically.</param>
public sealed class CustomDiceDialogueProvider(
    DiceRollingType diceType, IDiceRoller roller, bool isAutoFinish = false, DialogueDataSO? dialogue = null, Action? onFinish = null, bool isSavedData = false)
    : EventDialogueProvider(dialogue, onFinish, isSavedData)
{
    public DiceRollingType DialogueType => diceType;

    public IDiceRoller Roller => roller;

    public bool IsAutoFinish => isAutoFinish;

    /// <summary>The dice are shown over a battle, not on the stage of an event.</summary>
    public bool IsInBattle { get; init; }

    public string Stakes { get; init; } = "";

    /// <summary>Says what a roll brings, for events that explain it.</summary>
    public Func<Int2, string>? OutcomeOf { get; init; }

    public int ActorID => -1;

    public override bool IsValid => true;

    public override void ProcessDialogueData() => (currentStep, currentLineStep) = (0, 0);

    public override void DisplayDialogueData() => DialogueUIController.instance.OnShowCustomDiceDialogue(this);

    public override int GetActorID() => ActorID;
}
