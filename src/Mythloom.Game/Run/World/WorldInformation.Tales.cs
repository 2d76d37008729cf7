using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Save.NodeMapGen;

namespace Mythloom.Game.Run;

/// <summary>What stories and stage events need from the run: its quests, its characters, and where enemies can be met.</summary>
public sealed partial class WorldInformation
{
    public static void AddQuest(WorldQuestData questData) => Live.worldQuestManager.CreateQuest(questData);

    /// <summary>The quest given by a story action with this key.</summary>
    public static WorldQuest? GetQuest(string key) => Live.worldQuestManager.Quests.FirstOrDefault(quest => quest.Data.relatedActionName == key);

    public static bool RemoveQuest(string key) => Live.worldQuestManager.Remove(key);

    /// <inheritdoc cref="WorldQuestManager.TakeFinished"/>
    public static List<WorldQuest> GetFinishedWorldQuest() => Live.worldQuestManager.TakeFinished();

    public static void OnAddedQuestItem(int id, int stack) => Live.worldQuestManager.TriggerEvent(WorldTaskType.CollectWorldItem, stack, InvokeType.Add, id);

    /// <summary>The initial state of a task. For items to collect, those that the hero has already count.</summary>
    public static WorldTaskData GetTask(WorldTaskData taskRecord)
    {
        if (taskRecord is { taskType: WorldTaskType.CollectWorldItem, paramaters: [var id, ..] } &&
            ConfigController.ConfigWorldItem.GetQuestItem(id) is { } item)
            taskRecord.value = GetStackWorldItem(WorldItemType.QuestItem, item.key);
        return taskRecord;
    }

    public static bool IsItemAvailable(int id) => Live._worldResource.IsItemAvailable(id);

    public static bool IsItemAvailable(int id, int range) => Live._worldResource.FindItemInRange(id, range);

    public static bool IsEnemyAvailable(int id) => Live._worldResource.IsEnemyAvailable(id);

    public static bool IsCharacterRaceAvailable(CharacterRace race) => Live._worldResource.IsCharacterRaceAvailable(race);

    public static bool IsEnemyRelatedToQuest(int id) =>
        instance?.worldQuestManager.ActiveTasks.Any(task => WorldResource.IsAbout(task.taskType, task.ParamValue, id)) == true;

    /// <summary>Whether <see cref="GetAllTrackingNode"/> may have changed since <see cref="MarkNoDirty"/>.</summary>
    public static bool IsTrackingNodeDirty() => Live._worldResource.WorldQuestTrackingDirty;

    public static void MarkNoDirty() => Live._worldResource.WorldQuestTrackingDirty = false;

    /// <summary>For each place on the map, the names of the quests that can be fulfilled there.</summary>
    public static Dictionary<Point, List<string>> GetAllTrackingNode() => Live._worldResource.GetAllTrackingNode(Live.worldQuestManager.ActiveTasks);

    /// <summary>A copy: after changing it, write it back.</summary>
    public static T GetNPCData<T>(NPC npc) where T : INPCInfo => Live._worldNpcInformation.GetNPCData<T>(npc);

    public static void SetNPCData(NPC npc, INPCInfo record) => Live._worldNpcInformation.SetNPCData(npc, record);

    public static void SaveNPCData() => Live._worldNpcInformation.Save();

    /// <summary>Resets the character for the player's next visit.</summary>
    public static void ResetNPCState(NPC npc)
    {
        Live._worldNpcInformation.ResetState(npc);
        SaveNPCData();
    }
}
