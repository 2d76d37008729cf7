using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>A map of the endless mode.</summary>
public sealed class ConfigMapRecord
{
    [TextKey("CampaignMode", "map_{0:00}_name")] public int id;
    [Picture(ResourcesPath.MAP_BACKGROUND + "{0}")] public string bgName = "";

    /// <summary>In stages.</summary>
    public int mapDuration;
    [Refers(typeof(ConfigMapPassive))] public List<int> mapCurse = [];

    /// <summary>Class coins by weight, one drawn for each battle; 0 for none.</summary>
    [Refers(typeof(ConfigInitCardDeck), None = [0])] public List<WeightElement> classCurrencyDropable = [];

    /// <summary>The stages on which it can be offered, both ends included.</summary>
    [JsonConverter(typeof(JsonConvertVector2IntDefault))] public Int2 stageRange;
    public List<UnlockCondition> unlockConditions = [];
    public int priority;
    [Sound(ResourcesPath.BGM + "{0}")] public string idBGM = "";
    [Sound(ResourcesPath.BGM + "{0}")] public string idBGMCombat = "";
    public int animationIndex;
    public string skinName = "";
    public int idMapIcon;

    /// <summary>Multiplies the base Health of the normal enemies met here.</summary>
    public float enemyStrength;

    /// <summary>Multiplies their other base stats. It grows more slowly, so that later fights are longer rather than deadlier.</summary>
    public float enemyPower;

    /// <summary>The same for elites and for the boss.</summary>
    public float eliteStrength, elitePower, bossStrength, bossPower;
}
