namespace Mythloom.Game.Config;

/// <summary>A specific battle that was designed by hand.</summary>
public sealed class ConfigFixedBattleEventRecord
{
    public int id;
    [Refers(typeof(ConfigMonsterData))] public int monsterId;
    public int monsterLevel;
    public int monsterLevelEnhance;
    public EnemyTier monsterTier;
    [Refers(typeof(ConfigCardData))] public List<Int2> listCardReward = [];
    public List<CurrencyRewardData> currencyRewardData = [];

    /// <summary>The number is that of a gem, although the cell calls it a consumable item.</summary>
    public Item gemReward;
    public List<Item> consumableRewards = [];

    /// <summary>Empty for the map's own background.</summary>
    [Picture(ResourcesPath.MAP_BACKGROUND + "{0}")] public string bgBattle = "";
}
