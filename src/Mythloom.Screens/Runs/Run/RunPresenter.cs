using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Screens.Dialogue;

namespace Mythloom.Screens.Run;

/// <summary>Opens the screens that the rules of a run ask for.</summary>
sealed partial class RunPresenter(RunScene scene) : IRunView
{
    RunViews Views => scene.Views;

    public void ShowDialogue(string dialogueKey, Action onFinish, params object?[] values) => DialogueEventBroadcaster.ShowDialogue(
        new CustomLocalizeDialogueProvider(new(GameConfig.DIALOGUE_LOCALIZE_TABLE, dialogueKey, values), actorID: 0, isHided: true, onFinish));

    public void ForgetSkill(int newSkill, Action<int?> onChosen) => new ForgetSkillQuestion(newSkill, onChosen).Ask();

    public void RefreshGodPassives() => scene.Ui.HeaderUIManager.Refresh();
}
