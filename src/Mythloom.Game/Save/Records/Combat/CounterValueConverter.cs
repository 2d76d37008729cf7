using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mythloom.Game.Save;

/// <summary>
/// Gives back what a counter remembered. The saved form does not say what a value was, but only a card has an id of x and y; whole
/// numbers come back as the 32-bit numbers that they were.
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
