/*
 * Keeps one quest list per rune, all working on the same saved record. Initialize creates the
 * lists, catches up on unlocks and loads every rune but the daily one, which LoadDailyQuest or
 * SetupNewDay fills. Quest claims of both kinds end in TryClaim, which marks the quests, unlocks
 * further runes, updates the rune's state and then gives the items. The reward of a rune itself is
 * a separate step in ClaimRewardQuestStack. Public methods take either a rune index or a stack
 * index, which is one lower.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using State = Mythloom.Game.Save.EventGodQuestStackData.State;

namespace Mythloom.Game.LiveEvents;

/// <summary>
/// The runes of a god's event, each a group of quests. Rune 0 has the daily quests. Rune r from 1 on is saved as stack r - 1, and unlocked by
/// claiming quests of an earlier one.
/// </summary>
public sealed class RuneQuestHandler
{
    /// <summary>
    /// The position is the rune index. Rows are looked up by this position and lists by the row's
    /// id, so the ids in the pool table must run from 0 without gaps and in order.
    /// </summary>
    readonly List<EventQuestList<EventQuest>> _runes = [];
    EventRecord _record;
    ConfigEvent _config = new();

    /// <summary>Raised with rune and quest index when a quest was completed, or a lost battle has undone that.</summary>
    public event Action<int, int>? OnEventQuestComplete;

    public List<EventQuest> DailyQuest => _runes[0].Quests;

    /// <summary>Includes the daily rune.</summary>
    public int RuneCount => _runes.Count;

    IReadOnlyList<ConfigEventGodQuestPoolRecord> Rows => _config.ConfigEventGodQuestPool!.Records;

    public static (EventGodQuestStackData Daily, List<EventGodQuestStackData> Stacks, bool[] Unlocked) CreateNewEventData(
        Dictionary<string, int> source, ConfigEvent cfEvent)
    {
        // Skips row 0, the daily rune, which is stored separately. Four rows thus give three
        // stacks and three unlock flags.
        List<EventGodQuestStackData> stacks = [.. cfEvent.ConfigEventGodQuestPool!.Records.Skip(1).Select(row => CreateGodEventStack(source, row.id, cfEvent))];
        return (new(CreateNewDailyQuest(source, cfEvent), State.UNLOCKED), stacks, [.. stacks.Select(stack => stack.state == State.UNLOCKED)]);
    }

    /// <summary>
    /// Every id that the pool can draw needs a row in the daily quest table, because the lookup has
    /// no fallback.
    /// </summary>
    public static QuestData[] CreateNewDailyQuest(Dictionary<string, int> source, ConfigEvent cfEvent) =>
        EventQuestRecords.RollDay(source, cfEvent.ConfigEventDailyQuestPool, id => cfEvent.ConfigEventDailyQuest!.GetRecordByKeySearch(id)!.tasksID);

    public static EventGodQuestStackData CreateGodEventStack(Dictionary<string, int> source, int index, ConfigEvent cfEvent)
    {
        var rune = cfEvent.ConfigEventGodQuestPool!.GetRecordByKeySearch(index)!;
        var quests = rune.questIDs.Select(id => cfEvent.ConfigEventGodQuest!.GetRecordByKeySearch(id)!)
            .Select((row, place) => EventQuestRecords.New(source, row.id, place, row.tasksID, row.isReuseDC));
        // A previousIndex of 0 means that no other rune has to be worked on first.
        // TryUnlockNextStack never matches such a row, so it must start unlocked.
        return new([.. quests], rune.previousIndex == 0 ? State.UNLOCKED : State.LOCKED);
    }

    /// <summary>Starts the quests of all runes except the daily one.</summary>
    public void Initialize(int eventID, string path)
    {
        (_record, _config) = (new(path), LimitedEventAPI.GetConfigEvent(eventID)!);
        // Creates the daily rune's list even if the table has no rows, as DailyQuest reads entry
        // 0.
        foreach (int rune in Enumerable.Range(0, Math.Max(1, Rows.Count)))
            _runes.Add(new(_record, data => StackOf(data, rune), quest => OnStatusChanged(rune, quest)));
        // The tables may require fewer claims than when the record was saved.
        for (int stack = 0; stack < RuneCount - 1; stack++) TryUnlockNextStack(stack, _runes[stack + 1].Saved.ClaimedCount, []);
        // Needs its own loop after the unlocking, which can change the saved state of later
        // stacks.
        for (int stack = 0; stack < RuneCount - 1; stack++) CreateGodEvent(_runes[stack + 1].Saved, stack);
    }

    public void LoadDailyQuest(EventGodQuestStackData dailyQuestStack) => Load(0, dailyQuestStack, _config.ConfigEventDailyQuest!, "Q_DOZU_DAILY_");

    public void CreateGodEvent(EventGodQuestStackData godQuest, int groupIndex) => Load(groupIndex + 1, godQuest, _config.ConfigEventGodQuest!, "Q_DOZU_GOD_");

    public void SetupNewDay()
    {
        // Replaces the whole daily stack, including unclaimed quests and a finished state. An
        // expired round must therefore be ended before this is called.
        EventGodQuestStackData day = new(CreateNewDailyQuest(EventQuestRecords.LiveCounters, _config), State.UNLOCKED);
        _record.Change(data => data.dailyQuestStack = day);
        LoadDailyQuest(day);
    }

    public void OnEndEvent() => _runes.ForEach(static rune => rune.Dispose());

    /// <summary>Also notifies the player of the quests of locked runes.</summary>
    public void PushAllPendingNoti()
    {
        foreach (var rune in _runes) rune.AnnounceWaiting();
    }

    /// <summary>Null for the daily rune and for an index that doesn't exist.</summary>
    public List<EventQuest>? RuneQuest(int index) => index > 0 && index < RuneCount ? _runes[index].Quests : null;

    /// <summary>A copy of the rune's saved data.</summary>
    public EventGodQuestStackData GetStack(int runeIndex) => _runes[runeIndex].Saved.Clone();

    public bool IsRuneQuestUnlock(int runeIndex) => runeIndex == 0 || IsRuneQuestsUnlock().GetSafe(runeIndex - 1, false);

    public bool[] IsRuneQuestsUnlock() => _record.Data.stackUnlocked;

    /// <summary>For each rune, whether it has a quest to claim.</summary>
    public bool[] GetUnClaimRuneQuest() => [.. _runes.Select(static rune => rune.Waiting.Length > 0)];

    public bool[] GetUnClaimStackReward() => [.. _runes.Select(static rune => rune.Saved.state == State.WAIT_TO_CLAIM_REWARD)];

    /// <summary>
    /// Stack -1 becomes rune 0. The list of unlocked stacks is dropped because daily claims unlock
    /// nothing.
    /// </summary>
    public bool TryClaimRewardDaily(int index, out State stackState, out int questCompleted, out bool isAnythingLeft) =>
        TryClaimRewardGod(-1, index, out stackState, out questCompleted, out _, out isAnythingLeft);

    public bool TryClaimAllDailyQuest(out State stackState, out int questCompleted) =>
        TryClaim(0, _runes[0].Waiting, out stackState, out questCompleted, out _);

    /// <param name="unlockedStack">The stacks that were unlocked by this claim.</param>
    public bool TryClaimRewardGod(int stackIndex, int index, out State stackState, out int questCompleted, out List<int> unlockedStack, out bool isAnythingLeft)
    {
        var rune = _runes[stackIndex + 1];
        // A quest that isn't waiting gives an empty selection, which TryClaim answers with false
        // without changing anything.
        bool isClaimed = TryClaim(stackIndex + 1, rune.IsWaiting(index) ? [index] : [], out stackState, out questCompleted, out unlockedStack);
        isAnythingLeft = isClaimed && rune.Waiting.Length > 0;
        return isClaimed;
    }

    public bool TryClaimAllGodQuestOfStack(int questStackIndex, out State stackState, out int questCompleted, out List<int> unlockedStack) =>
        TryClaim(questStackIndex + 1, _runes[questStackIndex + 1].Waiting, out stackState, out questCompleted, out unlockedStack);

    public bool TryClaimDailyQuestStack() => ClaimRewardQuestStack(0, TaskType.CompleteDailyEvent);

    /// <summary>
    /// Rejects rune 0, whose completion is reported as a different task type by
    /// TryClaimDailyQuestStack.
    /// </summary>
    public bool TryClaimRewardHeroQuestStack(int index) => index > 0 && index < RuneCount && ClaimRewardQuestStack(index, TaskType.CompleteRuneQuest);

    /// <summary>Unlocks the stacks for which this many claimed quests are enough, and adds them to the list.</summary>
    public void TryUnlockNextStack(int stackIndex, int questCompleted, List<int> unlockedStack)
    {
        // A row with previousIndex 1 and questCompleteToUnlock 3 matches stack 0 once three of its
        // quests are claimed, but not at two. One call can unlock several runes.
        foreach (var row in Rows.Where(row => row.previousIndex == stackIndex + 1 && questCompleted >= row.questCompleteToUnlock))
        {
            // Skips runes that are already open, so the list holds only new ones and nothing is
            // announced twice.
            if (IsRuneQuestsUnlock().GetSafe(row.id - 1, true)) continue;
            // The lock is stored twice: this flag answers IsRuneQuestUnlock, and the stack's state
            // decides whether its reward can be claimed. Both must change together. The state only
            // moves on from LOCKED, so a later one isn't set back.
            _record.Change(data => data.stackUnlocked[row.id - 1] = true);
            _runes[row.id].Change(stack => stack.state = stack.state == State.LOCKED ? State.UNLOCKED : stack.state);
            // Quests completed while the rune was locked were not announced by OnStatusChanged, so
            // this makes up for it.
            _runes[row.id].AnnounceWaiting();
            unlockedStack.Add(row.id - 1);
        }
    }

    internal static EventGodQuestStackData? StackOf(NorseEventData data, int rune) =>
        rune == 0 ? data.dailyQuestStack : data.heroQuestStacks.ElementAtOrDefault(rune - 1);

    bool TryClaim(int rune, int[] quests, out State stackState, out int questCompleted, out List<int> unlockedStack)
    {
        var list = _runes[rune];
        // Set before the early return, so a failed claim still reports the current count, along
        // with UNLOCKED whatever the saved state is.
        stackState = State.UNLOCKED;
        questCompleted = list.Saved.ClaimedCount;
        unlockedStack = [];
        if (quests.Length == 0) return false;
        var claimed = list.Claim(quests);
        // Read again because the claim has changed it: two claimed before and two now give 4,
        // which is compared with the unlock limits.
        questCompleted = list.Saved.ClaimedCount;
        if (rune > 0) TryUnlockNextStack(rune - 1, questCompleted, unlockedStack);
        if (list.Saved.IsAllClaimed)
        {
            stackState = State.WAIT_TO_CLAIM_REWARD;
            list.Change(static stack => stack.state = State.WAIT_TO_CLAIM_REWARD);
        }
        // Comes last, when the claims, unlocks and state are already in the record. The rewards of
        // all claimed quests are given in one call.
        RewardGiver.Give([.. claimed.SelectMany(quest => quest.Rewards)]);
        return true;
    }

    bool ClaimRewardQuestStack(int rune, TaskType report)
    {
        // Doesn't insist on WAIT_TO_CLAIM_REWARD; an unlocked rune with all quests claimed is
        // enough. Excluding FINISHED keeps the reward from being paid twice.
        if (_runes[rune].Saved is not { IsAllClaimed: true, state: not (State.LOCKED or State.FINISHED) }) return false;
        // Set before the reward is given, so a repeated call is already refused.
        _runes[rune].Change(static stack => stack.state = State.FINISHED);
        RewardGiver.Give(Rows[rune].rewardItems);
        QuestnAchievementController.instance.Add(report, 1, true);
        return true;
    }

    void Load(int rune, EventGodQuestStackData stack, ConfigEventDailyQuest table, string keyPrefix) =>
        _runes[rune].Load(stack, id => table.GetRecordByKeySearch(id), (quest, data, row) =>
        {
            // Runes 0, 1 and 2 get the groups 0, 0 and 1. The group alone doesn't tell the daily
            // rune from the first stack, but the key prefix does.
            quest.GroupIndex = Math.Max(0, rune - 1);
            quest.InitEventQuest(keyPrefix + data.id, data, row);
        });

    void OnStatusChanged(int rune, EventQuest quest)
    {
        // A locked rune's quest still raises the event below, but the player is notified only once
        // the rune is unlocked or pending notifications are pushed.
        if (IsRuneQuestUnlock(rune)) EventQuestList<EventQuest>.Announce(quest);
        OnEventQuestComplete?.Invoke(rune, quest.Index);
    }
}
