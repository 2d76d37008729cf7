using System.Numerics;
using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>The way from the rules to the dialogue on the screen. The screens put theirs here while a run is on stage.</summary>
public static class DialogueUIController
{
    public static IDialogueUI instance { get; set; } = IDialogueUI.Unseen;
}

/// <summary>
/// Shows what is said. It answers through <see cref="DialogueEventBroadcaster"/>. As it stands here nobody reads along: lines are over at once,
/// and the first choice is taken.
/// </summary>
public interface IDialogueUI
{
    static readonly IDialogueUI Unseen = new Nothing();

    /// <summary>From the first line until the dialogue closes.</summary>
    bool IsShower => false;

    /// <summary>Shows a line, and tells <see cref="DialogueEventBroadcaster.OnFinishedShowLine"/> when it stands there whole.</summary>
    void OpenUIDialogue(LocalText line, int actorID, DialogueType dialogueType, DialogueTalkingSide talkingSide, bool isHided)
    {
        DialogueEventBroadcaster.OnFinishedShowLine();
        DialogueEventBroadcaster.AdvanceDialogue?.Invoke();
    }

    /// <param name="callback">Runs when nothing of it is seen any more.</param>
    void CloseUIDialogue(Action? callback) => callback?.Invoke();

    /// <summary>Closes at once, and nothing follows.</summary>
    void ForceCloseUIDialogue() => DialogueEventBroadcaster.Clear();

    /// <summary>Makes room for so many choices below a narrator's line.</summary>
    void SetLineSize(int count)
    {
    }

    /// <summary>Shows the whole line, if it has been there long enough to be wanted.</summary>
    void OnSkipLine()
    {
    }

    /// <param name="provider">None for a single button that goes on.</param>
    void ShowChoice(IDialogueProvider? provider)
    {
        var choice = provider?.GetChoices() is [var first, ..] ? first : FixDialogueLoader.instance.DefaultDialogueChoiceForNarrator;
        DialogueEventBroadcaster.makeDialogueChoiceEvent?.Invoke(choice, default);
    }

    /// <summary>Lets dice fall, until they are confirmed.</summary>
    void OnShowCustomDiceDialogue(CustomDiceDialogueProvider provider)
    {
        var result = provider.Roller.GetResult();
        while (provider.Roller.DecideIfTheResultValid(result) is { KeepRolling: true } again) result = again.NewResult;
        provider.Roller.Confirm();
    }

    /// <summary>Lets the player learn or raise one of these skills, or none.</summary>
    void ChooseSkill(List<AdditionalSkillSelectionData> offer, IAdditionalSkillSelectManager manager)
    {
        int fresh = offer.FindIndex(skill => skill.skillID < 0);
        manager.OnSelect(fresh < 0 ? IAdditionalSkillSelectManager.Skip : offer[fresh].groupID, IAdditionalSkillSelectManager.Learn);
    }

    /// <summary>No slot is free for the skill that was chosen. The player gives one up, or chooses again.</summary>
    void ForgetSkill(int newSkill, IAdditionalSkillSelectManager manager) =>
        manager.OnSelect(IAdditionalSkillSelectManager.Skip, IAdditionalSkillSelectManager.Skip);

    sealed class Nothing : IDialogueUI;
}
