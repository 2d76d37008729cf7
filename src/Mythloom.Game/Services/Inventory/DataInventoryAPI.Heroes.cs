using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The account's heroes and their levels.</summary>
public static partial class DataInventoryAPI
{
    /// <summary>Raised when a hero became the highest of a tier, or when the first hero of a tier was added.</summary>
    public static event Action<CharacterTier>? OnMaxLevelChange;

    static Dictionary<string, PlayerHeroData> Heroes => OwnedHeroes.All;

    static TierRecords Records => ServiceSession.Of<TierRecords>();

    public static bool IsUnlockedCharacter(int id) => OwnedHeroes.Find(id) is not null;

    /// <summary>The level is -1 for a hero that is not owned.</summary>
    public static (bool IsReached, int Level) IsHeroReachMaxLevel(int id)
    {
        int level = OwnedHeroes.Find(id)?.level ?? -1;
        return (level >= MaxLevelOf(id), level);
    }

    /// <summary>False, without any change, if the hero is already owned.</summary>
    public static bool AddHero(int id)
    {
        if (IsUnlockedCharacter(id)) return false;
        OwnedHeroes.Store(GetNewHeroData(id, null, 1));
        HeroQuestController.instance.OnNewHeroAdded(id);
        Quests.Trigger(TaskType.UnlockCharacter, true, id);
        DataEndlessModeAPI.OnHeroSummoned(id);
        if (id == DataMysteriousMerchantAPI.MERCHANT_ID) DataMysteriousMerchantAPI.OnEnhanceMerchant(1);
        Quests.Set(TaskType.CollectCharacterAmount, Heroes.Count, true);
        return true;
    }

