using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using R3;

namespace Mythloom.Game.Quests;

/// <summary>The daily quests, their rewards, and the change of the day at midnight UTC.</summary>
public sealed partial class QuestnAchievementController
{
    /// <summary>Flags that are reset each day, for reminders that were not shown yet.</summary>
    static readonly string[] Reminders = ["FIRST_TIME_REMIND_BONUS", "FIRST_TIME_REMIND_TEMP_ENHANCE"];

    List<DailyQuest> _dailyQuests = [];
    IDisposable? _watch;

    /// <summary>Raised when a new day has its quests. Listeners reset everything that is saved per day.</summary>
    public static event Action? OnResetDataDailyQuestEvent;

    /// <summary>Raised after that, when everything is reset, so that screens can update.</summary>
    public static event Action? OnResetDataDailyEvent;

    /// <summary>For a screen that lets points fly from a position to the day's total. The game itself never raises it.</summary>
    public static GameEvent<Vector3, int> OnClaimDailyQuestEvent { get; } = new();

    /// <summary>Raised when a claim has added to the day's points.</summary>
    [UnusedByGame]
    public static event Action? OnChangeCurrentDailyPointEvent;

    public IReadOnlyList<DailyQuest> DailyQuests => _dailyQuests;

    /// <summary>Whether a quest has made progress that may not be in the save yet.</summary>
    internal bool HasNews { get; set; }

    /// <summary>The time until the day ends.</summary>
    public TimeSpan TimeResetRemainning => GetNextResetTime() - TimerUtility.GetNow();

    static IReadOnlyList<DailyQuestBonusRewardRecord> DailyBonuses => ConfigController.ConfigDailyQuestBonusReward.Records;

    /// <summary>Called after a save was loaded. All listeners for a new day must be registered before.</summary>
    public void Load()
    {
        ServiceSession.Of<QuestRoom.QuestUnloader>();
        if (!TryResetDailyQuest()) SetupDailyQuestData();
        LoadAchievements();
        _watch?.Dispose();
        _watch = Observable.EveryUpdate().Subscribe(_ =>
        {
            // Not during a battle, because losing it would restore the old day.
            if (DataAPIController.IsSaveData && !DataAPIController.IsUsingTemporaryData) TryResetDailyQuest();
        });
    }

    /// <summary>Begins a single new day, however long the player was away. It ends at the next midnight.</summary>
    public bool TryResetDailyQuest()
    {
        if (GetNextResetTime() >= TimerUtility.GetNow()) return false;
        BeginDay();
        return true;
    }

    public void SetupDailyQuestData()
    {
        DropDailyQuests();
        foreach (var data in GetQuestDatas())
        {
            DailyQuest quest = new();
            quest.OnQuestStatusChanged += SaveDailyQuestData;
            _dailyQuests.Add(quest);
            quest.Init("", data);
        }
    }

    [UnusedByGame]
    public DailyQuest? GetDailyQuestByIndex(int index) => _dailyQuests.ElementAtOrDefault(index);

    public DailyQuest? GetDailyQuestById(int id) => _dailyQuests.Find(quest => quest.Data.id == id);

    public List<QuestData> GetQuestDatas() => DataAPIController.GetData<List<QuestData>>(DataPath.DAILY_QUEST_DATA);

    [UnusedByGame]
    public void SetQuestDatas(List<QuestData> quests) => DataAPIController.SetData(quests, DataPath.DAILY_QUEST_DATA);

    [UnusedByGame]
    public QuestData? GetQuestData(int id) => GetQuestDatas().Find(quest => quest.id == id);

    public DateTime GetNextResetTime() => DataAPIController.DailyQuestNexResetTime;

    public int CurrentDailyPoint() => DataAPIController.GetData<int>(DataPath.DAILY_QUEST_CURRENT_POINT);

    public bool HasDailyQuestClaimed(int id) => DataAPIController.GetData<bool>(DataPath.DAILY_QUEST_TASK_REWARD_CLAIM, id);

    public bool HasClaimedDailyQuestBonus(int id) => DataAPIController.GetData<bool>(DataPath.DAILY_QUEST_BONUS_REWARD_CLAIM, id);

    public bool HasAnyDailyQuestClaimable() => _dailyQuests.Exists(IsClaimable);

    public bool HasAnyDailyBonusRewardClaimable() =>
        DailyBonuses.FirstOrDefault(bonus => !HasClaimedDailyQuestBonus(bonus.id)) is { } next && CurrentDailyPoint() >= next.pointRequest;

    /// <summary>Returns the new points of the day and of the week; two zeros if there is nothing to claim.</summary>
    public (int Daily, int Weekly) ClaimDailyQuestReward(int questId)
    {
        if (HasDailyQuestClaimed(questId) || GetDailyQuestById(questId) is not { pointReward: > 0 } quest) return default;
        MarkClaimed(quest);
        AddNonDC(TaskType.CompleteDailyQuest, 1);
        return Pay([quest]);
    }

    /// <summary>Claims every completed quest.</summary>
    public (bool IsClaimed, int Daily, int Weekly) ClaimAllDailyQuestReward()
    {
        var claimable = _dailyQuests.FindAll(IsClaimable);
        foreach (var quest in claimable) MarkClaimed(quest);
        AddNonDC(TaskType.CompleteDailyQuest, claimable.Count);
        if (claimable.Count == 0) return default;
        var (daily, weekly) = Pay(claimable);
        return (true, daily, weekly);
    }

