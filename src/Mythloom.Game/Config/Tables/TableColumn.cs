using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>A column of a table: the record field that it fills, and how its cells are read.</summary>
public sealed class TableColumn
{
    static readonly ConcurrentDictionary<Type, TableColumn[]> Known = [];
    static readonly ConcurrentDictionary<Type, JsonConverter> Converters = [];
    static readonly JsonSerializer Serializer = new();

    readonly JsonConverter? _converter;
    readonly Type _type;

    /// <summary>Replaces the names in a cell of numbers by what they stand for.</summary>
    readonly Func<object, string, string>? _toNumbers;

    TableColumn(FieldInfo field)
    {
        Field = field;
        _type = field.FieldType;
        if (field.GetCustomAttribute<NumbersAttribute>() is { } names) _toNumbers = (_, text) => names.ToNumbers(text);
        if (field.GetCustomAttribute<NumbersOfAttribute>() is { } numbers)
        {
            var kind = field.DeclaringType!.GetField(numbers.Kind)!;
            _toNumbers = (record, text) => EffectNumberReader.WithoutNames(text, EffectShapes.OfKind(kind.GetValue(record)!));
        }
        var named = field.GetCustomAttribute<JsonConverterAttribute>() ?? _type.GetCustomAttribute<JsonConverterAttribute>();
        if ((named?.ConverterType ?? UsualConverter.Of(_type)) is { } converter)
            _converter = Converters.GetOrAdd(converter, static type => (JsonConverter)Activator.CreateInstance(type)!);
    }

    public FieldInfo Field { get; }

    /// <summary>The columns of a record class: its public fields in the order in which they are written there.</summary>
    public static TableColumn[] Of(Type record) =>
        Known.GetOrAdd(record, static type => [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public).Select(field => new TableColumn(field))]);

    /// <summary>Fills the field of a record. A cell without a value keeps what the record's constructor set; an invalid one throws.</summary>
    public void Fill(object record, CellReader cell)
    {
        if (_toNumbers != null && cell.Text.Any(char.IsLetter)) cell.Replace(_toNumbers(record, cell.Text));
        var value = _converter is null ? Plain(cell.Text) : _converter.ReadJson(cell, _type, null, Serializer);
        if (value is not null) Field.SetValue(record, value);
    }

    object? Plain(string text)
    {
        if (_type == typeof(string)) return text;
        if (_type.IsEnum) return MemberNames.Parse(_type, text, ignoreCase: true);
        if (text.Length == 0) return null;
        // The usual conversion would read a decimal comma as a thousands separator.
        if (_type == typeof(float)) return float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
        return Convert.ChangeType(text, _type, CultureInfo.InvariantCulture);
    }
}
