using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Quests;

/// <summary>Achievements: chains of quests of which the player sees the first unclaimed one.</summary>
public sealed partial class QuestnAchievementController
{
    readonly List<AchievementQuest> _achievementQuests = [];
    List<AchievementQuest> _currentChallengeQuests = [];

    /// <summary>Raised when the record of an achievement's quest was saved with a new status.</summary>
    [UnusedByGame]
    public event Action<QuestData>? AchivementCompleteEvent;

    public event Action? OnChangeCurrentAchievementPointEvent;

    /// <summary>Raised when an achievement was claimed, with the position of its button and the points.</summary>
    public static event Action<Vector3, int>? OnClaimAchievemntEvent;

    public IReadOnlyList<AchievementQuest> AchievementQuests => _achievementQuests;

    /// <summary>The visible quest of each chain that is not hidden.</summary>
    public IReadOnlyList<AchievementQuest> CurrentChallengeQuests => _currentChallengeQuests;

    /// <summary>Always empty, because hidden chains count but are not listed.</summary>
    public IReadOnlyList<AchievementQuest> CurrentHiddenQuests { get; } = [];

    public AchievementQuest? GetAchievementQuest(int id) => _achievementQuests.Find(quest => quest.Data.id == id);

    [UnusedByGame]
    public AchievementQuest? GetCurrentChanllengAchievementByIndex(int index) => _currentChallengeQuests.ElementAtOrDefault(index);

    [UnusedByGame]
    public AchievementQuest? GetCurrentHiddenAchievementByIndex(int index) => CurrentHiddenQuests.ElementAtOrDefault(index);

    public List<QuestData> GetAchievementQuestDatas() => DataAPIController.GetData<List<QuestData>>(DataPath.ACHIEVEMENT_QUESTS);

    [UnusedByGame]
    public void SetAchievementQuestDatas(List<QuestData> quests) => DataAPIController.SetData(quests, DataPath.ACHIEVEMENT_QUESTS);

    public int CurrentAchievementPoint() => DataAPIController.GetData<int>(DataPath.ACHIEVEMENT_CURRENT_POINT);

    public bool HasAchievementQuestClaimed(int id) => DataAPIController.GetData<bool>(DataPath.ACHIEVEMENT_QUESTS_REWARDED, id);

    public bool HasClaimedAchievementQuestBonus(int id) => DataAPIController.GetData<bool>(DataPath.ACHIEVEMENT_QUESTS_BONUS_REWARDED, id);

    public bool HasAnyAchievementClaimable() => _currentChallengeQuests.Exists(IsClaimable);

    public bool HasAnyAchievementBonusClaimable() => ConfigController.ConfigAchievementBonusReward.Records
        .Any(bonus => bonus.pointRequest <= CurrentAchievementPoint() && !HasClaimedAchievementQuestBonus(bonus.id));

    /// <summary>Determines the visible quest of each chain. If all are claimed, it is the last one.</summary>
    public void UpdateCurrentAchievementQuest()
    {
        _currentChallengeQuests = [];
        foreach (var chain in ConfigController.ConfigAchievement.Records)
        {
            if (chain.type == AchivementType.Hidden || chain.achivementQuestsId.Count == 0) continue;
            int place = chain.achivementQuestsId.FindIndex(id => !HasAchievementQuestClaimed(id));
            int current = place < 0 ? chain.achivementQuestsId[^1] : chain.achivementQuestsId[place];
            if (GetAchievementQuest(current) is { } quest) _currentChallengeQuests.Add(quest);
            else Log.Error($"config achievement id not found {current}");
        }
    }

    /// <summary>Claims a quest's reward and continues the chain with the next quest.</summary>
    /// <param name="claimBtnPosition">The start position for the animation of the points.</param>
    public void ClaimAchievementQuestReward(int questId, Vector3 claimBtnPosition, Action<bool>? isSuccessCallback = null)
    {
        if (HasAchievementQuestClaimed(questId) || ConfigController.ConfigAchievementQuest.GetRecordByKeySearch(questId) is not { } row)
        {
            isSuccessCallback?.Invoke(false);
            return;
        }
        DataAPIController.SetData(true, DataPath.ACHIEVEMENT_QUESTS_REWARDED, questId);
        DataAPIController.AddAchievementPointClaim(row.pointReward);
        RewardGiver.GiveSilently(row.rewardItems);
        isSuccessCallback?.Invoke(true);
        UpdateCurrentAchievementQuest();
        OnChangeCurrentAchievementPointEvent?.Invoke();
        OnClaimAchievemntEvent?.Invoke(claimBtnPosition, row.pointReward);
    }

