using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>Dialogues that are shared by several events.</summary>
public sealed class FixDialogueLoader
{
    const string Folder = "Shared/";

    public static FixDialogueLoader instance { get; } = new();

    /// <summary>The button below a character's line without choices.</summary>
    public DialogueChoiceSO DefaultDialogueChoiceForNormal { get; } = new(new(GameConfig.DIALOGUE_LOCALIZE_TABLE, "go_on"));

    /// <summary>The button below all other lines without choices.</summary>
    public DialogueChoiceSO DefaultDialogueChoiceForNarrator { get; } = new(new(GameConfig.DIALOGUE_LOCALIZE_TABLE, "go_on"));

    /// <summary>Asks whether to retreat from the run.</summary>
    public DialogueDataSO? RetreatDialogue => Read("Retreat");

    /// <summary>The rest before the last enemy.</summary>
    public DialogueDataSO? CampfireDialogue => Read("LastCampfire");

    public DialogueDataSO? FinishCampfireAttachGem => Read("LastCampfireGemSet");

    /// <summary>Shown when the blacksmith asks for payment.</summary>
    public DialogueDataSO? BlacksmithCharged => Read("BlacksmithCharged");

    /// <summary>Shown when the hero is a merchant too, who is served for free.</summary>
    public DialogueDataSO? MerchantMeetMerchant => Read("MerchantMeetsMerchant");

    /// <summary>Shown when no slot is free for a new skill.</summary>
    public DialogueDataSO? ChronomancerFullSkill => Read("SkillsFull");

    public MultipleLineDialogueData? FirstTimeMeetingBoss => ResourceLoader.instance.GetDialogue<MultipleLineDialogueData>(Folder + "MeetingBoss");

    public MultipleLineDialogueData? FirstTimeDefeatingBoss => ResourceLoader.instance.GetDialogue<MultipleLineDialogueData>(Folder + "DefeatingBoss");

    /// <summary>What the final boss says at later meetings and between its phases; a new list each time.</summary>
    public List<MultipleLineDialogueData> BossRandomDialogue => ResourceLoader.instance.GetDialogues<MultipleLineDialogueData>("FinalBoss");

    static DialogueDataSO? Read(string name) => ResourceLoader.instance.GetDialogue<DialogueDataSO>(Folder + name);
}
