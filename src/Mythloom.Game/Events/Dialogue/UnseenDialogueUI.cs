using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>A dialogue that nobody reads: lines are over at once, and the first choice is taken.</summary>
public class UnseenDialogueUI : IDialogueUI
{
    public virtual bool IsShower => false;

    public virtual void OpenUIDialogue(LocalText line, int actorID, DialogueType dialogueType, DialogueTalkingSide talkingSide, bool isHided)
    {
        DialogueEventBroadcaster.OnFinishedShowLine();
        DialogueEventBroadcaster.AdvanceDialogue?.Invoke();
    }

    public virtual void CloseUIDialogue(Action? callback) => callback?.Invoke();

    public virtual void ForceCloseUIDialogue() => DialogueEventBroadcaster.Clear();

    public virtual void SetLineSize(int count)
    {
    }

    public virtual void OnSkipLine()
    {
    }

    public virtual void ShowChoice(IDialogueProvider? provider)
    {
        var choice = provider?.GetChoices() is [var first, ..] ? first : FixDialogueLoader.instance.DefaultDialogueChoiceForNarrator;
        DialogueEventBroadcaster.makeDialogueChoiceEvent?.Invoke(choice, default);
    }

    public virtual void OnShowCustomDiceDialogue(CustomDiceDialogueProvider provider)
    {
        var result = provider.Roller.GetResult();
        while (provider.Roller.DecideIfTheResultValid(result) is { KeepRolling: true } again) result = again.NewResult;
        provider.Roller.Confirm();
    }

    public virtual void ChooseSkill(List<AdditionalSkillSelectionData> offer, IAdditionalSkillSelectManager manager)
    {
        int fresh = offer.FindIndex(skill => skill.skillID < 0);
        manager.OnSelect(fresh < 0 ? IAdditionalSkillSelectManager.Skip : offer[fresh].groupID, IAdditionalSkillSelectManager.Learn);
    }

    public virtual void ForgetSkill(int newSkill, IAdditionalSkillSelectManager manager) =>
        manager.OnSelect(IAdditionalSkillSelectManager.Skip, IAdditionalSkillSelectManager.Skip);
}
