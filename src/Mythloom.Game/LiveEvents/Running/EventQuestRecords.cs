using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.LiveEvents;

/// <summary>Creates and reads the saved quests of events, for both runes and passes.</summary>
static class EventQuestRecords
{
    public static Dictionary<string, int> LiveCounters => DataAPIController.GetRefData<Dictionary<string, int>>(DataPath.PLAYER_DATA_COLLECTION);

    /// <param name="countsThePast">Whether progress made before the start of the quest counts.</param>
    public static QuestData New(Dictionary<string, int> counters, int id, int index, int task, bool countsThePast)
    {
        var row = ConfigController.ConfigTask.GetRecordByKeySearch(task);
        int login = row?.taskType == TaskType.DailyLogin ? 1 : 0;
        int start = row is { useDC: true } && !countsThePast
            ? QuestUltility.GetOrCreateCacheDataCollection(counters, row.taskType, [.. row.listParams]) - login
            : login;
        return new(id, index, QuestStatus.InActive, [new(task, start)]);
    }

    /// <summary>One quest per slot of the pool. The date is the random seed, so that events with the same pools have the same daily quests.</summary>
    public static QuestData[] RollDay(Dictionary<string, int> counters, ConfigDailyQuestPool? pool, Func<int, int> taskOf)
    {
        SeededRandom random = new((TimerUtility.GetNow() - DateTime.UnixEpoch).Days);
        var ids = (pool?.Records ?? []).Where(slot => slot.questPools.Count > 0).Select(slot => slot.questPools[random.Next(0, slot.questPools.Count)]);
        return [.. ids.Select((id, index) => New(counters, id, index, taskOf(id), countsThePast: false))];
    }

    extension(EventGodQuestStackData stack)
    {
        public int ClaimedCount => stack.questClaimed.Count(static isClaimed => isClaimed);

        public bool IsAllClaimed => stack.questClaimed.Length > 0 && stack.ClaimedCount == stack.questClaimed.Length;

        /// <summary>Whether the quest is completed and not claimed.</summary>
        public bool IsWaiting(int index) => !stack.questClaimed.GetSafe(index, true) && stack.questDatas.GetSafe(index, null)?.status == QuestStatus.Completed;

        public int[] Waiting => [.. Enumerable.Range(0, stack.questDatas.Length).Where(index => stack.IsWaiting(index))];

        /// <summary>Marks the quests as claimed and returns their ids.</summary>
        public List<int> Claim(IEnumerable<int> indexes)
        {
            List<int> ids = [];
            foreach (int index in indexes)
            {
                stack.questClaimed[index] = true;
                ids.Add(stack.questDatas[index]!.id);
            }
            return ids;
        }
    }
}