    public static bool RemoveHero(int id)
    {
        if (!IsUnlockedCharacter(id)) return false;
        DataAPIController.RemoveDictionaryDataByKey<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, id);
        Records.Renew((CharacterTier)TierOf(id));
        if (id == DataMysteriousMerchantAPI.MERCHANT_ID) DataMysteriousMerchantAPI.OnEnhanceMerchant(0);
        Quests.Set(TaskType.CollectCharacterAmount, Heroes.Count, true);
        return true;
    }

    /// <summary>Creates the record of a new hero and unlocks the challenges that require its class.</summary>
    /// <param name="refChallengeData">The challenges of a save that is being created; by default those of the current save.</param>
    public static PlayerHeroData GetNewHeroData(int id, Dictionary<string, ChallengeData>? refChallengeData, int level)
    {
        var row = ConfigController.ConfigCharacter.GetRecordByKeySearch(id) ?? throw new ArgumentException($"There is no hero {id}.");
        PlayerHeroData hero = new() { id = id, level = level, equipedSkin = id };
        SettleSkills(hero);
        CheckHighestLevelByTier(id, level, row.tier);
        if (!ConfigCharacter.IsAllowToPlay(id)) return hero;

        int first = row.recommendClass[0];
        AddClassReward(first);
        hero.currentEquipedClass[0] = first;
        hero.listUnlockedClasses.Add(first);
        hero.currentClassLevelID[StringUtility.ToKey(first)] = first;
        RaiseCounter(TaskType.ObtainClassLevel, 1, first);
        RaiseCounter(TaskType.MaxAmountClassUnlock, hero.currentClassLevelID.Count);
        if (OpenChallenges(refChallengeData ?? Challenges(), hero) && refChallengeData is null) DataAPIController.SetRefData(DataPath.CHALLENGE_DATAS);
        return hero;
    }

    /// <summary>The caller must check that the hero is not owned yet.</summary>
    public static bool TryUnlockHero(int id)
    {
        int price = GameConfig.instance.ShardToUnlockCharacter;
        if (ShardsOf(id) < price) return false;
        SubtractShard(id, price);
        AddHero(id);
        return true;
    }

    public static void UnlockAllHeroEnoughShard(ConfigCharacter config)
    {
        foreach (var row in config.Records)
            if (ConfigCharacter.IsNotNPC(row.id) && !IsUnlockedCharacter(row.id)) TryUnlockHero(row.id);
    }

    /// <summary>Enhances a hero by one level, if possible.</summary>
    public static EnchanceHeroCode TryEnchanceHero(int id, out PlayerHeroData? heroData)
    {
        heroData = OwnedHeroes.Find(id)?.Clone();
        if (heroData is null) return EnchanceHeroCode.HAVENT_UNLOCK_YET;
        if (heroData.level >= MaxLevelOf(id)) return EnchanceHeroCode.MAX_LEVEL;
        int price = GameConfig.instance.GetShardRequiredToEnhance(heroData.level);
        if (ShardsOf(id) < price) return EnchanceHeroCode.NOT_ENOUGHT_MATERIAL;
        Raise(heroData, 1, price);
        return EnchanceHeroCode.SUCCESS;
    }

    /// <summary>Spends all shards: unlocks all possible heroes, then enhances each as far as the shards allow. True if a hero was enhanced.</summary>
    public static bool EnhanceAllHero()
    {
        UnlockAllHeroEnoughShard(ConfigController.ConfigCharacter);
        bool isChanged = false;
        foreach (var hero in Heroes.Values.Select(hero => hero.Clone()).ToArray())
        {
            var (levels, price) = LevelsInReach(hero);
            if (levels == 0) continue;
            Raise(hero, levels, price);
            isChanged = true;
        }
        return isChanged;
    }

    /// <summary>How many levels the hero's shards pay for, and their price.</summary>
    public static (int Levels, int Price) LevelsInReach(PlayerHeroData hero)
    {
        int shards = ShardsOf(hero.id), most = MaxLevelOf(hero.id), levels = 0, price = 0;
        for (; hero.level + levels < most; levels++)
        {
            int next = GameConfig.instance.GetShardRequiredToEnhance(hero.level + levels);
            if (next > shards - price) break;
            price += next;
        }
        return (levels, price);
    }

    /// <summary>Updates the record of the highest hero of each tier.</summary>
    public static void CheckHighestLevelByTier(int id, int level, CharacterTier tier)
    {
        if (Records.Raise(tier, new(id, level))) OnMaxLevelChange?.Invoke(tier);
    }

    /// <summary>Zeros if no hero of the tier is owned.</summary>
    public static (int Id, int Level) GetHighestGodLevelByTier(CharacterTier tier)
    {
        var best = Records.Of(tier);
        return (best.id, best.level);
    }

    [UnusedByGame]
    public static int GetHighestGodLevel() => Heroes.Values.Select(hero => hero.level).DefaultIfEmpty().Max();

    /// <summary>The number of heroes with at least this level.</summary>
    [UnusedByGame]
    public static int GetNumberOfGodLevel(int level) => Heroes.Values.Count(hero => hero.level >= level);

    internal static int MaxLevelOf(int id) => GameConfig.instance.GetMaxEnhanceLevel(TierOf(id));

    static int TierOf(int hero) => (int)(ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)?.tier ?? CharacterTier.Common);

    /// <summary>Takes the shards and raises the level. The record must be a copy.</summary>
    static void Raise(PlayerHeroData hero, int levels, int price)
    {
        for (int i = 1; i <= levels; i++) Quests.Trigger(TaskType.CharacterLevelAmount, true, hero.level + i);
        hero.level += levels;
        OwnedHeroes.Store(hero);
        SubtractShard(hero.id, price);
        CheckHighestLevelByTier(hero.id, hero.level, (CharacterTier)TierOf(hero.id));
        Quests.Set(TaskType.CharacterLevel, hero.level, true, hero.id);
        if (hero.level >= MaxLevelOf(hero.id)) Quests.CheckAllHeroMaxEnhance();
        if (hero.id == DataMysteriousMerchantAPI.MERCHANT_ID) DataMysteriousMerchantAPI.OnEnhanceMerchant(hero.level);
    }

    /// <summary>For counters that keep the highest value ever reached.</summary>
    static void RaiseCounter(TaskType type, int value, params int[] data)
    {
        if (QuestUltility.GetOrCreateCacheDataCollection(type, data) < value) Quests.Set(type, value, true, data);
    }

    sealed class TierRecords : ISessionMemory
    {
        readonly Dictionary<CharacterTier, HeroInfo> _best = [];

        public HeroInfo Of(CharacterTier tier)
        {
            if (!_best.TryGetValue(tier, out var best)) _best[tier] = best = CollectHighestLevelByTier(tier);
            return best;
        }

        public bool Raise(CharacterTier tier, HeroInfo hero)
        {
            if (_best.TryGetValue(tier, out var best) && best.level >= hero.level) return false;
            _best[tier] = hero;
            return true;
        }

        public void Renew(CharacterTier tier) => _best[tier] = CollectHighestLevelByTier(tier);

        public void OnBattleUndone() => _best.Clear();

        static HeroInfo CollectHighestLevelByTier(CharacterTier tier)
        {
            HeroInfo best = default;
            foreach (var row in ConfigController.ConfigCharacter.Records)
                if (row.tier == tier && OwnedHeroes.Find(row.id)?.level is { } level && level > best.level) best = new(row.id, level);
            return best;
        }
    }
}
