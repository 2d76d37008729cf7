using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>
/// The list of all available heroes, beginning with those that can be unlocked or enhanced now. It works without any screen, and is rebuilt when it is read
/// after a change.
/// </summary>
public static class HeroCollection
{
    const string Timer = "hero_collection";

    /// <summary>Seconds without changes after which the badges are updated.</summary>
    const double Pause = 2;

    /// <summary>The order of the heroes that can neither be unlocked nor enhanced.</summary>
    public static HeroSorting.SortType sortType { get; set; }

    /// <summary>The current list.</summary>
    public static List<HeroCollectionData> datas
    {
        get
        {
            ForceUpdateData();
            return Now.Heroes;
        }
    }

    /// <summary>The heroes that "enhance all" would unlock or enhance.</summary>
    public static HashSet<int> enhanceSets => [.. datas.Where(CanGrow).Select(hero => hero.record.id)];

    public static bool isEnhance => datas.Exists(CanGrow);

    static Roster Now => ServiceSession.Of<Roster>();

    /// <summary>Marks the list as outdated after a change of heroes or shards. The badges on the buttons are updated once no more changes follow.</summary>
    public static void SetDirty()
    {
        Now.IsDirty = true;
        TimerUtility.AssignTracking(Timer, new(Pause, ForceUpdateData));
    }

    /// <summary>Rebuilds the list if anything changed.</summary>
    public static void ForceUpdateData()
    {
        if (!Now.IsDirty) return;
        TimerUtility.UnAssignTracking(Timer);
        Now.IsDirty = false;
        SetupData();
    }

    /// <summary>Null for a character that is not available.</summary>
    public static HeroCollectionData? QueryDataHero(int idCharacter) => datas.Find(hero => hero.record.id == idCharacter);

    [UnusedByGame]
    public static void SetHavingRewardToClaim(int idCharacter, bool isHavingNoti)
    {
        if (QueryDataHero(idCharacter) is { } hero) hero.isHavingRewardToClaim = isHavingNoti;
    }

    static void SetupData()
    {
        var owned = DataAPIController.GetData<Dictionary<string, PlayerHeroData>>(DataPath.UNLOCKED_CHARACTERS);
        var shards = DataAPIController.GetData<Dictionary<string, int>>(DataPath.SHARD_DATA);
        var pool = ConfigController.ConfigCharacter.Records.FindAll(row => ConfigCharacter.IsNotNPC(row.id));
        var all = HeroSorting.Sort(pool, owned, sortType).ConvertAll(row => Describe(row, owned.GetValueOrDefault(StringUtility.ToKey(row.id)), shards));

        var unlockable = all.Where(hero => hero.isUnlockable).OrderBy(hero => ConfigController.ConfigCharacter.Records.IndexOf(hero.record)).ToList();
        var enhanceable = all.Where(hero => hero.isUnlocked && CanGrow(hero))
            .OrderByDescending(hero => hero.isHavingRewardToClaim).ThenByDescending(hero => hero.record.tier)
            .ThenByDescending(hero => hero.isFavorite).ThenByDescending(hero => hero.level).ThenBy(hero => hero.record.id).ToList();
        Now.Heroes = [.. unlockable, .. enhanceable, .. all.Where(hero => !CanGrow(hero))];
        for (int i = 0; i < Now.Heroes.Count; i++) (Now.Heroes[i].previousNode, Now.Heroes[i].nextNode) = (i - 1, i + 1 < Now.Heroes.Count ? i + 1 : -1);

        DataNotiTrigger.TriggerEventData(NotiType.IsUnlockable, unlockable.Count > 0);
        DataNotiTrigger.TriggerEventData(NotiType.Enhanceable, enhanceable.Count > 0);
        DataNotiTrigger.TriggerEventData(NotiType.HeroQuestAvailable, null);
    }

    static HeroCollectionData Describe(ConfigCharacterRecord row, PlayerHeroData? hero, Dictionary<string, int> shards)
    {
        int shard = shards.GetValueOrDefault(StringUtility.ToKey(row.id));
        return new()
        {
            record = row,
            level = hero?.level ?? 0,
            shard = shard,
            isUnlockable = hero is null && shard >= GameConfig.instance.ShardToUnlockCharacter,
            isUnlocked = hero is not null,
            isHavingRewardToClaim = CheckNotiHeroQuest(row),
            highestStage = hero?.highestStage ?? 0,
            isFavorite = hero?.isFavorite ?? false,
        };
    }

    static bool CheckNotiHeroQuest(ConfigCharacterRecord row)
    {
        if (HeroQuestController.instance.GetHeroStack(row.id) is not { } stack) return false;
        int points = stack.GetTotalPoint(false);
        return row.listReward.Index().Any(reward => points >= reward.Item.requiredPoint && !stack.RewardCompleted.GetSafe(reward.Index, false));
    }

    static bool CanGrow(HeroCollectionData hero) =>
        hero.isUnlockable || hero.isUnlocked && hero.level < GameConfig.instance.GetMaxEnhanceLevel((int)hero.record.tier)
        && hero.shard >= GameConfig.instance.GetShardRequiredToEnhance(hero.level);

    sealed class Roster : ISessionMemory
    {
        public List<HeroCollectionData> Heroes { get; set; } = [];

        public bool IsDirty { get; set; } = true;

        public void OnBattleUndone() => SetDirty();
    }
}
