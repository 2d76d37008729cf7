using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>The numbers of the simple stage events.</summary>
public sealed class ConfigStageEventDataCollection : SingleDataCreator<ConfigStageEventDataCollection>
{
    /// <summary>The share of the health that comes back.</summary>
    public float campfireHealPercent;
    public float gamblerBetFactor;
    [JsonConverter(typeof(JsonConverterStringToClass<BlooddyGodbletConfigData>))] public BlooddyGodbletConfigData? configBloodyGoblet;
    [JsonConverter(typeof(JsonConverterStringToClass<TrapEventConfigData>))] public TrapEventConfigData? configTrapEvent;
    [JsonConverter(typeof(JsonConverterStringToClass<TreasureEventConfigData>))] public TreasureEventConfigData? configTreasureEvent;
    public int forgottenLakePunishment;
    public List<float> removeCardFactors = [];
    public int rerollAdditionSkill;

    /// <summary>One group for each round in which its challenge can be won.</summary>
    public List<ListCollect<Item>> corruptedTreasureReward = [];

    /// <summary>Sets the numbers in the texts that quote them.</summary>
    public void Init()
    {
        LocalizeUtility.UpdateLocalizeValue((int)(campfireHealPercent * 100), "dialogue", "campfire");
        configTrapEvent?.OnSerialized();
    }

    /// <summary>The settings of an event, read from their text; null for any other type.</summary>
    [UnusedByGame]
    public static T? ConvertStringToDataConvertStringToData<T>(string data) where T : class => (typeof(T).Name switch
    {
        nameof(CampfireEventConfigData) => (object)new CampfireEventConfigData(data),
        nameof(BlooddyGodbletConfigData) => new BlooddyGodbletConfigData(data),
        nameof(TrapEventConfigData) => new TrapEventConfigData(data),
        nameof(TreasureEventConfigData) => new TreasureEventConfigData(data),
        _ => null,
    }) as T;
}
