using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>Replaces the dialogue when there is no screen: lines end at once, and it takes the first open choice, or the right answer to a question.</summary>
public class UnseenDialogueUI : IDialogueUI
{
    public virtual bool IsShower => false;

    public virtual void SetCast(IReadOnlyList<int> actors) { }

    public void SetScene(IReadOnlyList<SpecialEventDialogueLineData> said) { }

    public virtual void OpenUIDialogue(LocalText line, int actorID, DialogueType dialogueType, DialogueTalkingSide talkingSide, bool isHided)
    {
        DialogueEventBroadcaster.OnFinishedShowLine();
        DialogueEventBroadcaster.AdvanceDialogue?.Invoke();
    }

    public virtual void CloseUIDialogue(Action? callback) => callback?.Invoke();

    public virtual void ForceCloseUIDialogue() => DialogueEventBroadcaster.Clear();

    public virtual void SetLineSize(int count) { }

    public virtual void OnSkipLine() { }

    public virtual void ShowChoice(IDialogueProvider? provider)
    {
        var choice = provider?.GetChoices().Find(static choice => choice is not (QuestionDialogueData { isRightAnswer: false } or { IsLocked: true }))
            ?? FixDialogueLoader.instance.DefaultDialogueChoiceForNarrator;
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

    /// <summary>Takes a new passive of the first god, unless it must be won in a battle or no slot is free.</summary>
    public virtual void ChooseGodPassive(List<int> gods, IGodBlessHandler handler)
    {
        if (gods.Count < 2 || !TryTakeGodPassive(gods[0], handler)) handler.OnSkip();
    }

    public virtual void ShowKnownSkills() { }

    /// <summary>Sets one gem, then leaves.</summary>
    public virtual void ChooseSmithService(List<BlackSmithData> services, ICardModifyGemManager manager, bool isShowAnim, Action onLeave)
    {
        if (isShowAnim && services.Find(service => service is { type: CardModifyGemState.Attach, remainUseTime: > 0 }) is { } attach)
            GemService.Offer(attach, manager);
        else onLeave();
    }

    public virtual void ForgetSkill(int newSkill, IAdditionalSkillSelectManager manager) =>
        manager.OnSelect(IAdditionalSkillSelectManager.Skip, IAdditionalSkillSelectManager.Skip);

    /// <summary>False when the god has nothing new, or no slot is free.</summary>
    protected static bool TryTakeGodPassive(int god, IGodBlessHandler handler)
    {
        var fresh = GodPassives.OfferedBy(god).FindAll(passive => GodPassives.StatusOf(passive, handler.GetHeroLevel(god)) == GodPassiveStatus.Selectable);
        if (fresh.Count == 0 || GodPassives.Held.Count >= DataAdventureAPI.GetMaxStackPassive()) return false;
        if (!GodPassives.IsAllowed(handler)) return true;
        GodPassives.TryAdd(fresh[0].id, god, handler);
        handler.OnFinishedSelect();
        return true;
    }
}
