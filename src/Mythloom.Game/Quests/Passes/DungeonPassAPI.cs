using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Quests;

/// <summary>The pass of the dungeons: its quests give points, and every week its rewards can be earned again.</summary>
public static partial class DungeonPassAPI
{
    public const int PASS_VERSION = 1;

    const string QuestDatasPath = DataPath.DUNGEON_PASS_QUEST_DATA + "/" + nameof(EventGodQuestStackData.questDatas);

    static readonly List<DungeonPassQuest> _questsList = [];

    public static PassTrack Track => KeyedTrack;

    static KeyedPassTrack KeyedTrack => new(DataPath.DUNGEON_PASS_REWARD_DATA, ConfigController.ConfigDungeonPassReward,
        static () => DataAPIController.GetData<int>(DataPath.CURRENT_LEVEL_DUNGEON_PASS_REWARD_DATA));

    static IEnumerable<QuestData> SavedQuests => DataAPIController.GetData<QuestData?[]>(QuestDatasPath).OfType<QuestData>();

    public static DungeonPassData CreateNewPassData() => new() { version = PASS_VERSION, rewardsData = CreateNewRewardData(), questsData = CreateQuests() };

    public static DungeonPassData.RewardData CreateNewRewardData() => new() { nextResetTime = InAWeek };

    public static void Initialize()
    {
        Dispose();
        CheckFinishPass();
        TimerUtility.ON_RESUME.Add(OnGameResume);
        QuestnAchievementController.OnResetDataDailyQuestEvent += SetupNewDay;
        DataAPIController.OnTempDataSettled += OnBattleSettled;
        InitQuest();
    }

    public static void Dispose()
    {
        TimerUtility.ON_RESUME.Remove(OnGameResume);
        TimerUtility.UnAssignTracking(CountdownKey);
        QuestnAchievementController.OnResetDataDailyQuestEvent -= SetupNewDay;
        DataAPIController.OnTempDataSettled -= OnBattleSettled;
        DropQuests();
    }

    public static void AddPoint(int point) => DataAPIController.ChangeAmountIntData(point, DataPath.CURRENT_LEVEL_DUNGEON_PASS_REWARD_DATA, true);

    /// <summary>The caller must check that the points reach the row.</summary>
    [UnusedByGame]
    public static bool TryClaimReward(int index, bool isPremium) => Track.TryClaimAtAnyLevel(index, isPremium);

    /// <summary>Also returns the index of the first row that is not reached; -1 if there was nothing to claim.</summary>
    public static (bool IsClaimed, int Next) TryClaimAllReward() => Track.TryClaimAll(RaiseFinished) ? (true, Track.ReachedRows) : (false, -1);

    [UnusedByGame]
    public static bool IsRewardClaim(bool isPremium, int id) => KeyedTrack.IsIdClaimed(id, isPremium);

    /// <summary>Whether there is anything to claim.</summary>
    public static bool IsClaimALlReward() => Track.HasClaimable;

    /// <summary>The first row that still has a reward, reached or not; 0 if there is none, or while the dungeons are locked.</summary>
    [UnusedByGame]
    public static int GetLastRewardIndex() => FeatureUnlockAPI.IS_UNLOCK_DUNGEON
        ? Enumerable.Range(0, Track.Rows.Count).FirstOrDefault(index => !Track.IsClaimed(index, false) || !Track.IsClaimed(index, true))
        : 0;

    /// <summary>Whether a quest that pays once a day has already paid today.</summary>
    public static bool IsDoneToday(int questId) => SavedQuests.Any(quest => quest.id == questId && quest.status == QuestStatus.Completed);

    /// <summary>Reopens the quests that pay once a day.</summary>
    public static void SetupNewDay()
    {
        foreach (var quest in SavedQuests.Where(quest => quest.status == QuestStatus.Completed)) SaveStatus(quest.index, QuestStatus.Active);
        InitQuest();
        // The countdown does not notice if the clock is set forward.
        CheckFinishPass();
    }

    /// <summary>Creates the pass, or replaces an older version. The quests are updated to their table; points and claims are kept.</summary>
    internal static void CheckDungeonPassData(PlayerData data)
    {
        if (data.dungeonPassData.version != PASS_VERSION) data.dungeonPassData = CreateNewPassData();
        var (saved, quests) = (data.dungeonPassData.questsData.questDatas, CreateQuests());
        foreach (var quest in quests.questDatas.OfType<QuestData>())
            if (Array.Find(saved, before => before?.id == quest.id) is { } before) quest.status = before.status;
        data.dungeonPassData.questsData = quests;
    }

    static EventGodQuestStackData CreateQuests() =>
        new([.. ConfigController.ConfigDungeonPassQuest.Records.Select(CreateNewQuestData)], EventGodQuestStackData.State.UNLOCKED);

    static QuestData CreateNewQuestData(ConfigCampaignQuestRecord quest, int index) => new(quest.id, index, QuestStatus.InActive, [new(quest.taskID, 0)]);

    static void InitQuest()
    {
        DropQuests();
        foreach (var data in SavedQuests)
        {
            if (data.status is QuestStatus.Completed or QuestStatus.Cancelled || !ConfigController.ConfigDungeonPassQuest.HasRecord(data.id)) continue;
            DungeonPassQuest quest = new();
            quest.Init("", data.Clone());
            quest.OnProgressChanged = (_, _, _) => OnProgressChange(quest);
            _questsList.Add(quest);
        }
    }

    static void DropQuests()
    {
        foreach (var quest in _questsList) quest.Dispose();
        _questsList.Clear();
    }

    static void OnProgressChange(DungeonPassQuest quest)
    {
        // Rolling back the task would count as progress and pay points. The save rolls back the points itself.
        QuestnAchievementController.instance.RemoveDirtyQuest(quest);
        AddPoint(quest.config.pointReward);
        if (!quest.config.isRequiredWin) return;
        SaveStatus(quest.Data.index, QuestStatus.Completed);
        quest.Dispose();
        _questsList.Remove(quest);
    }

    static void SaveStatus(int index, QuestStatus status)
    {
        var saved = DataAPIController.GetDataArray<QuestData>(QuestDatasPath, index);
        saved.status = status;
        DataAPIController.SetDataArray(saved, QuestDatasPath, index);
    }

    /// <summary>Reopens quests whose daily points were paid in a lost battle.</summary>
    static void OnBattleSettled(bool isKept)
    {
        if (!isKept) InitQuest();
    }
}
