using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>A condition that effect steps, passives and card modifiers can require.</summary>
public sealed class ConfigConditionExecuterRecord
{
    public int id;
    [JsonConverter(typeof(JsonConverterEnum<ExecuterConditionType>))] public ExecuterConditionType type;
    [JsonConverter(typeof(JsonConverterEnum<TargetType>))] public TargetType target;

    /// <summary>The buff, passive, card or modifier that it checks, if the type needs one.</summary>
    [NumbersOf(nameof(type))] public int idEffect;

    /// <summary>The values that meet the condition, both ends included.</summary>
    [JsonConverter(typeof(JsonConvertVector2IntDefault))] public Int2 rangeCondition;
}
