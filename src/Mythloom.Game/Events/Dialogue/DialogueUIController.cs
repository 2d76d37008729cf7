using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>The way from the rules to the dialogue on the screen. The screens put theirs here while a run is on stage.</summary>
public static class DialogueUIController
{
    public static IDialogueUI instance { get; set; } = IDialogueUI.Unseen;
}

/// <summary>Shows what is said. It answers through <see cref="DialogueEventBroadcaster"/>.</summary>
public interface IDialogueUI
{
    static readonly IDialogueUI Unseen = new UnseenDialogueUI();

    /// <summary>From the first line until the dialogue closes.</summary>
    bool IsShower { get; }

    /// <summary>Shows a line, and tells <see cref="DialogueEventBroadcaster.OnFinishedShowLine"/> when it stands there whole.</summary>
    void OpenUIDialogue(LocalText line, int actorID, DialogueType dialogueType, DialogueTalkingSide talkingSide, bool isHided);

    /// <param name="callback">Runs when nothing of it is seen any more.</param>
    void CloseUIDialogue(Action? callback);

    /// <summary>Closes at once, and nothing follows.</summary>
    void ForceCloseUIDialogue();

    /// <summary>Makes room for so many choices below a narrator's line.</summary>
    void SetLineSize(int count);

    /// <summary>Shows the whole line, if it has been there long enough to be wanted.</summary>
    void OnSkipLine();

    /// <param name="provider">None for a single button that goes on.</param>
    void ShowChoice(IDialogueProvider? provider);

    /// <summary>Lets dice fall, until they are confirmed.</summary>
    void OnShowCustomDiceDialogue(CustomDiceDialogueProvider provider);

    /// <summary>Lets the player learn or raise one of these skills, or none.</summary>
    void ChooseSkill(List<AdditionalSkillSelectionData> offer, IAdditionalSkillSelectManager manager);

    /// <summary>Lets the player take a passive of one of these heroes, or none.</summary>
    void ChooseGodPassive(List<int> gods, IGodBlessHandler handler);

    /// <summary>Shows the hero's skills beside the dialogue, until it closes.</summary>
    void ShowKnownSkills();

    /// <summary>Lets the player pick a service of the smith, or leave. The manager asks again when the work is done.</summary>
    /// <param name="isShowAnim">True the first time of a visit.</param>
    void ChooseSmithService(List<BlackSmithData> services, ICardModifyGemManager manager, bool isShowAnim, Action onLeave);

    /// <summary>No slot is free for the skill that was chosen. The player gives one up, or chooses again.</summary>
    void ForgetSkill(int newSkill, IAdditionalSkillSelectManager manager);
}
