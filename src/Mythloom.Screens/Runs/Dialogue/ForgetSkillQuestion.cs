using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Screens.Information;

namespace Mythloom.Screens.Dialogue;

/// <summary>Asks whether a new skill should replace an existing one when there is no free slot, and then which one.</summary>
/// <param name="onChosen">Called with the slot, or null if the player keeps his skills.</param>
sealed class ForgetSkillQuestion(int newSkill, Action<int?> onChosen) : IAdditionalSkillSelectManager
{
    int? _slot;

    public int RerollAmount => 0;

    public bool IsAllowToReroll => false;

    public void Ask()
    {
        LocalizeUtility.UpdateLocalizeValue(SkillLook.Record(newSkill).Name, "dialogue", "skill-to-forget");
        DialogueEventBroadcaster.PerformAction += OnConfirmToForgetSkill;
        EventDialogueProvider.ShowProviderNonSave(FixDialogueLoader.instance.ChronomancerFullSkill, () =>
        {
            DialogueEventBroadcaster.PerformAction -= OnConfirmToForgetSkill;
            onChosen(null);
        });
    }

    public void OnConfirmSelect(int index, int skillID) => _slot = index;

    void IAdditionalSkillSelectManager.OnSelect(int id, int action) => throw new NotSupportedException("A gift has no other skills on offer.");

    List<AdditionalSkillSelectionData> IAdditionalSkillSelectManager.OnReroll() => [];

    void OnConfirmToForgetSkill(int index, Vector2 pos)
    {
        DialogueEventBroadcaster.PerformAction -= OnConfirmToForgetSkill;
        DialogueUIController.instance.CloseUIDialogue(() =>
        {
            DialogueEventBroadcaster.EndDialogue();
            PopupController.instance.ShowPopup(new ForgetSkillPopupParam(newSkill, this, () => onChosen(_slot)));
        });
    }
}
