using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Debugging;

/// <summary>Pushes the progress of one kind of quest, chosen by a number, without playing.</summary>
public static class QuestCheat
{
    [Command("quest.cheat")]
    static void Run(int _case, int value) => QuestnAchievementController.instance.CheatCompleteQuest(_case, value);

    public static void CheatCompleteQuest(this QuestnAchievementController quests, int _case, int value)
    {
        if (_case is 0 or 4000) GameManager.CheatOn();
        switch (_case)
        {
            case 0: Add(TaskType.WinCampaignWithCharacter, 1, 17); break;
            case 4000: Set(TaskType.CampainMapProgress, value, 1); break;
            case 4001: Set(TaskType.CampainMapUnlockedAmount, Maps().Values.Count(map => map.isUnlocked)); break;
            case 4002:
                CompleteAllMaps();
                Set(TaskType.CompleteAllCampainMap, 0);
                break;
            case >= 4003 and <= 4006: Trigger(TaskType.WinEndlessLoop, value); break;
            case >= 4007 and <= 4010: Add(TaskType.WinBattles, value); break;
            case >= 4011 and <= 4013: Add(TaskType.SummonCicleTime, value); break;
            case >= 4014 and <= 4016: Add(TaskType.SummonShardTime, value); break;
            case 4017: Set(TaskType.CollectCharacterAmount, value); break;
            case 4018: Trigger(TaskType.CharacterLevelAmount, 1, 20); break;
            case >= 4019 and <= 4021: Trigger(TaskType.CharacterLevelAmount, 1, 60 + 20 * (_case - 4019)); break;
            case 4022: UnlockAllClasses(1); break;
            case 4023: UnlockAllClasses(10); break;
            case 4024: UnlockAllClasses(32); break;
            case 4025 or 4026: Add(TaskType.SpendCoinWith, value, 1); break;
            case >= 4027 and <= 4030: Add(TaskType.GainGoldWith, value, 2); break;
            case 5009: Add(TaskType.GainDiamondWith, 20, 3); break;
            case 5018: Trigger(TaskType.AttachGem, 1); break;
            case 5019: Trigger(TaskType.ExecuteEvent, value, 8); break;
        }

        void Add(TaskType type, int amount, params int[] data) => quests.Add(type, amount, true, data);

        void Set(TaskType type, int amount, params int[] keyData) => quests.Set(type, Quests.Task.PGetTaskCollectionDataKey(type, keyData), amount, true);

        void Trigger(TaskType type, int times, params int[] data)
        {
            for (int i = 0; i < times; i++) quests.Trigger(type, true, data);
        }
    }

    static Dictionary<string, CampaignMapData> Maps() => DataAPIController.GetData<Dictionary<string, CampaignMapData>>(DataPath.CAMPAIGN_MAP_DATA);

    static void CompleteAllMaps()
    {
        var maps = Maps();
        foreach (var map in maps.Values) (map.isUnlocked, map.progress) = (true, 1);
        DataAPIController.SetData(maps, DataPath.CAMPAIGN_MAP_DATA);
    }

    static void UnlockAllClasses(int heroes)
    {
        foreach (var hero in DebugController.OwnedHeroCopies.Take(heroes))
            foreach (var row in ConfigController.ConfigInitCardDeck.Records)
                DataInventoryAPI.UnlockClass(row.id, hero.id);
    }
}
