/*
 * Runs the pass of one event: completed quests give experience, experience raises the level, and
 * levels open rewards on the tracks of the pass table. Initialize must come first, as it sets the
 * record, the table and both quest lists; the daily quests follow through LoadDailyQuest or
 * SetupNewDay. Claims of quests pass through TryClaimQuests, which marks them, adds experience and
 * gives items, while claims of levels pass through ClaimRewards. Progress lives in the saved
 * record, which is read anew on each access. Main quests form one flat list in which each chain is
 * a range of indexes and a saved pointer marks where the chain stands.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using State = Mythloom.Game.Save.EventGodQuestStackData.State;

namespace Mythloom.Game.LiveEvents;

/// <summary>The pass of an event: its experience, its rewards, and the daily quests and chains of main quests that fill it.</summary>
public sealed class BattlePassHandler
{
    public const int DailyMissions = 0, MainMissions = 1;

    EventQuestList<EventBattlePassQuest> _daily = null!, _main = null!;
    EventRecord _record;
    EventType _eventType;
    ConfigEvent _config = new();

    public EventPassTable Table { get; private set; } = null!;

    public List<EventBattlePassQuest> DailyQuest => _daily.Quests;

    /// <summary>All chains, one after the other.</summary>
    public List<EventBattlePassQuest> MainQuest => _main.Quests;

    public int Exp => _record.Data.battlePassEXP;

    /// <summary>
    /// Computed from the saved experience on each read, so it changes as soon as AddExp has saved.
    /// It can exceed Table.Count, because loop levels count too.
    /// </summary>
    public int PassLevel => Table.LevelAt(Exp);

    /// <summary>The lowest level index with a reward to claim; <see cref="PassLevel"/> when there is none.</summary>
    public int ClosestAvailableRewardIndex => Table.Waiting(_record.Data, PassLevel).Select(static reward => reward.Index).FirstOrDefault(PassLevel);

    /// <summary>
    /// One entry per chain, holding an index into the flat list of main quests, not a place within
    /// the chain.
    /// </summary>
    int[] Pointers => _record.Data.mainPassQuestsIndex;

    /// <summary>
    /// Builds the parts of a new record without saving them. The claimed flags have one entry per
    /// table level; claimed loop levels are kept in lists elsewhere in the record.
    /// </summary>
    public static (EventGodQuestStackData Daily, EventGodQuestStackData Main, int[] Pointers, bool[] Free, bool[] Premium, bool[] Deluxe) CreateNewEventData(
        Dictionary<string, int> source, ConfigEvent configEvent)
    {
        var (main, pointers) = CreateNewMainQuest(source, configEvent);
        int levels = configEvent.ConfigDozuBattlePass!.Records.Count;
        return (new(CreateNewDailyQuest(source, configEvent), State.UNLOCKED), main, pointers, new bool[levels], new bool[levels], new bool[levels]);
    }

    public static QuestData[] CreateNewDailyQuest(Dictionary<string, int> source, ConfigEvent configEvent) =>
        EventQuestRecords.RollDay(source, configEvent.ConfigBattlePassDailyQuestPool, id => RowOf(configEvent, id)!.tasksID);

    public static (EventGodQuestStackData Stack, int[] Pointers) CreateNewMainQuest(Dictionary<string, int> source, ConfigEvent configEvent)
    {
        // The place runs on across all chains and becomes the quest's index. With isReuseDC false,
        // a useDC task (other than DailyLogin) whose counter is at 40 gets the start value 40;
        // with true it gets 0.
        var quests = ChainsOf(configEvent).SelectMany(static chain => chain.questPools).Select(id => RowOf(configEvent, id)!)
            .Select((row, place) => EventQuestRecords.New(source, row.id, place, row.tasksID, row.isReuseDC));
        // Each chain begins at its first quest: chains of 3 and 2 quests give the pointers 0 and
        // 3.
        return (new([.. quests], State.UNLOCKED), [.. ChainsOf(configEvent).Select((_, chain) => StartOf(configEvent, chain))]);
    }

    /// <summary>Starts the main quests; the daily ones are loaded or rolled by the event.</summary>
    public void Initialize(EventType eventType, int eventID, string path)
    {
        (_eventType, _record, _config) = (eventType, new(path), LimitedEventAPI.GetConfigEvent(eventID)!);
        Table = new(_config, hasDeluxe: eventType == EventType.MiniGame);
        _daily = new(_record, static data => data.dailyPassQuests, quest => OnStatusChanged(DailyMissions, quest));
        _main = new(_record, static data => data.mainPassQuests, quest => OnStatusChanged(MainMissions, quest));
        // Comes last, because the handlers attached while loading use the record and the lists set
        // above.
        LoadMainQuest();
    }

    /// <summary>
    /// The stack should be the one in the record, since each quest saves its progress there under
    /// its own index.
    /// </summary>
    public void LoadDailyQuest(EventGodQuestStackData dailyQuestStack) =>
        _daily.Load(dailyQuestStack, id => RowOf(_config, id), static (quest, data, row) => quest.InitEventQuest($"Q_DOZU_DAILY_{data.id}", data, row));

    public void LoadMainQuest() => _main.Load(_main.Saved, id => RowOf(_config, id), (quest, data, row) =>
    {
        // Counts the chains that end at or before this quest. With chains of 3 and 2 quests, index
        // 2 gives group 0 and index 3 gives group 1.
        quest.GroupIndex = ChainsOf(_config).Where((_, chain) => StartOf(_config, chain + 1) <= data.index).Count();
        quest.InitEventQuest($"Q_DOZU_MAIN_{data.id}", data, row);
    });

    public void SetupNewDay()
    {
        EventGodQuestStackData day = new(CreateNewDailyQuest(EventQuestRecords.LiveCounters, _config), State.UNLOCKED);
        // The new stack must be in the record before it is loaded, or the new quests would save
        // into yesterday's stack. Rewards left unclaimed in the old stack go with it.
        _record.Change(data => data.dailyPassQuests = day);
        LoadDailyQuest(day);
    }

    public void OnEndEvent()
    {
        _daily.Dispose();
        _main.Dispose();
    }

    public void PushAllPendingNoti()
    {
        _daily.AnnounceWaiting();
        _main.AnnounceWaiting();
    }

    /// <returns>The new total.</returns>
    public int AddExp(int amount)
    {
        // Read before the change, as PassLevel follows the saved experience.
        int level = PassLevel;
        // The sum is made as a long, so a large amount stops at int.MaxValue instead of wrapping
        // to a negative total; a negative amount stops at 0.
        _record.Change(data => data.battlePassEXP = (int)Math.Clamp((long)data.battlePassEXP + amount, 0, int.MaxValue));
        var topic = _eventType == EventType.MiniGame ? NotiType.LimitedEventPassRewardNotiByMiniGame : NotiType.LimitedPassEventRewardNoti;
        if (PassLevel != level) DataNotiTrigger.TriggerEventData(topic, new RewardPassEventNotiData(_eventType, true));
        return Exp;
    }

    /// <summary>Of a level of the table or a loop level.</summary>
    public RewardPassState GetPassState(int index, RewardPassType passType) =>
        Table.IsClaimed(_record.Data, index, passType) ? RewardPassState.Claimed : index < PassLevel ? RewardPassState.Unlocked : RewardPassState.Locked;

    public bool TryGetReward(int index, RewardPassType passType) => index < Table.Count && TryClaimReward(index, passType);

    public bool TryGetBattlePassLoopReward(int index, RewardPassType passType) => index >= Table.Count && TryClaimReward(index, passType);

    public bool IsClaimedLoopReward(int index, RewardPassType passType) => index >= Table.Count && Table.IsClaimed(_record.Data, index, passType);

    public bool ClaimAllBattlePassReward() => ClaimRewards([.. Table.Waiting(_record.Data, PassLevel)]);

    /// <summary>The quest at which a chain stands.</summary>
    public EventBattlePassQuest? GetMainQuest(int index) => MainQuest.Find(quest => quest.Index == Pointers.GetSafe(index, -1));

    /// <summary>The quest at which each chain stands.</summary>
    public List<EventBattlePassQuest> GetAllMainQuest() => MainQuest.FindAll(quest => Pointers.Contains(quest.Index));

    public List<EventBattlePassQuest> GetAllMainQuestNonStack() => MainQuest;

    /// <summary>A copy of the claimed flags of the daily or the main quests.</summary>
    public bool[] GetClaimed(int missions) => [.. (missions == DailyMissions ? _daily : _main).Saved.questClaimed];

    public bool IsAnyDailyQuestLeftToClaim() => _daily.Waiting.Length > 0;

    /// <summary>
    /// Looks only at the quests where the chains stand. A completed quest further along doesn't
    /// count until its chain reaches it.
    /// </summary>
    public bool IsAnyMainQuestLeftToClaim() => Array.Exists(Pointers, _main.IsWaiting);

    /// <summary>
    /// The experience returned is the new total, not the gain, and 0 if nothing was claimed. On
    /// failure isAnythingLeft is false even if other quests are waiting.
    /// </summary>
    public bool TryClaimDailyReward(int index, out int currentEXP, out bool isAnythingLeft)
    {
        bool isClaimed = TryClaimQuests(_daily, _daily.IsWaiting(index) ? [index] : [], out currentEXP);
        isAnythingLeft = isClaimed && IsAnyDailyQuestLeftToClaim();
        return isClaimed;
    }

    public bool TryClaimAllDailyQuest(out int exp)
    {
        if (!TryClaimQuests(_daily, _daily.Waiting, out exp)) return false;
        if (_daily.Saved.IsAllClaimed) _daily.Change(static stack => stack.state = State.FINISHED);
        return true;
    }

    /// <summary>Only the quest at which its chain stands can be claimed.</summary>
    /// <param name="nextHeroQuestIndex">Where the chain stands now; -1 at its end.</param>
    public bool TryClaimMainReward(int index, int groupIndex, out int currentEXP, out int nextHeroQuestIndex, out bool isAnythingLeft)
    {
        (currentEXP, nextHeroQuestIndex, isAnythingLeft) = (0, -1, false);
        if (Pointers.GetSafe(groupIndex, -1) != index || !_main.IsWaiting(index)) return false;
        // The chain moves on before the check below, so that its next quest counts if it is
        // already completed.
        if (MoveOn(groupIndex, index)) nextHeroQuestIndex = index + 1;
        TryClaimQuests(_main, [index], out currentEXP);
        isAnythingLeft = IsAnyMainQuestLeftToClaim();
        return true;
    }

    /// <summary>Claims along each chain as far as its quests are completed.</summary>
    /// <param name="dirtyIndex">For each chain: where it stands if it has moved, -1 if its quest is still open, else 0.</param>
    /// <param name="indexCompleted">For each chain: its last quest was claimed now.</param>
    public bool TryClaimAllMainQuest(out int[] dirtyIndex, out bool[] indexCompleted, out int exp, out bool anythingLeft)
    {
        (dirtyIndex, indexCompleted, anythingLeft) = (new int[Pointers.Length], new bool[Pointers.Length], false);
        // Nothing is left afterwards, because each chain is followed up to a quest that is not
        // waiting; anythingLeft therefore stays false.
        List<int> claimed = [];
        for (int chain = 0; chain < Pointers.Length; chain++)
        {
            // Fixed before MoveOn changes the pointer. In a chain of quests 0 to 2 with 0 and 1
            // completed, this is 0 and 1, and dirtyIndex ends at 2. If 2 is completed as well,
            // dirtyIndex stays 2 and indexCompleted becomes true.
            int[] waiting = WaitingInChain(_config, _record.Data, chain);
            // A finished chain still points at its last, claimed quest, so it keeps 0 here.
            if (waiting.Length == 0 && !_main.Saved.questClaimed.GetSafe(Pointers[chain], true)) dirtyIndex[chain] = -1;
            foreach (int index in waiting)
            {
                if (MoveOn(chain, index)) dirtyIndex[chain] = index + 1;
                else indexCompleted[chain] = true;
            }
            claimed.AddRange(waiting);
        }
        // Claiming all chains together adds the experience once, so at most one level notification
        // is sent.
        return TryClaimQuests(_main, [.. claimed], out exp);
    }

    internal static ConfigEventBattlePassQuestRecord? RowOf(ConfigEvent config, int id) => config.ConfigEventBattlePassQuest?.GetRecordByKeySearch(id);

    /// <summary>The completed, unclaimed quests that follow one another from where the chain stands.</summary>
    internal static int[] WaitingInChain(ConfigEvent config, NorseEventData data, int chain)
    {
        int first = data.mainPassQuestsIndex[chain];
        // The start of the next chain is the exclusive end of this one. Max keeps the count from
        // being negative, on which Range would throw, if a saved pointer lies beyond the end.
        return [.. Enumerable.Range(first, Math.Max(0, StartOf(config, chain + 1) - first)).TakeWhile(index => data.mainPassQuests.IsWaiting(index))];
    }

    static IReadOnlyList<DailyQuestPoolRecord> ChainsOf(ConfigEvent config) => config.ConfigBattleMainQuestPool?.Records ?? [];

    /// <summary>
    /// For the number one past the last chain this is the total number of quests, so chain + 1 also
    /// works for the last chain.
    /// </summary>
    static int StartOf(ConfigEvent config, int chain) => ChainsOf(config).Take(chain).Sum(static earlier => earlier.questPools.Count);

    /// <summary>Points the chain at the quest after this one; false at its end.</summary>
    bool MoveOn(int chain, int index)
    {
        // At the end the pointer stays on the last quest, whose claimed flag then shows that the
        // chain is done.
        if (index + 1 >= StartOf(_config, chain + 1)) return false;
        _record.Change(data => data.mainPassQuestsIndex[chain] = index + 1);
        return true;
    }

    /// <summary>
    /// Doesn't check the indexes; callers pass only completed, unclaimed quests. The claimed flags
    /// are saved before experience and items are given.
    /// </summary>
    bool TryClaimQuests(EventQuestList<EventBattlePassQuest> list, int[] indexes, out int exp)
    {
        exp = 0;
        if (indexes.Length == 0) return false;
        var claimed = list.Claim(indexes);
        exp = AddExp(claimed.Sum(static quest => quest.QuestPoint));
        RewardGiver.Give([.. claimed.SelectMany(static quest => quest.ConfigEvent.rewardItems)]);
        return true;
    }

    /// <summary>
    /// Index i is level i + 1, so at level 3 the indexes 0 to 2 can be claimed.
    /// </summary>
    bool TryClaimReward(int index, RewardPassType track) =>
        index >= 0 && index < PassLevel && Table.IsOpen(_record.Data, index, track) && ClaimRewards([(index, track)]);

    bool ClaimRewards((int Index, RewardPassType Track)[] rewards)
    {
        if (rewards.Length == 0) return false;
        List<Item> items = [];
        // Marking and collecting happen in one change and are saved together. Loop rewards are
        // drawn at random here, so they can differ from what RewardOf shows. Without a saved
        // record nothing runs, and the result is false.
        _record.Change(data => items.AddRange(rewards.SelectMany(reward => Table.Claim(data, reward.Index, reward.Track))));
        RewardGiver.Give(items);
        return items.Count > 0;
    }

    void OnStatusChanged(int missions, EventBattlePassQuest quest)
    {
        EventQuestList<EventBattlePassQuest>.Announce(quest);
        var topic = _eventType == EventType.MiniGame ? NotiType.LimitedEventPassMissionNotiByMiniGame : NotiType.LimitedPassMissionNoti;
        // The list saves the quest before calling this, so the check already sees its new status.
        // It can turn false again when a lost battle undoes a completion.
        bool isWaiting = missions == DailyMissions ? IsAnyDailyQuestLeftToClaim() : IsAnyMainQuestLeftToClaim();
        DataNotiTrigger.TriggerEventData(topic, new MissionPassEventNotiData(_eventType, missions, isWaiting));
    }
}
