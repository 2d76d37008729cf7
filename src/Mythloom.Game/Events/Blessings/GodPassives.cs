using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>The rules of taking another hero's passive in a run.</summary>
public static class GodPassives
{
    public static List<int> Held => DataAPIController.GetData<List<int>>(DataPath.GOD_BLESSING_SKILL);

    /// <summary>The passives of a hero that are shown. One stage of the third map leaves out the second.</summary>
    public static List<CharacterPassiveData> OfferedBy(int hero)
    {
        bool hidesSecond = GameManager.CurrentGameMode == GameMode.Campaign
            && DataAPIController.GetData<int>(DataPath.CAMPAIGN_MODE_MAP_ID) == 3 && WorldInformation.instance!.CurrentStage == 7;
        return [.. ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.lsPassiveData.Where((_, place) => !hidesSecond || place != 1)];
    }

    /// <param name="level">The level of the hero to whom the passive belongs; below 1 if levels don't matter.</param>
    public static GodPassiveStatus StatusOf(CharacterPassiveData passive, int level) =>
        Held.Contains(passive.id) ? GodPassiveStatus.Blessed
        : level > 0 && level < passive.unlockLevel ? GodPassiveStatus.Locked
        : GodPassiveStatus.Selectable;

    /// <summary>Returns whether the choice may proceed. If not, the handler has taken over.</summary>
    public static bool IsAllowed(IGodBlessHandler handler) => (handler as IGodBlessWithConditionHandler)?.IsAllowToAddPassive() != false;

    /// <summary>Returns the slot, or -1 when all are taken and nothing has changed.</summary>
    public static int TryAdd(int passive, int hero, IGodBlessHandler handler)
    {
        int slot = DataAdventureAPI.TryAddGodPassive(passive);
        if (slot >= 0) Report(hero, handler);
        return slot;
    }

    public static void Replace(int held, int passive, int hero, IGodBlessHandler handler)
    {
        DataAdventureAPI.ChangeGodPassive(passive, held);
        Report(hero, handler);
    }

    static void Report(int hero, IGodBlessHandler handler)
    {
        QuestnAchievementController.instance.Add(TaskType.LearnGodPassive, 1, true);
        handler.OnSelectedPassive(hero);
    }
}
