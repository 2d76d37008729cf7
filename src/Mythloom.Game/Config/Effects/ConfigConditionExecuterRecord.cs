using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>A condition that effect steps, passives and card modifiers can ask for.</summary>
public sealed class ConfigConditionExecuterRecord
{
    public int id;
    [JsonConverter(typeof(JsonConverterEnum<ExecuterConditionType>))] public ExecuterConditionType type;
    [JsonConverter(typeof(JsonConverterEnum<TargetType>))] public TargetType target;

    /// <summary>The buff, passive, card or modifier it looks at, where the type needs one.</summary>
    public int idEffect;

    /// <summary>The values that pass, both ends included.</summary>
    [JsonConverter(typeof(JsonConvertVector2IntDefault))] public Int2 rangeCondition;
}
