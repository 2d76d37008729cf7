using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mythloom.Game.Save;

/// <summary>
/// Restores the value of a counter. The saved form does not contain its type, but only a card has an id of x and y; whole numbers are restored as 32-bit
/// numbers.
/// </summary>
sealed class CounterValueConverter : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => objectType == typeof(object);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) => JToken.ReadFrom(reader) switch
    {
        JObject card when card["id"] is JObject id && id.ContainsKey("x") && id.ContainsKey("y") => card.ToObject<CardInHandData>(serializer),
        JValue { Value: long and >= int.MinValue and <= int.MaxValue } number => (int)number,
        JValue simple => simple.Value,
        var other => other,
    };

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
