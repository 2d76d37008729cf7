using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>A buff: something that changes numbers for as long as a unit carries it.</summary>
public sealed class ConfigBuffDataRecord : IRecordKeyValue<int>, IEffectLocalizeData
{
    public int id;

    /// <summary>The value of one stack.</summary>
    public float strength;
    [JsonConverter(typeof(JsonConverterEnum<BuffType>))] public BuffType buffType;
    [Refers(typeof(ConfigConditionExecuter), None = [0])] public int idCondition;
    [JsonConverter(typeof(JsonConverterEnum<StatModType>))] public StatModType modType;

    /// <summary>Parameters of the type. For a stat buff, the first one is the stat.</summary>
    [NumbersOf(nameof(buffType))] public List<float> parameter = [];
    public int initCooldown;
    public int timer;
    [JsonConverter(typeof(JsonConverterEnum<StatModLifeTimeType>))] public StatModLifeTimeType lifeTimeType;
    public int maxStack;
    public bool isCleanable;
    [JsonConverter(typeof(JsonConverterEnum<EffectSide>))] public EffectSide effectSide;

    /// <summary>Negative for harmful buffs, which can be cleansed or refused.</summary>
    public int affectivity;
    public string feedbackEntity = "";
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
}
