using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>The rules of learning a skill in a run, for items and events.</summary>
public static class SkillOffer
{
    public const int Slots = 3;

    /// <summary>The skills in the slots that can change during a run.</summary>
    public static List<ConfigAdditionalSkillRecord> KnownSkills =>
    [
        .. DataAPIController.GetData<ClassData?[]>(DataPath.CLASS_DATA_CHARACTER).Take(Slots).Where(slot => slot is { id: > 0 })
            .Select(slot => ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(slot!.id)).OfType<ConfigAdditionalSkillRecord>(),
    ];

    /// <summary>Creates an offer of these skill groups, with the level that the hero knows of each.</summary>
    public static List<AdditionalSkillSelectionData> Of(List<int> groups)
    {
        var known = KnownSkills;
        return groups.ConvertAll(group =>
            new AdditionalSkillSelectionData(group, known.Find(skill => skill.skillGroupID == group)?.id ?? ClassData.NOT_AVAILABLE_ID));
    }

    /// <summary>Applies a choice or a skip. Returns false if no slot is free; the player is then asked, and the manager receives the answer.</summary>
    public static bool TryApply(int id, int action, IAdditionalSkillSelectManager manager)
    {
        if (id == IAdditionalSkillSelectManager.Skip) return true;
        if (action == IAdditionalSkillSelectManager.LevelUp)
        {
            DataAdventureAPI.LevelUpClassSkill(id);
            return true;
        }
        bool hasRoom = DataAdventureAPI.IsAnySkillSlotAvailable(out int free);
        if (hasRoom) DataAdventureAPI.SwapSkill(free, id);
        else DialogueUIController.instance.ForgetSkill(id, manager);
        return hasRoom;
    }
}
