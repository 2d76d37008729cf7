namespace Mythloom.Game.Config;

/// <summary>A difficulty of the endless mode: one loop of 60 stages.</summary>
public sealed class ConfigEndlessDifficultyLevelRecord
{
    /// <summary>Counted from 1.</summary>
    public int id;
    [Picture(ResourcesPath.MAP_BACKGROUND + "{0}")] public string bgName = "";
    public int idDiffGroup;
    public int levelDiffInGroup;

    /// <summary>By hero tier.</summary>
    public int[] recommendedEnhance = [];
    [Refers(typeof(ConfigMapPassive))] public List<int> bossMapCursed = [];
    public int staminaRequired;

    /// <summary>The share of the entry energy that is never returned.</summary>
    public float staminaPrepay;

    /// <summary>The further share that each stage uses up.</summary>
    public float staminaPerStage;
    public int monsterInitEnhance;

    /// <summary>The share that is kept after a lost run.</summary>
    public float goldRewardKeep;
    public float diamondRewardKeep;
    public List<LocalizeParam> blessingLocalizers = [];
    [Refers(typeof(ConfigMapPassive))] public List<int> mapCursed = [];

    /// <summary>The phases of the last boss.</summary>
    [Refers(typeof(ConfigMonsterData))] public List<int> mapBossPhases = [];
    [Refers(typeof(ConfigEndloopConsumableDropPool))] public int consumableItemDropPool;

    /// <summary>For each hero's first clear.</summary>
    public List<Item> firstClearReward = [];
    public int consumableItemDropQuantity;
    public int gachaAmount;
    public float autoModeSuccessRate;

    /// <summary>Multiplies the base Health of each phase of the last boss.</summary>
    public float bossStrength;

    /// <summary>Multiplies its other base stats.</summary>
    public float bossPower;

    /// <summary>The curse on the last boss for one region that was skipped, for two, and so on.</summary>
    [Refers(typeof(ConfigMapPassive))] public List<int> skippedRegionCurse = [];
}
