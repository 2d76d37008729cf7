using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;

namespace Mythloom.Game.Events;

/// <summary>The player learns one of three new skills, or upgrades a known one.</summary>
public abstract class SkillLessonEvent : SkillOfferEvent
{
    const int LearnAction = 1;
    const string LearnOrRaise = "LearnOrRaise", LearnOnly = "LearnOnly", Learning = "Learning", Raising = "Raising";

    /// <summary>Name of the dialogue that offers the lesson.</summary>
    protected static string Lesson => CanRaiseAny ? LearnOrRaise : LearnOnly;

    static List<int> KnownGroups => SkillOffer.KnownSkills.ConvertAll(skill => skill.skillGroupID);

    public override void OnPerform(int index, Vector2 pos) => CloseDialogueAndGoOn(index == LearnAction ? Learning : Raising);

    protected static List<int> DrawNewSkills() => RewardController.GetSkillReward(Offered, KnownGroups);

    protected override void GoOn(string place)
    {
        if (place is Learning or Raising)
        {
            DialogueUIController.instance.ChooseSkill(SkillOffer.Of(place == Learning ? Saved.blessingOfKnowledgeData!.listSkill : KnownGroups), this);
            return;
        }
        if (place is LearnOrRaise or LearnOnly) DialogueUIController.instance.ShowKnownSkills();
        Say(place);
    }

    protected override void OnSelectSkill(bool isSkipped)
    {
        QuestnAchievementController.instance.Add(TaskType.LearnSkill, 1, true);
        CloseViewAndGoOn("Taught");
    }
}
