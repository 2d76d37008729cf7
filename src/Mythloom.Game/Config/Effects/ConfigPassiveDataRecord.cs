using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>A passive: an effect that is triggered automatically at a certain moment.</summary>
public sealed class ConfigPassiveDataRecord : IRecordKeyValue<int>, IEffectLocalizeData
{
    public int id;
    [JsonConverter(typeof(JsonConverterEnum<PassiveType>))] public PassiveType passiveType;
    [JsonConverter(typeof(JsonConverterEnum<PassiveConditionType>))] public PassiveConditionType passiveCondition;
    [JsonConverter(typeof(ConvertEnumFlag<ConditionStackAttribute>))] public ConditionStackAttribute conditionStackAttribute;
    [NumbersOf(nameof(passiveCondition))] public List<int> passiveConditionParam = [];
    public List<PassiveActiveEffectData> activeEffectData = [];
    [JsonConverter(typeof(JsonConverterEnum<TriggerStackType>))] public TriggerStackType triggerStackType;

    /// <summary>The order among passives that are triggered at the same moment.</summary>
    public byte priority;

    /// <summary>The values that trigger it or, with <see cref="isStackCondition"/>, the numbers of occurrences.</summary>
    [JsonConverter(typeof(JsonConvertVector2IntDefault))] public Int2 rangeCondition;
    public bool isStackCondition;

    /// <summary>Parameters of the type: chances, thresholds, factors.</summary>
    [NumbersOf(nameof(passiveType))] public List<float> strength = [];
    public bool isStackable;
    public int maxStack;
    public int initTimer;
    public int timer;

    /// <summary>Added to <see cref="cooldown"/> for the first wait.</summary>
    public int initCooldown;
    public int cooldown;
    [JsonConverter(typeof(JsonConverterEnum<StatModLifeTimeType>))] public StatModLifeTimeType lifeTimeType;
    [JsonConverter(typeof(JsonConverterEnum<EffectAutoUpdateLifetimeMode>))] public EffectAutoUpdateLifetimeMode autoUpdateStackPerTurnMode;
    public string initFeedback = "";
    public string triggerFeedback = "";
    public bool isCleanable;
    [JsonConverter(typeof(JsonConverterEnum<EffectSide>))] public EffectSide effectSide;

    /// <summary>Negative for harmful passives, which can be cleansed or refused.</summary>
    public int affectivity;
    public bool isShowIcon;
    [TextKey("Keyword", "{0}_kt")]
    [TextKey("Keyword", "{0}_kd")]
    public string keyLocalize = "";
    public string overrideLocalizeTable = "";
    public string overrideIcon = "";
    public LocalizeParameter[] localizeParameters = [];
    public string overrideKeyNameLocalize = "";
    public string nameLocalizeParam = "";

    public string KeyLocalize => keyLocalize;

    public string OverrideLocalizeTable => overrideLocalizeTable;

    public string OverrideKeyNameLocalize => overrideKeyNameLocalize;

    public string NameLocalizeParam => nameLocalizeParam;

    public LocalizeParameter[] LocalizeParameters => localizeParameters;

    public int GetValue() => id;

    /// <summary>For searching the table by id, or by a part of the lower-case name of the type or the condition.</summary>
    [UnusedByGame]
    public bool IsMatch(string searchString) => searchString == $"{id}"
        || $"{passiveType}".ToLowerInvariant().Contains(searchString) || $"{passiveCondition}".ToLowerInvariant().Contains(searchString);
}
