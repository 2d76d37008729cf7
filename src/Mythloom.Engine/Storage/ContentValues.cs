using Newtonsoft.Json;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Values that authors write as a short text. Reading only.</summary>
sealed class ContentValue<T>(Func<string, T> read) : JsonConverter<T>
{
    public override bool CanWrite => false;

    public override T ReadJson(JsonReader reader, Type type, T? existing, bool hasExisting, JsonSerializer serializer) =>
        read(Convert.ToString(reader.Value, System.Globalization.CultureInfo.InvariantCulture) ?? "");

    public override void WriteJson(JsonWriter writer, T? value, JsonSerializer serializer) => throw new NotSupportedException("Content is written by hand.");
}

static class ContentValues
{
    public static readonly JsonConverter[] All = [new ContentValue<SKColor>(Colours.Parse), new ContentValue<Curve>(CurveText.Read)];
}
