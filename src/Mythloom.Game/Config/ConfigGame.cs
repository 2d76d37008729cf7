using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>Settings that belong to no other table. Lists by tier begin with common heroes.</summary>
public sealed class ConfigGame : SingleDataCreator<ConfigGame>
{
    public int expToLevelUp;

    /// <summary>Stages of a run for each level of difficulty.</summary>
    public int stageToLevelUp;

    /// <summary>Stages of a run for each enhance level of the monsters.</summary>
    public int stageToEnhance;
    public List<int> heroEnhancementLevelRequiredToUnlockClass = [];

    /// <summary>One less than the highest enhance level, by tier.</summary>
    public List<int> maxEnchanceLevel = [];

    /// <summary>The shards that a duplicate is worth, by tier.</summary>
    public List<int> heroshardConvert = [];

    /// <summary>Indexed by the level that the hero leaves.</summary>
    public List<int> shardRequiredToEnhance = [];
    public int rerollAdditionalSkillFee;
    public CurrencyRewardData skipStageFeeData = null!;
    public int shardToUnlockCharacter;

    /// <summary>How many gems one visit to a smith can set, and how many it can take out.</summary>
    public List<int> blackSmithTimeUse = [];
    public int attachGemCost;

    /// <summary>The chance that a gem breaks when it is taken out.</summary>
    public float removeGemBaseChance;

    /// <summary>Indexed by the tier's own number, so that the first entry is for no tier.</summary>
    public List<int> shardGachaBytier = [];

    /// <summary>Weights of card rewards from the main class, the other classes and the map.</summary>
    public List<float> cardRewardWeightMul = [];
    [Refers(typeof(ConfigCardModifierGem))] public List<int> gemRewardPool = [];

    /// <summary>Recommended stats of a hero, by tier.</summary>
    [JsonConverter(typeof(RecommendedStats))]
    public List<ListCollect<CharacterStatData>> recommendedStat = [];
    public int x2EndlessResultFeatherCost;
    public int quizAmount;
    public float classShopFeatherChance;
    [Refers(typeof(ConfigMonsterData))] public int corruptedFoutainMonsterID;

    /// <summary>Each claimed reward at the end of a loop raises the price of the next one by this much.</summary>
    public int endloopRewardCost;
    [Sound(ResourcesPath.BGM + "{0}")] public string idBGM = "";
    public int levelUnlockSkillTree;
    public List<int> levelUnlockEquippedSkillSlot = [];

    /// <summary>The levels that bring a skill point each.</summary>
    public List<int> skillPointLevel = [];
    public int selectMapInSecretGate;
    public List<float> resetSkillPointCost = [];
    public List<int> bookRequiredToLevelUpClass = [];
    public List<int> resetClassCost = [];
    public List<int> receivedClassAfterReset = [];
    public List<int> levelUnlockAdditionalPassive = [];
    [Refers(typeof(ConfigEventDailyQuest))] public int[] mainQuestId = [];
    public int stackWithPassive;

    /// <summary>Seconds until a spent charge of an additional passive returns.</summary>
    public int timerWithPassive;

    [UnusedByGame]
    public int LevelRequiredCount => heroEnhancementLevelRequiredToUnlockClass.Count;

    /// <summary>The total number of skill points that a hero has received up to this level.</summary>
    public int GetSkillPointByLevel(int level) => level < 1 ? 0 : skillPointLevel.TakeWhile(gain => gain <= level).Count() + 1;

    public int GetLevelUnlockClass(int tier) => ByTier(heroEnhancementLevelRequiredToUnlockClass, tier);

    public bool IsUnlockClass(int level, int tier) => level >= GetLevelUnlockClass(tier);

    public int GetMaxEnhanceLevel(int tier) => ByTier(maxEnchanceLevel, tier) + 1;

    public int GetHeroShardConvert(int tier) => ByTier(heroshardConvert, tier);

    /// <summary>The shards for the next level, or for the hero itself at the start.</summary>
    public int GetShardRequiredToEnhance(int currentLevel)
    {
        if (currentLevel < 1) return shardToUnlockCharacter;
        return currentLevel > shardRequiredToEnhance.Count ? int.MaxValue : shardRequiredToEnhance[currentLevel - 1];
    }

    /// <summary>Without the shards for the hero itself.</summary>
    public int GetShardRequiredToMaxEnhance(int currentLevelEnhance, int tier)
    {
        int current = Math.Max(currentLevelEnhance, 1);
        return shardRequiredToEnhance.Skip(current - 1).Take(GetMaxEnhanceLevel(tier) - current).Sum();
    }

    /// <summary>Tiers beyond the list use its last entry.</summary>
    static int ByTier(List<int> list, int tier) => list[Math.Min(tier, list.Count) - 1];

    /// <summary>Lists of stats, divided by "|".</summary>
    sealed class RecommendedStats : CellConverter
    {
        protected override object Read(string text, Type type, Action<string> report) =>
            text.Split('|').Select(tier => new ListCollect<CharacterStatData>(JsonConvertCharacterStatData.DeserializeStatData(tier))).ToList();
    }
}
