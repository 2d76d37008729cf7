using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>
/// The classes that heroes learn. A class has a root of three digits; its level L has the number root x 10 + L. Each class gives the account some cards once.
/// </summary>
public static partial class DataInventoryAPI
{
    const int ShopOffers = 8, SecondLevel = 2;

    /// <summary>Classes whose cards may not have been claimed yet.</summary>
    public static List<int> ClassRewardClaimable => ServiceSession.Of<WaitingRewards>().Classes;

    public static void UnlockClass(int id, int heroID) => UnlockClass(id, OwnedHeroes.Copy(heroID));

    public static void UnlockClass(int id, PlayerHeroData dataHero)
    {
        if (dataHero.listUnlockedClasses.Contains(id)) return;
        AddClassReward(id);
        dataHero.listUnlockedClasses.Add(id);
        dataHero.currentClassLevelID[StringUtility.ToKey(id)] = id;
        OwnedHeroes.Store(dataHero);
        RaiseCounter(TaskType.MaxAmountClassUnlock, dataHero.currentClassLevelID.Count);
        RaiseCounter(TaskType.ObtainClassLevel, 1, id);
        Quests.Add(TaskType.UnlockAtLeastClassWithCharacter, 1, true, dataHero.id);
        OpenChallengesOf(id);
        if (ConfigInitCardDeckRecord.LevelOf(id) == SecondLevel) OpenThirdLevels(ConfigInitCardDeckRecord.RootOf(id));
        if (HasAllClasses(dataHero)) Quests.Trigger(TaskType.CharacterUnlockAllClass, true);
    }

    public static void UnlockClasses(List<int> listID, int heroId)
    {
        var hero = OwnedHeroes.Copy(heroId);
        foreach (int id in listID)
            if (id >= 0) UnlockClass(id, hero);
    }

    /// <summary>Called after a hero's class has reached a new level.</summary>
    public static void OnUpgradeClass(int idUnlocked)
    {
        var row = ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(idUnlocked)!;
        RaiseCounter(TaskType.ObtainClassLevel, row.Level, row.RootId);
        RaiseCounter(TaskType.ObtainClassLevel, row.Level, -1);
        if (row.Level == SecondLevel) OpenThirdLevels(row.RootId);
    }

    public static void AddClassReward(int classId)
    {
        if (!ClassRewardClaimable.Contains(classId)) ClassRewardClaimable.Add(classId);
    }

    /// <summary>Does nothing before the dungeons are unlocked, because the cards are only useful there.</summary>
    public static void CheckUnlockClassRewardNotClaimed()
    {
        if (!FeatureUnlockAPI.IS_UNLOCK_DUNGEON) return;
        var claimed = DataAPIController.GetData<List<int>>(DataPath.CLASS_REWARD_CLAIMED);
        foreach (int id in Heroes.Values.SelectMany(hero => hero.listUnlockedClasses))
            if (IsRoot(id) && !claimed.Contains(id)) AddClassReward(id);
    }

    /// <summary>Gives the cards of a class, once.</summary>
    public static bool TryGetUnlockClassReward(int id, out List<CardCollectionData> cardReward)
    {
        cardReward = [];
        var claimed = DataAPIController.GetData<List<int>>(DataPath.CLASS_REWARD_CLAIMED);
        if (!FeatureUnlockAPI.IS_UNLOCK_DUNGEON || claimed.Contains(id)) return false;
        cardReward = ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(id)!.unlockedReward;
        claimed.Add(id);
        DataAPIController.SetData(claimed, DataPath.CLASS_REWARD_CLAIMED);
        AddItems(DataCustomDeckAPI.ToListItems(cardReward));
        return true;
    }

    public static void ClearClassReward() => ClassRewardClaimable.Clear();

    /// <summary>The largest number of classes that one hero has.</summary>
    public static int GetMaxClassUnlocked() => Heroes.Values.Select(hero => hero.currentClassLevelID.Count).DefaultIfEmpty().Max();

    /// <summary>The highest level of a class on any hero; -1 means all classes.</summary>
    public static int GetClassLevel(int idClass) =>
        Heroes.Values.SelectMany(hero => hero.currentClassLevelID).Where(entry => idClass == -1 || entry.Key == StringUtility.ToKey(idClass))
            .Select(entry => ConfigInitCardDeckRecord.LevelOf(entry.Value)).DefaultIfEmpty().Max();

