using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>Gives the rules access to the dialogue on the screen. The screens register it while a run is displayed.</summary>
public static class DialogueUIController
{
    public static IDialogueUI instance { get; set; } = IDialogueUI.Unseen;
}

/// <summary>Shows dialogues. The player's input is returned through <see cref="DialogueEventBroadcaster"/>.</summary>
public interface IDialogueUI
{
    static readonly IDialogueUI Unseen = new UnseenDialogueUI();

    /// <summary>True from the first line until the dialogue closes.</summary>
    bool IsShower { get; }

    /// <summary>Sets who stands on the stage beside the hero from the next line on.</summary>
    /// <param name="actors">Rows of the table of actors; 0 is the hero's reflection.</param>
    void SetCast(IReadOnlyList<int> actors);

    /// <summary>Puts on the stage whom and what these lines have brought there, for a run that is resumed behind them.</summary>
    void SetScene(IReadOnlyList<SpecialEventDialogueLineData> said);

    /// <summary>Shows a line, and calls <see cref="DialogueEventBroadcaster.OnFinishedShowLine"/> when its whole text is visible.</summary>
    void OpenUIDialogue(LocalText line, int actorID, DialogueType dialogueType, DialogueTalkingSide talkingSide, bool isHided);

    /// <param name="callback">Called when the dialogue is no longer visible.</param>
    void CloseUIDialogue(Action? callback);

    /// <summary>Closes the dialogue at once, without a callback.</summary>
    void ForceCloseUIDialogue();

    /// <summary>Leaves room for that many choices below a narrator's line.</summary>
    void SetLineSize(int count);

    /// <summary>Shows the whole line at once, unless it has only just appeared.</summary>
    void OnSkipLine();

    /// <param name="provider">Null for a single button to continue.</param>
    void ShowChoice(IDialogueProvider? provider);

    /// <summary>Shows a dice roll until the player confirms it.</summary>
    void OnShowCustomDiceDialogue(CustomDiceDialogueProvider provider);

    /// <summary>Lets the player learn or upgrade one of these skills, or none.</summary>
    void ChooseSkill(List<AdditionalSkillSelectionData> offer, IAdditionalSkillSelectManager manager);

    /// <summary>Lets the player take a passive of one of these heroes, or none.</summary>
    void ChooseGodPassive(List<int> gods, IGodBlessHandler handler);

    /// <summary>Shows the hero's skills beside the dialogue, until it closes.</summary>
    void ShowKnownSkills();

    /// <summary>Lets the player pick a service of the smith, or leave. The manager asks again when the work is done.</summary>
    /// <param name="isShowAnim">True when the choice is shown for the first time in a visit.</param>
    void ChooseSmithService(List<BlackSmithData> services, ICardModifyGemManager manager, bool isShowAnim, Action onLeave);

    /// <summary>Called when no slot is free for the chosen skill. The player replaces a skill, or chooses again.</summary>
    void ForgetSkill(int newSkill, IAdditionalSkillSelectManager manager);
}
