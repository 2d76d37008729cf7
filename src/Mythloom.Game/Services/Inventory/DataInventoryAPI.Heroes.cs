using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The heroes of the account and how they grow.</summary>
public static partial class DataInventoryAPI
{
    /// <summary>A hero became the highest of a tier, or a tier got its first.</summary>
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

    /// <summary>False, and nothing changes, for a hero that is owned already.</summary>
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

    /// <summary>The record of a new hero. Challenges that wait for its class open.</summary>
    /// <param name="refChallengeData">Those of a save that is being made; else those of the save in use.</param>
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

    /// <summary>Whoever asks makes sure that the hero is not owned.</summary>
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

    /// <summary>Raises a hero by a level, if it can be.</summary>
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

    /// <summary>Spends all shards: wins the heroes that can be won, then raises all as far as they can pay. True when a hero was raised.</summary>
    public static bool EnhanceAllHero()
    {
        UnlockAllHeroEnoughShard(ConfigController.ConfigCharacter);
        bool isChanged = false;
        foreach (var hero in Heroes.Values.Select(hero => hero.Clone()).ToArray())
        {
            int shards = ShardsOf(hero.id), most = MaxLevelOf(hero.id), levels = 0, price = 0;
            for (; hero.level + levels < most; levels++)
            {
                int next = GameConfig.instance.GetShardRequiredToEnhance(hero.level + levels);
                if (next > shards - price) break;
                price += next;
            }
            if (levels == 0) continue;
            Raise(hero, levels, price);
            isChanged = true;
        }
        return isChanged;
    }

    /// <summary>Keeps in mind who is the highest of each tier.</summary>
    public static void CheckHighestLevelByTier(int id, int level, CharacterTier tier)
    {
        if (Records.Raise(tier, new(id, level))) OnMaxLevelChange?.Invoke(tier);
    }

    /// <summary>Zeros when no hero of the tier is owned.</summary>
    public static (int Id, int Level) GetHighestGodLevelByTier(CharacterTier tier)
    {
        var best = Records.Of(tier);
        return (best.id, best.level);
    }

    public static int GetHighestGodLevel() => Heroes.Values.Select(hero => hero.level).DefaultIfEmpty().Max();

    /// <summary>How many heroes are at least so high.</summary>
    public static int GetNumberOfGodLevel(int level) => Heroes.Values.Count(hero => hero.level >= level);

    internal static int MaxLevelOf(int id) => GameConfig.instance.GetMaxEnhanceLevel(TierOf(id));

    static int TierOf(int hero) => (int)(ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)?.tier ?? CharacterTier.Common);

    /// <summary>Takes the shards and raises the hero, whose record is a copy.</summary>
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

    /// <summary>Some counters keep the best that was ever reached.</summary>
    static void RaiseCounter(TaskType type, int value, params int[] data)
    {
        if (QuestUltility.GetOrCreateCacheDataCollection(type, data) < value) Quests.Set(type, value, true, data);
    }

    sealed class TierRecords
    {
        readonly Dictionary<CharacterTier, HeroInfo> _best = [];

        public HeroInfo Of(CharacterTier tier)
        {
            if (!_best.TryGetValue(tier, out var best)) _best[tier] = best = Collect(tier);
            return best;
        }

        public bool Raise(CharacterTier tier, HeroInfo hero)
        {
            if (_best.TryGetValue(tier, out var best) && best.level >= hero.level) return false;
            _best[tier] = hero;
            return true;
        }

        public void Renew(CharacterTier tier) => _best[tier] = Collect(tier);

        static HeroInfo Collect(CharacterTier tier)
        {
            HeroInfo best = default;
            foreach (var row in ConfigController.ConfigCharacter.Records)
                if (row.tier == tier && OwnedHeroes.Find(row.id)?.level is { } level && level > best.level) best = new(row.id, level);
            return best;
        }
    }
}
