using System.Numerics;
using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>Shows the dialogues of special events and runs the actions between them. It saves nothing itself.</summary>
public sealed class SpecialEventDialogueSystem(SpecialEventHandlingState parent) : IDialogueProvider
{
    SpecialEventDataSO specialEventData = null!;

    /// <summary>While actions run, the dialogue that follows them, if there is one.</summary>
    SpecialEventDialogueData? dialogueData;

    List<SpecialEventBranchActionSO> branchHandling = [];
    DialogueType currentDialogueType;
    State state;
    int currentStep, currentLineStep, currentActionStep;

    enum State
    {
        AdvancingDialogue,
        ChoosingBranch,
        HandlingAction,
    }

    public bool IsValid => dialogueData is not null;

    bool OutOfActionStep => currentActionStep >= branchHandling.Count;

    SpecialEventDialogueLineData? CurrentGroup => dialogueData?.DialogueLines.ElementAtOrDefault(currentStep);

    public void InitNewData(SpecialEventDataSO specialEvent, SpecialEventDialogueData dialogue)
    {
        specialEventData = specialEvent;
        SetDialogueData(dialogue);
    }

    public void SetDialogueData(SpecialEventDialogueData dialogue) => (dialogueData, state) = (dialogue, State.AdvancingDialogue);

    /// <summary>Sets the actions to run one after another. The caller runs the first.</summary>
    public void HandleAction(List<SpecialEventBranchActionSO> actions)
    {
        branchHandling = actions;
        state = State.HandlingAction;
        currentActionStep = 0;
    }

    public void Initialize() { }

    public void Dispose() { }

    [UnusedByGame]
    public int GetActorID() => CurrentGroup?.actorId ?? -1;

    /// <summary>Answers that would take something for nothing are left out, unless no free one would remain.</summary>
    public List<IDialogueChoice> GetChoices()
    {
        var open = dialogueData?.Choices.FindAll(static choice => choice.IsOffered) ?? [];
        var fair = open.FindAll(static choice => !choice.IsForNothing);
        return [.. fair.Exists(static choice => choice.IsFree) ? fair : open];
    }

    public void OnSkipCurrentLine() => DialogueUIController.instance.OnSkipLine();

    public void ProcessDialogueData()
    {
        state = State.AdvancingDialogue;
        currentStep = 0;
        currentLineStep = 0;
    }

    public void DisplayDialogueData()
    {
        if (CurrentGroup is not { } group)
        {
            RunLastActions();
            return;
        }
        currentDialogueType = group.actorId > 0 && ConfigController.ConfigActor.GetRecordByKeySearch(group.actorId) is { } actor
            ? actor.dialogueType : DialogueType.Normal;
        bool isNarrator = currentDialogueType == DialogueType.Narrator;
        if (isNarrator) DialogueUIController.instance.SetLineSize(GetChoices().Count);
        DialogueEventBroadcaster.StopWaitingForAdvance();
        DialogueUIController.instance.SetCast(group.Cast ?? []);
        DialogueUIController.instance.OpenUIDialogue(group.dialogueLines[currentLineStep], group.actorId, currentDialogueType,
            isNarrator ? DialogueTalkingSide.Left : group.Side, group.IsHided);
    }

    public void OnFinishShowLine()
    {
        bool isLast = currentStep + 1 == dialogueData!.DialogueLines.Count && currentLineStep + 1 == CurrentGroup!.dialogueLines.Count;
        if (!isLast || currentDialogueType != DialogueType.Narrator && dialogueData.Choices.Count == 0)
        {
            DialogueEventBroadcaster.WaitForAdvance();
            return;
        }
        state = State.ChoosingBranch;
        DialogueEventBroadcaster.OnShowChocie();
        DialogueUIController.instance.ShowChoice(this);
    }

    public void OnAdvanceDialogue()
    {
        if (state == State.HandlingAction)
        {
            RunAction(currentActionStep + 1);
            return;
        }
        if (++currentLineStep >= CurrentGroup!.dialogueLines.Count) (currentStep, currentLineStep) = (currentStep + 1, 0);
        DisplayDialogueData();
    }

    public void MakeDialogueChoice(IDialogueChoice choice, Vector2 pos)
    {
        // The button below a narrator's last line belongs to no branch.
        if (choice is not SpecialEventBranchSO branch)
        {
            RunLastActions();
            return;
        }
        dialogueData = branch.NextDialogue.DialogueLines.Count > 0 ? branch.NextDialogue : null;
        HandleAction(branch.Actions);
        DialogueEventBroadcaster.WaitForAdvance();
        parent.OnEnterBranch(branch);
    }

    public void OnFinishDialogue() => DialogueUIController.instance.CloseUIDialogue(parent.OnFinishEvent);

    void RunLastActions()
    {
        HandleAction(dialogueData!.finishAction.Count > 0 ? dialogueData.finishAction : specialEventData.DefaultActions);
        dialogueData = null;
        RunAction(0);
    }

    void RunAction(int step)
    {
        currentActionStep = step;
        if (OutOfActionStep)
        {
            FinishBranch();
            return;
        }
        DialogueEventBroadcaster.WaitForAdvance();
        parent.HandlingAction(branchHandling[step]);
    }

    void FinishBranch()
    {
        if (dialogueData is null)
        {
            OnFinishDialogue();
            return;
        }
        parent.OnFinishBranch();
        ProcessDialogueData();
        DisplayDialogueData();
    }
}
