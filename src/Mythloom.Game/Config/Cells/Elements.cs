using System.Globalization;

namespace Mythloom.Game.Config;

/// <summary>The single values inside a cell that holds several.</summary>
public static class Elements
{
    /// <summary>
    /// Reads a whole number (also hexadecimal after "#", "0x" or "&amp;h"), a decimal number, a text as it stands, or a member's name in any
    /// letter case.
    /// </summary>
    public static bool TryRead<T>(string text, out T value)
    {
        object? read =
            typeof(T) == typeof(string) ? text
            : typeof(T) == typeof(int) ? WholeNumber(text.Trim())
            : typeof(T) == typeof(float) ? float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : null
            : typeof(T).IsEnum ? Enum.TryParse(typeof(T), text, ignoreCase: true, out var member) ? member : null
            : throw new NotSupportedException($"Lists of {typeof(T).Name} need a reader of their own.");
        value = read is T found ? found : default!;
        return read is not null;
    }

    /// <summary>The values up to the first that can't be read, which is reported.</summary>
    public static List<T> ReadList<T>(string text, Action<string> report) => ReadList<T>(text, report, out _);

    public static List<T> ReadList<T>(string text, Action<string> report, out bool complete)
    {
        List<T> values = [];
        complete = true;
        foreach (string piece in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            complete = TryRead<T>(piece, out var value);
            if (!complete)
            {
                report($"\"{piece}\" is not {Kind<T>()}; the list ends before it");
                break;
            }
            values.Add(value);
        }
        return values;
    }

    public static string Kind<T>() => typeof(T) == typeof(int) ? "a whole number" : typeof(T) == typeof(float) ? "a number" : $"a {typeof(T).Name}";

    static object? WholeNumber(string text)
    {
        int prefix = text.StartsWith('#') ? 1 : text.Length > 1 && text[..2].ToLowerInvariant() is "0x" or "&h" ? 2 : 0;
        var style = prefix > 0 ? NumberStyles.AllowHexSpecifier : NumberStyles.Integer;
        return int.TryParse(text.AsSpan(prefix), style, CultureInfo.InvariantCulture, out int number) ? number : null;
    }
}
