using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using R3;

namespace Mythloom.Game.Quests;

/// <summary>The quests of the day, what they and their points bring, and the turn of the day at midnight UTC.</summary>
public sealed partial class QuestnAchievementController
{
    /// <summary>Set to 0 by each new day: the player was not yet reminded.</summary>
    static readonly string[] Reminders = ["FIRST_TIME_REMIND_BONUS", "FIRST_TIME_REMIND_TEMP_ENHANCE"];

    List<DailyQuest> _dailyQuests = [];
    DateTime _nextResetTime;
    IDisposable? _watch;

    /// <summary>A new day has its quests. Whatever is saved by the day begins anew now.</summary>
    public static event Action? OnResetDataDailyQuestEvent;

    /// <summary>The second round of a new day: all saved things have begun anew, screens show them.</summary>
    public static event Action? OnResetDataDailyEvent;

    /// <summary>For a screen that wants points to fly from a place to the day's total. The game itself never raises it.</summary>
    public static GameEvent<Vector3, int> OnClaimDailyQuestEvent { get; } = new();

    /// <summary>A claim has added to the day's points.</summary>
    public static event Action? OnChangeCurrentDailyPointEvent;

    public IReadOnlyList<DailyQuest> DailyQuests => _dailyQuests;

    /// <summary>A quest has made progress that the save may not know of yet.</summary>
    internal bool HasNews { get; set; }

    /// <summary>Until the day ends.</summary>
    public TimeSpan TimeResetRemainning => _nextResetTime - TimerUtility.GetNow();

    static IReadOnlyList<DailyQuestBonusRewardRecord> DailyBonuses => ConfigController.ConfigDailyQuestBonusReward.Records;

    /// <summary>A save was loaded. Everybody who wants to hear of a new day must listen already.</summary>
    public void Load()
    {
        ServiceSession.Of<QuestRoom.Farewell>();
        _nextResetTime = GetNextResetTime();
        if (!TryResetDailyQuest()) SetupDailyQuestData();
        LoadAchievements();
        _watch?.Dispose();
        _watch = Observable.EveryUpdate().Subscribe(_ =>
        {
            // A battle has to end first, or losing it would bring the old day back.
            if (DataAPIController.IsSaveData && !DataAPIController.IsUsingTemporaryData) TryResetDailyQuest();
        });
    }

    /// <summary>However long the player was away, one new day begins, and it ends at the coming midnight.</summary>
    public bool TryResetDailyQuest()
    {
        if (_nextResetTime >= TimerUtility.GetNow()) return false;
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

    public DailyQuest? GetDailyQuestByIndex(int index) => _dailyQuests.ElementAtOrDefault(index);

    public DailyQuest? GetDailyQuestById(int id) => _dailyQuests.Find(quest => quest.Data.id == id);

    public List<QuestData> GetQuestDatas() => DataAPIController.GetData<List<QuestData>>(DataPath.DAILY_QUEST_DATA);

    public void SetQuestDatas(List<QuestData> quests) => DataAPIController.SetData(quests, DataPath.DAILY_QUEST_DATA);

    public QuestData? GetQuestData(int id) => GetQuestDatas().Find(quest => quest.id == id);

    public DateTime GetNextResetTime() => DataAPIController.DailyQuestNexResetTime;

    public int CurrentDailyPoint() => DataAPIController.GetData<int>(DataPath.DAILY_QUEST_CURRENT_POINT);

    public bool HasDailyQuestClaimed(int id) => DataAPIController.GetData<bool>(DataPath.DAILY_QUEST_TASK_REWARD_CLAIM, id);

    public bool HasClaimedDailyQuestBonus(int id) => DataAPIController.GetData<bool>(DataPath.DAILY_QUEST_BONUS_REWARD_CLAIM, id);

    public bool HasAnyDailyQuestClaimable() => _dailyQuests.Exists(IsClaimable);

    public bool HasAnyDailyBonusRewardClaimable() =>
        DailyBonuses.FirstOrDefault(bonus => !HasClaimedDailyQuestBonus(bonus.id)) is { } next && CurrentDailyPoint() >= next.pointRequest;

    /// <summary>Returns the new points of the day and of the week; two zeros when there is nothing to claim.</summary>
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

    /// <summary>Whether the points reach it is for the caller to know.</summary>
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

    /// <summary>Claims every bonus that the day's points reach.</summary>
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

    /// <summary>What can be claimed stands first, what was claimed last.</summary>
    public void SortDailyQuest() => _dailyQuests = Sort(_dailyQuests, IsClaimable);

    /// <summary>Brings into the save what the quests keep to themselves between their beginning and their end.</summary>
    public void ManuallySave()
    {
        if (!HasNews) return;
        HasNews = false;
        HeroQuestController.instance.Save();
        Store(_dailyQuests, DataPath.DAILY_QUEST_DATA);
        Store(_achievementQuests, DataPath.ACHIEVEMENT_QUESTS);
    }

    /// <summary>The save is gone, and its quests with it.</summary>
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

    /// <summary>Puts the records of quests in the place of the saved ones with the same ids.</summary>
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
        _nextResetTime = GetNextResetTime();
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
