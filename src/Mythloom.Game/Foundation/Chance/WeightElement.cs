using System.Globalization;
using Newtonsoft.Json;

namespace Mythloom.Game.Foundation;

/// <summary>One entry of a weighted pool: an id and its weight.</summary>
public class WeightElement : ICloneable
{
    /// <summary>The weight of an entry that names none.</summary>
    public const float DEFAULT_WEIGHT = 1;

    public int id;
    public float weight;

    public WeightElement() { }

    public WeightElement(int id, float weight) => (this.id, this.weight) = (id, weight);

    [UnusedByGame]
    [JsonIgnore]
    public int ID => id;

    [UnusedByGame]
    [JsonIgnore]
    public float Weight => weight;

    public virtual object Clone() => new WeightElement(id, weight);

    /// <summary>The result of a pick if the caller maps nothing: the id, or the number of the enumeration member that the entry stands for.</summary>
    public virtual int GetValue() => id;
}

/// <summary>Reads "id~weight;id~weight"; an entry without a weight has the usual one.</summary>
public sealed class JsonConverterWeightElement : JsonConverter
{
    public static List<WeightElement> Convert(string data) => [.. data.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(Entry)];

    public override bool CanConvert(Type objectType) => objectType == typeof(List<WeightElement>);

    public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        reader.Value is null ? [] : Convert((string)reader.Value);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotImplementedException();

    static WeightElement Entry(string text)
    {
        string[] parts = text.Split('~');
        float weight = parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : WeightElement.DEFAULT_WEIGHT;
        return new(int.Parse(parts[0], CultureInfo.InvariantCulture), weight);
    }
}
