using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>What an executer id does, and how its numbers are meant.</summary>
public sealed class ConfigExecuterDataRecord : IRecordKeyValue<int>
{
    public int id;
    public ExecuterType executerType;
    [JsonConverter(typeof(JsonConverterEnum<StrengthType>))] public StrengthType strengthType;
    [JsonConverter(typeof(JsonConverterEnum<DamageType>))] public DamageType damageType;

    public int GetValue() => id;
}
