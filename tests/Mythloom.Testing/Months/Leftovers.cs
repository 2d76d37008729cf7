using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Months;

/// <summary>Lists what the game offers but the simulated player never received or did.</summary>
public static class Leftovers
{
    const int MostNamed = 12;

    /// <summary>Everyone has the tool that finds chests, and never receives it.</summary>
    static readonly QuarryTool[] DugWith = [.. Enum.GetValues<QuarryTool>().Except([QuarryTool.None, QuarryTool.DiscoverChest])];

    /// <summary>One line per category with something missing.</summary>
    public static IEnumerable<string> Of(Diary diary)
    {
        var classes = ConfigController.ConfigInitCardDeck.Records.Where(row => row.Level == 1).Select(row => row.id).ToList();
        var packs = ConfigController.ConfigCardPackData.Records;
        // The others belong to single heroes, who bring them into the run.
        var items = ConfigController.ConfigConsumableItem.Records.FindAll(item => !item.isCharacterItem);
        var quests = QuestnAchievementController.instance;
        var cards = diary.Gained.Keys.Where(gain => gain.Root == DataPath.CARD_COLLECTION_DATA)
            .Select(gain => StringUtility.ToCardCollectionID(gain.Key)).ToHashSet();
        (string What, IEnumerable<object> Missing)[] kinds =
        [
            ("heroes", Named(ConfigController.ConfigCharacter.PlayableCharacter().Where(hero => !DataInventoryAPI.IsUnlockedCharacter(hero)))),
            ("books", Named(classes.Where(id => !Held(DataPath.CLASS_SHARD_DATA, id)))),
            ("class coins", Named(classes.Where(id => !Held(DataPath.DIC_CLASS_CURRENCY_DATA, id)))),
            ("packs", Named(packs.Select(pack => pack.id).Where(id => !Held(DataPath.DIC_CARD_PACK_CURRENCY_DATA, id)))),
            ("items for runs", Named(items.Select(item => item.id).Where(id => !Held(DataPath.CONSUMABLE_ITEM_DATA, id)))),
            ("boosters", Named(ConfigController.ConfigAutomodeItem.Records.Select(item => item.id).Where(id => !Held(DataPath.AUTO_MODE_ITEM_DATA, id)))),
            ("quarry tools", Named(DugWith.Cast<int>().Where(tool => !Held(DataPath.CELESTIAL_QUARRY_TOOL_DATA, tool)))),
            ("cards of packs", Named(packs.SelectMany(pack => pack.cardWeightPool).Select(card => card.id).Distinct().Except(cards))),
            ("achievements", quests.AchievementQuests.Where(quest => !quest.IsCompleted()).Select(quest => (object)quest.Describe(quest.GetProgress()))),
            ("kinds of tasks", ConfigController.ConfigTask.Records.Where(IsUntouched).Select(task => (object)task.taskType).Distinct()),
        ];
        foreach (var (what, missing) in kinds)
        {
            List<object> all = [.. missing];
            if (all.Count > 0) yield return $"{what} ({all.Count}): {string.Join(", ", all.Take(MostNamed))}{(all.Count > MostNamed ? " ..." : "")}";
        }

        bool Held(string root, int id) => diary.Gained.ContainsKey((root, StringUtility.ToKey(id)));
    }

    static IEnumerable<object> Named(IEnumerable<int> ids) => ids.Cast<object>();

    /// <summary>Descriptions of heroes' quests contain their task already.</summary>
    static bool IsUntouched(ConfigTaskRecord task) => task.useDC
        && !ConfigController.ConfigHeroQuest.Records.Exists(quest => quest.taskID.Contains(task.id) && quest.taskParams.Count > 0)
        && QuestnAchievementController.instance.GetValue(Game.Quests.Task.GetTaskCollectionDataKey(task.taskType, [.. task.listParams])) == 0;
}
