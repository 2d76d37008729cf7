using System.Collections;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Mythloom.Game.Debugging;

/// <summary>Parses the words of a console line: numbers, booleans, texts, enumerations by name or number, items, and lists with commas.</summary>
static partial class CommandArguments
{
    /// <summary>Spaces separate words, except between double quotes.</summary>
    public static string[] Split(string line) => [.. Word().Matches(line).Select(word => word.Value.Trim('"'))];

    /// <exception cref="FormatException">The word is no value of that type.</exception>
    public static object Read(string word, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsArray || type.IsGenericType) return ReadList(word, type);
        try
        {
            if (type.IsEnum) return Enum.Parse(type, word, ignoreCase: true) is var value && Enum.IsDefined(type, value) ? value : throw new FormatException();
            if (type == typeof(bool)) return word is "0" or "1" ? word == "1" : bool.Parse(word);
            if (type == typeof(Item)) return Item.FromString(word);
            return Convert.ChangeType(word, type, CultureInfo.InvariantCulture) is not (float.NaN or double.NaN) and var read ? read
                : throw new FormatException();
        }
        catch (Exception wrong) when (wrong is FormatException or OverflowException or ArgumentException or InvalidCastException or IndexOutOfRangeException)
        {
            throw new FormatException($"\"{word}\" is not a valid {type.Name}.");
        }
    }

    static object ReadList(string word, Type type)
    {
        var element = type.GetElementType() ?? type.GetGenericArguments()[0];
        ArrayList values = [.. word.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(part => Read(part, element))];
        var array = values.ToArray(element);
        return type.IsInstanceOfType(array) ? array : Activator.CreateInstance(type, array)!;
    }

    [GeneratedRegex("""
        "[^"]*"|\S+
        """)]
    private static partial Regex Word();
}