    /// <summary>The caller must check that the points reach it.</summary>
    public void ClaimAchievementBonusReward(int achievementBonusId, Action<bool>? isSuccessCallback = null)
    {
        bool isOpen = !HasClaimedAchievementQuestBonus(achievementBonusId);
        if (isOpen)
        {
            DataAPIController.SetData(true, DataPath.ACHIEVEMENT_QUESTS_BONUS_REWARDED, achievementBonusId);
            RewardGiver.Give(GetAchievementReward(achievementBonusId));
        }
        isSuccessCallback?.Invoke(isOpen);
    }

    public List<Item> GetAchievementReward(int achievementBonusId) =>
        ConfigController.ConfigAchievementBonusReward.GetRecordByKeySearch(achievementBonusId)?.rewardItems ?? [];

    /// <summary>Claimable quests first, claimed ones last.</summary>
    public void SortAchievement() => _currentChallengeQuests = Sort(_currentChallengeQuests, IsClaimable);

    /// <summary>Called when a run begins with the hero, or changes to it.</summary>
    public void PlayCharacter(int idCharacter)
    {
        if (DataAPIController.GetData<PlayerHeroData?>(DataPath.UNLOCKED_CHARACTERS, idCharacter) is not { } played) return;
        played.playTime++;
        DataAPIController.SetData(played, DataPath.UNLOCKED_CHARACTERS, idCharacter);
        DataAPIController.SetData(idCharacter, DataPath.LAST_PLAYED_HERO);
        if (ConfigController.ConfigCharacter.PlayableCharacter().TrueForAll(id => Owned(id) is { playTime: > 0 }))
            Register(KeyEvent.EveryHeroPlayed, 1);
    }

    /// <summary>Called when a hero was enhanced.</summary>
    public void CheckAllHeroMaxEnhance()
    {
        var heroes = ConfigController.ConfigCharacter.Records.Where(hero => ConfigCharacter.IsNotNPC(hero.id));
        if (heroes.All(hero => Owned(hero.id)?.level >= GameConfig.instance.GetMaxEnhanceLevel((int)hero.tier)))
            Register(KeyEvent.EveryHeroEnhanced, 1);
    }

    static PlayerHeroData? Owned(int id) => DataAPIController.GetRefData<PlayerHeroData?>(DataPath.UNLOCKED_CHARACTERS, id);

    /// <summary>Reports points that were not claimed on the screen.</summary>
    internal static void RaiseClaimAchievement(int points) => OnClaimAchievemntEvent?.Invoke(default, points);

    bool IsClaimable(AchievementQuest quest) => quest.IsCompleted() && !HasAchievementQuestClaimed(quest.Data.id);

    void DropAchievements()
    {
        foreach (var quest in _achievementQuests) quest.Dispose();
        _achievementQuests.Clear();
    }

    void LoadAchievements()
    {
        DropAchievements();
        var listed = ConfigController.ConfigAchievement.Records.SelectMany(chain => chain.achivementQuestsId).ToHashSet();
        foreach (var data in GetAchievementQuestDatas().Where(data => listed.Contains(data.id)))
        {
            AchievementQuest quest = new();
            quest.OnQuestStatusChanged += SaveAchievementQuestData;
            _achievementQuests.Add(quest);
            quest.Init("", data);
        }
        UpdateCurrentAchievementQuest();
    }

    void SaveAchievementQuestData(QuestStatus before, Quest quest)
    {
        var hidden = ConfigController.ConfigAchievement.Records.Where(chain => chain.type == AchivementType.Hidden);
        bool isHidden = hidden.Any(chain => chain.achivementQuestsId.Contains(quest.Data.id));
        if (!isHidden && FeatureUnlockAPI.IS_UNLOCK_ACHIEVEMENT) Announce(quest);
        Store([quest], DataPath.ACHIEVEMENT_QUESTS);
        AchivementCompleteEvent?.Invoke(quest.Data);
    }
}
