using System.Globalization;

namespace Mythloom.Game.Config;

/// <summary>"3,5,8": a list or an array of numbers, texts or members.</summary>
public class JsonConverterList<T> : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report)
    {
        var values = Elements.ReadList<T>(text, report);
        return type.IsArray ? values.ToArray() : values;
    }

    protected override string Write(object value) =>
        string.Join(',', ((IEnumerable<T>)value).Select(item => Convert.ToString(item, CultureInfo.InvariantCulture)));
}

/// <summary>The same, but an empty cell means one zero.</summary>
[UnusedByGame]
public class JsonConverterNonEmptyList<T> : JsonConverterList<T>
{
    protected override object Read(string text, Type type, Action<string> report)
    {
        var values = Elements.ReadList<T>(text, report, out bool complete);
        if (complete && values.Count == 0) values.Add(default!);
        return values;
    }
}

/// <summary>"1~2;3": groups of values. A value that can't be read ends its group.</summary>
public class JsonConverterNestedList<T> : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) => text.Split(';').Select(group => Group(group, report)).ToList();

    static ListCollect<T> Group(string text, Action<string> report)
    {
        ListCollect<T> group = new();
        if (text.Length == 0) return group;
        foreach (string piece in text.Split('~'))
        {
            if (!Elements.TryRead<T>(piece, out var value))
            {
                report($"\"{piece}\" is not {Elements.Kind<T>()}; its group ends before it");
                break;
            }
            group.Add(value);
        }
        return group;
    }
}