    /// <summary>The caller must check that the points reach it.</summary>
    public void ClaimDailyQuestBonusReward(int dailyQuestBonusId, Action<bool>? isSuccessCallback = null)
    {
        bool isOpen = !HasClaimedDailyQuestBonus(dailyQuestBonusId);
        if (isOpen)
        {
            DataAPIController.SetData(true, DataPath.DAILY_QUEST_BONUS_REWARD_CLAIM, dailyQuestBonusId);
            RewardGiver.Give(GetDailyQuestReward(dailyQuestBonusId));
        }
        isSuccessCallback?.Invoke(isOpen);
    }

    /// <summary>Claims every bonus that the day's points have reached.</summary>
    public bool TryClaimAllDailyQuestBonusReward()
    {
        int points = CurrentDailyPoint();
        var reached = DailyBonuses.TakeWhile(bonus => bonus.pointRequest <= points).Where(bonus => !HasClaimedDailyQuestBonus(bonus.id)).ToList();
        foreach (var bonus in reached) DataAPIController.SetData(true, DataPath.DAILY_QUEST_BONUS_REWARD_CLAIM, bonus.id);
        RewardGiver.Give([.. reached.SelectMany(bonus => bonus.rewardItems)]);
        return reached.Count > 0;
    }

    public List<Item> GetDailyQuestReward(int dailyQuestBonusId) =>
        ConfigController.ConfigDailyQuestBonusReward.GetRecordByKeySearch(dailyQuestBonusId)?.rewardItems ?? [];

    /// <summary>Claimable quests first, claimed ones last.</summary>
    public void SortDailyQuest() => _dailyQuests = Sort(_dailyQuests, IsClaimable);

    /// <summary>Writes the progress of quests to the save, which otherwise happens only at their beginning and end.</summary>
    public void ManuallySave()
    {
        if (!HasNews) return;
        HasNews = false;
        HeroQuestController.instance.Save();
        Store(_dailyQuests, DataPath.DAILY_QUEST_DATA);
        Store(_achievementQuests, DataPath.ACHIEVEMENT_QUESTS);
    }

    /// <summary>Called when the save is closed, to remove its quests.</summary>
    internal void Unload()
    {
        _watch?.Dispose();
        DropDailyQuests();
        DropAchievements();
        _listDirtyQuest.Clear();
        HasNews = false;
    }

    static List<TQuest> Sort<TQuest>(IEnumerable<TQuest> quests, Func<TQuest, bool> isClaimable) where TQuest : Quest =>
        [.. quests.OrderByDescending(isClaimable).ThenBy(quest => isClaimable(quest) ? default : quest.QuestStatus).ThenBy(quest => quest.Data.id)];

    static (int Daily, int Weekly) Pay(List<DailyQuest> quests)
    {
        var points = DataAPIController.AddDailyPointClaim(quests.Sum(quest => quest.pointReward));
        List<Item> rewards = [.. quests.SelectMany(quest => quest.Config.rewardItems)];
        if (rewards.Count > 0) RewardGiver.Give(rewards);
        else AudioController.SPlayAudioCue(AudioController.instance.ClaimRewardAudioCue);
        OnChangeCurrentDailyPointEvent?.Invoke();
        return points;
    }

    static void MarkClaimed(DailyQuest quest) => DataAPIController.SetData(true, DataPath.DAILY_QUEST_TASK_REWARD_CLAIM, quest.Data.id);

    /// <summary>Replaces the saved records that have the same ids as the quests.</summary>
    static void Store(IReadOnlyList<Quest> quests, string path)
    {
        if (quests.Count == 0) return;
        var saved = DataAPIController.GetData<List<QuestData>>(path);
        foreach (var quest in quests)
        {
            int place = saved.FindIndex(data => data.id == quest.Data.id);
            if (place >= 0) saved[place] = quest.Data.Clone();
        }
        DataAPIController.SetData(saved, path);
    }

    bool IsClaimable(DailyQuest quest) => quest.IsCompleted() && !HasDailyQuestClaimed(quest.Data.id);

    void DropDailyQuests()
    {
        foreach (var quest in _dailyQuests) quest.Dispose();
        _dailyQuests = [];
    }

    void BeginDay()
    {
        DataAPIController.CreateNewDailyQuestData();
        foreach (string reminder in Reminders) Preferences.SetInt(reminder, 0);
        DataNotiTrigger.TriggerEventData(NotiType.DailyRemindBonusCi, true);
        DataNotiTrigger.TriggerEventData(NotiType.DailyRemindTempEnhance, true);
        SetupDailyQuestData();
        DataEndlessModeAPI.RefreshGodBonusEndless();
        OnResetDataDailyQuestEvent?.Invoke();
        TriggerNonDC(TaskType.DailyLogin);
        OnResetDataDailyEvent?.Invoke();
    }

    void SaveDailyQuestData(QuestStatus before, Quest quest)
    {
        if (FeatureUnlockAPI.IS_UNLOCK_DAILY_QUEST) Announce(quest);
        Store([quest], DataPath.DAILY_QUEST_DATA);
    }

    static void Announce(Quest quest)
    {
        if (quest.QuestStatus is QuestStatus.Completed or QuestStatus.Cancelled) QuestNotices.Push(quest);
    }
}
