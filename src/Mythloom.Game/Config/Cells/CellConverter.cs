using System.Globalization;
using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>Reads the text of a table cell. Derived classes only define what a text means.</summary>
public abstract class CellConverter : JsonConverter
{
    /// <summary>The value of a text; null keeps the field as it is. Throws if the text is invalid.</summary>
    /// <param name="text">The cell, empty when the row has none.</param>
    /// <param name="type">What the field holds.</param>
    /// <param name="report">Reports a part that was left out.</param>
    protected abstract object? Read(string text, Type type, Action<string> report);

    /// <summary>The text of a value. Most are only ever read from tables.</summary>
    protected virtual string Write(object value) => throw new NotImplementedException($"{GetType().Name} only reads.");

    public override bool CanConvert(Type objectType) => true;

    public sealed override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        Read(Convert.ToString(reader.Value, CultureInfo.InvariantCulture) ?? "", objectType, problem => TableFiles.Complain($"{reader.Path}: {problem}"));

    public sealed override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(value is null ? null : Write(value));
}
