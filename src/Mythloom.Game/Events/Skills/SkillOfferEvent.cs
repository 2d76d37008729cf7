using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>An event in which the player learns a skill or raises one.</summary>
public abstract class SkillOfferEvent : Encounter, IAdditionalSkillSelectManager
{
    protected const int Offered = 3, Slots = 3;

    public virtual int RerollAmount => 0;

    public virtual bool IsAllowToReroll => false;

    /// <summary>The skills in the slots that a run can change.</summary>
    protected static List<ConfigAdditionalSkillRecord> KnownSkills =>
    [
        .. DataAPIController.GetData<ClassData?[]>(DataPath.CLASS_DATA_CHARACTER).Take(Slots).Where(slot => slot is { id: > 0 })
            .Select(slot => ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(slot!.id)).OfType<ConfigAdditionalSkillRecord>(),
    ];

    protected static bool CanRaiseAny => KnownSkills.Exists(skill => skill.nextLevel.Count > 0);

    public void OnSelect(int id, int action)
    {
        if (id == IAdditionalSkillSelectManager.Skip) OnSelectSkill(isSkipped: true);
        else if (action == IAdditionalSkillSelectManager.LevelUp)
        {
            DataAdventureAPI.LevelUpClassSkill(id);
            OnSelectSkill(isSkipped: false);
        }
        else if (DataAdventureAPI.IsAnySkillSlotAvailable(out int free)) OnConfirmSelect(free, id);
        else DialogueUIController.instance.ForgetSkill(id, this);
    }

    public void OnConfirmSelect(int index, int skillID)
    {
        DataAdventureAPI.SwapSkill(index, skillID);
        OnSelectSkill(isSkipped: false);
    }

    public virtual List<AdditionalSkillSelectionData> OnReroll() => [];

    /// <summary>The choice is made and applied.</summary>
    protected abstract void OnSelectSkill(bool isSkipped);

    /// <summary>The groups, each with the level of it that the hero knows.</summary>
    protected static List<AdditionalSkillSelectionData> OfferOf(List<int> groups)
    {
        var known = KnownSkills;
        return groups.ConvertAll(group =>
            new AdditionalSkillSelectionData(group, known.Find(skill => skill.skillGroupID == group)?.id ?? ClassData.NOT_AVAILABLE_ID));
    }
}
