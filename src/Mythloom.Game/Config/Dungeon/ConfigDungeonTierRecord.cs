namespace Mythloom.Game.Config;

/// <summary>A difficulty of the dungeon.</summary>
public sealed class ConfigDungeonTierRecord
{
    /// <summary>Counted from 1.</summary>
    public int tier;
    public DungeonLayout layout;
    [Refers(typeof(ConfigDungeonMap))] public List<WeightElement> mapPool = [];
    public int monsterEnhanceLevel;

    /// <summary>By enemy tier.</summary>
    public List<ConfigDungeonMonster> monsterConfigs = [];

    /// <summary>How many curses come from the tier, and how many from the map.</summary>
    public int generalCurseQuantity;
    public int mapCurseQuantity;
    [Refers(typeof(ConfigMapPassive))] public List<WeightElement> curseIdPool = [];
    public List<StageEventPool> stageEventPool = [];
    public List<InsertedStageEventData> insertedStageEvents = [];
    public List<FixEventData> fixedStageEvents = [];
    public int attemptQuantity;
    public int bannedClassQuantity;
    public List<Item> winRewardItems = [];
    public List<Item> firstClearRewardItems = [];

    /// <summary>By enemy tier.</summary>
    public List<ListCollect<Item>> monsterEventRewardItems = [];

    /// <summary>By hero tier. It can be above the highest level of that tier, whose heroes are too weak then.</summary>
    public int[] recommendedEnhance = [];

    public ConfigDungeonMonster GetMonsterConfig(EnemyTier enemyTier) => monsterConfigs[(int)enemyTier - 1];

    public List<Item> GetMonsterEventRewardItems(EnemyTier enemyTier) => monsterEventRewardItems[(int)enemyTier - 1].data;
}
