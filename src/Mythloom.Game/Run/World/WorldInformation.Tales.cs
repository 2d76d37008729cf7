using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Save.NodeMapGen;

namespace Mythloom.Game.Run;

/// <summary>What stories and stage events ask of the run: its quests, its people, and who can be met where.</summary>
public sealed partial class WorldInformation
{
    public static void AddQuest(WorldQuestData questData) => Live.worldQuestManager.CreateQuest(questData);

    /// <summary>By the action of the story that gave it.</summary>
    public static WorldQuest? GetQuest(string key) => Live.worldQuestManager.Quests.FirstOrDefault(quest => quest.Data.relatedActionName == key);

    public static bool RemoveQuest(string key) => Live.worldQuestManager.Remove(key);

    /// <inheritdoc cref="WorldQuestManager.TakeFinished"/>
    public static List<WorldQuest> GetFinishedWorldQuest() => Live.worldQuestManager.TakeFinished();

    public static void OnAddedQuestItem(int id, int stack) => Live.worldQuestManager.TriggerEvent(WorldTaskType.CollectWorldItem, stack, InvokeType.Add, id);

    /// <summary>A task to collect something begins with what the hero has already.</summary>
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

    /// <summary>The names of quests by the place on the map where they can be served.</summary>
    public static Dictionary<Point, List<string>> GetAllTrackingNode() => Live._worldResource.GetAllTrackingNode(Live.worldQuestManager.ActiveTasks);

    /// <summary>A copy: change it and write it back.</summary>
    public static T GetNPCData<T>(NPC npc) where T : INPCInfo => Live._worldNpcInformation.GetNPCData<T>(npc);

    public static void SetNPCData(NPC npc, INPCInfo record) => Live._worldNpcInformation.SetNPCData(npc, record);

    public static void SaveNPCData() => Live._worldNpcInformation.Save();

    /// <summary>The player comes again.</summary>
    public static void ResetNPCState(NPC npc)
    {
        Live._worldNpcInformation.ResetState(npc);
        SaveNPCData();
    }
}