    public static int GetClassUnlockInCharacter(int idCharacter) => OwnedHeroes.Find(idCharacter)?.currentClassLevelID.Count ?? 0;

    /// <summary>The hero's highest level of each of these roots; -1 for missing ones. Null for a hero that is not owned.</summary>
    [UnusedByGame]
    public static int[]? GetHeroHighestClassLevel(int heroId, int[] classes)
    {
        if (OwnedHeroes.Find(heroId) is not { } hero) return null;
        int[] levels = [-1, -1, -1];
        for (int i = 0; i < classes.Length; i++) levels[i] = hero.currentClassLevelID.GetValueOrDefault(StringUtility.ToKey(classes[i]), -1);
        return levels;
    }

    /// <summary>Draws new offers for the class shop.</summary>
    public static List<MysteriousClassShopData> RefreshClassShop()
    {
        var classes = ConfigController.ConfigInitCardDeck.Records.Where(row => row.featherPrice > 0).ToList();
        List<MysteriousClassShopData> offers = [];
        for (int i = 0; i < ShopOffers && classes.Count > 0; i++)
        {
            int idClass = classes[Chance.Range(0, classes.Count)].id;
            bool isFeatherNeeded = Chance.Value < GameConfig.instance.config.classShopFeatherChance;
            offers.Add(new() { idClass = idClass, stack = Chance.Range(1, 4), isFeatherNeeded = isFeatherNeeded });
        }
        DataAPIController.SetData(offers, DataPath.MYSTERIOUS_CLASS_SHOP_DATA);
        return offers;
    }

    static bool IsRoot(int idClass) => ConfigInitCardDeckRecord.IsValid(idClass) && ConfigInitCardDeckRecord.LevelOf(idClass) == 1;

    static bool HasAllClasses(PlayerHeroData hero) => hero.listUnlockedClasses.Count(IsRoot) >= ConfigInitCardDeck.BASE_CLASS_COUNT;

    /// <summary>The class of a challenge; -1 for a challenge that no longer exists.</summary>
    static int ClassOf(ChallengeData challenge) => ConfigController.ConfigChallangeMode.GetRecordByKeySearch(challenge.challengeID)?.unlockClass ?? -1;

    /// <summary>Unlocks the challenges that require one of the hero's classes. True if there were any.</summary>
    static bool OpenChallenges(Dictionary<string, ChallengeData> challenges, PlayerHeroData hero)
    {
        bool isChanged = false;
        foreach (var challenge in challenges.Values.Where(challenge => challenge.state != ChallengeModeState.Unlocked))
        {
            if (!hero.listUnlockedClasses.Contains(ClassOf(challenge))) continue;
            challenge.state = ChallengeModeState.Unlocked;
            isChanged = true;
        }
        return isChanged;
    }

    static void OpenChallengesOf(int idClass)
    {
        List<int> opened = [];
        foreach (var challenge in Challenges().Values)
        {
            if (challenge.state != ChallengeModeState.Locked || ClassOf(challenge) != idClass) continue;
            challenge.state = ChallengeModeState.Unlocked;
            opened.Add(challenge.challengeID);
        }
        if (opened.Count > 0) DataAPIController.SetRefData(DataPath.CHALLENGE_DATAS);
        foreach (int id in opened)
            QuestNotices.Push(new QuestNotiParam(Texts.General("new_challenge_unlocked", Texts.CampaignMode($"challenge_name_{id:00}"))));
    }

    /// <summary>Unlocks the third level of a challenge, which requires the second level of its class.</summary>
    static void OpenThirdLevels(int root)
    {
        bool isChanged = false;
        foreach (var challenge in Challenges().Values)
        {
            if (challenge.challengeLevelDatas is not [_, _, { state: ChallengeLevelState.RequireClassUnlock } third, ..]) continue;
            if (ClassOf(challenge) != root) continue;
            third.state = ChallengeLevelState.Unlocked;
            isChanged = true;
        }
        if (isChanged) DataAPIController.SetRefData(DataPath.CHALLENGE_DATAS);
    }

    static Dictionary<string, ChallengeData> Challenges() => DataAPIController.GetRefData<Dictionary<string, ChallengeData>?>(DataPath.CHALLENGE_DATAS) ?? [];

    sealed class WaitingRewards : ISessionMemory
    {
        public List<int> Classes { get; } = [];

        /// <summary>Those of the heroes are added again before they are shown.</summary>
        public void OnBattleUndone() => Classes.Clear();
    }
}
