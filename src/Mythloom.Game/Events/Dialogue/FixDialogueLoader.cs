using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>The dialogues that belong to no single event.</summary>
public sealed class FixDialogueLoader
{
    const string Folder = "Shared/";

    public static FixDialogueLoader instance { get; } = new();

    /// <summary>The button of a speech that has no choices.</summary>
    public DialogueChoiceSO DefaultDialogueChoiceForNormal { get; } = new(new(GameConfig.DIALOGUE_LOCALIZE_TABLE, "go_on"));

    /// <summary>The button under all else that has no choices.</summary>
    public DialogueChoiceSO DefaultDialogueChoiceForNarrator { get; } = new(new(GameConfig.DIALOGUE_LOCALIZE_TABLE, "go_on"));

    /// <summary>Whether to flee from the run.</summary>
    public DialogueDataSO? RetreatDialogue => Read("Retreat");

    /// <summary>The rest before the last enemy.</summary>
    public DialogueDataSO? CampfireDialogue => Read("LastCampfire");

    public DialogueDataSO? FinishCampfireAttachGem => Read("LastCampfireGemSet");

    /// <summary>The blacksmith wants to be paid.</summary>
    public DialogueDataSO? BlacksmithCharged => Read("BlacksmithCharged");

    /// <summary>The merchant meets a merchant, and serves him for nothing.</summary>
    public DialogueDataSO? MerchantMeetMerchant => Read("MerchantMeetsMerchant");

    /// <summary>No slot is free for a new skill.</summary>
    public DialogueDataSO? ChronomancerFullSkill => Read("SkillsFull");

    public MultipleLineDialogueData? FirstTimeMeetingBoss => ResourceLoader.instance.GetDialogue<MultipleLineDialogueData>(Folder + "MeetingBoss");

    public MultipleLineDialogueData? FirstTimeDefeatingBoss => ResourceLoader.instance.GetDialogue<MultipleLineDialogueData>(Folder + "DefeatingBoss");

    /// <summary>What the final boss says at later meetings and between its phases; a new list each time.</summary>
    public List<MultipleLineDialogueData> BossRandomDialogue => ResourceLoader.instance.GetDialogues<MultipleLineDialogueData>("FinalBoss");

    static DialogueDataSO? Read(string name) => ResourceLoader.instance.GetDialogue<DialogueDataSO>(Folder + name);
}
