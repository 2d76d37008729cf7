using System.Globalization;
using System.Numerics;
using Newtonsoft.Json;

namespace Mythloom.Game.Foundation;

/// <summary>Reads values that tables write as a few numbers with commas between them.</summary>
public abstract class JsonConverterNumbers : JsonConverter
{
    public override bool CanConvert(Type objectType) => true;

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        reader.Value is string text ? Read(text.Split(',')) : throw new JsonSerializationException($"Numbers with commas expected, not {reader.TokenType}.");

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotImplementedException();

    protected abstract object Read(string[] parts);

    protected static float Float(string part) => float.Parse(part, CultureInfo.InvariantCulture);
}

/// <summary>The id of a card. A part that is missing or no number is 0.</summary>
public sealed class JsonConverterVector2Int : JsonConverterNumbers
{
    public override bool CanConvert(Type objectType) => objectType == typeof(Int2);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        var pair = (Int2)value!;
        writer.WriteValue($"{pair.x},{pair.y}");
    }

    protected override object Read(string[] parts) => new Int2(Number(parts[0]), parts.Length > 1 ? Number(parts[1]) : 0);

    static int Number(string part) => int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : 0;
}

/// <summary>One number stands for both.</summary>
[UnusedByGame]
public sealed class JsonConverterVector2 : JsonConverterNumbers
{
    public override bool CanConvert(Type objectType) => objectType == typeof(Vector2);

    protected override object Read(string[] parts) => parts.Length == 1 ? new Vector2(Float(parts[0])) : new Vector2(Float(parts[0]), Float(parts[1]));
}

/// <summary>One number stands for all three; of two, the third is 0.</summary>
[UnusedByGame]
public sealed class JsonConverterVector3 : JsonConverterNumbers
{
    protected override object Read(string[] parts) => parts.Length switch
    {
        1 => new Vector3(Float(parts[0])),
        2 => new Vector3(Float(parts[0]), Float(parts[1]), 0),
        _ => new Vector3(Float(parts[0]), Float(parts[1]), Float(parts[2])),
    };
}

/// <summary>One number stands for both.</summary>
[UnusedByGame]
public sealed class JsonConverterPairInt : JsonConverterNumbers
{
    protected override object Read(string[] parts)
    {
        int first = Number(parts[0]);
        return (first, parts.Length == 1 ? first : Number(parts[1]));
    }

    static int Number(string part) => int.Parse(part, CultureInfo.InvariantCulture);
}

/// <summary>A pair that can only be read.</summary>
[UnusedByGame]
public sealed class Int2tConverter : JsonConverterNumbers
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => objectType == typeof(Int2);

    protected override object Read(string[] parts) =>
        new Int2(int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture));
}
