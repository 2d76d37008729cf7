using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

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

    /// <summary>Takes a new passive of the first god, unless a battle is its price or no slot is free.</summary>
    public virtual void ChooseGodPassive(List<int> gods, IGodBlessHandler handler)
    {
        if (gods.Count < 2 || !TryTakeGodPassive(gods[0], handler)) handler.OnSkip();
    }

    public virtual void ForgetSkill(int newSkill, IAdditionalSkillSelectManager manager) =>
        manager.OnSelect(IAdditionalSkillSelectManager.Skip, IAdditionalSkillSelectManager.Skip);

    /// <summary>False when the god has nothing new, or no slot is free.</summary>
    protected static bool TryTakeGodPassive(int god, IGodBlessHandler handler)
    {
        var held = DataAPIController.GetData<List<int>>(DataPath.GOD_BLESSING_SKILL);
        var fresh = ConfigController.ConfigCharacter.GetRecordByKeySearch(god)!.lsPassiveData.Select(passive => passive.id).Except(held).ToList();
        if (fresh.Count == 0 || held.Count >= DataAdventureAPI.GetMaxStackPassive()) return false;
        if (handler is IGodBlessWithConditionHandler condition && !condition.IsAllowToAddPassive()) return true;
        DataAdventureAPI.TryAddGodPassive(fresh[0]);
        handler.OnSelectedPassive(god);
        handler.OnFinishedSelect();
        return true;
    }
}
