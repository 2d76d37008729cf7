using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mythloom.Game.Foundation;

/// <summary>Single values out of JSON texts, the one text form of dates, and other small things that many rooms share.</summary>
public static class Extentions
{
    const string DateFormat = "dddd, dd MMMM yyyy HH:mm:ss";

    /// <summary>The text of a member, or of the member at the end of a path with slashes; empty if there is none.</summary>
    public static string? GetValueByKey(string json, string key)
    {
        if (key.Contains('/')) return GetValueByPath(json, key);
        try
        {
            return Read(json).TryGetValue(key, out var value) ? Text(value) : "";
        }
        catch (JsonException)
        {
            return "";
        }
    }

    /// <summary>Follows member names separated by slashes; empty, and logged, if one of them does not exist.</summary>
    public static string? GetValueByPath(string json, string path)
    {
        string? current = json;
        try
        {
            foreach (string name in path.Split('/'))
            {
                if (!Read(current).TryGetValue(name, out var value))
                {
                    Log.Error($"Error at key {name}");
                    return "";
                }
                current = Text(value);
            }
            return current;
        }
        catch (JsonException failure)
        {
            Log.Error($"Ex: {failure.Message} at path {path}");
            return "";
        }
    }

    public static string ToStringFormat(this DateTime dateTime) => dateTime.ToString(DateFormat, CultureInfo.InvariantCulture);

    /// <summary>In UTC; the earliest possible date, and an error in the log, if the text is not in the game's date format.</summary>
    public static DateTime ParseDateTimeFormat(string dateTimeStr)
    {
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (DateTime.TryParseExact(dateTimeStr, DateFormat, CultureInfo.InvariantCulture, utc, out var date)) return date;
        Log.Error($"ParseDateTimeFormat wrong: {dateTimeStr}");
        return DateTime.MinValue;
    }

    /// <summary>The passive of a class that a hero has as the main one.</summary>
    [UnusedByGame]
    public static int GetMainClassPassiveById(int classId, int level) => int.Parse($"5{classId}1{level}", CultureInfo.InvariantCulture);

    /// <summary>The passive of a class that a hero has beside the main one.</summary>
    [UnusedByGame]
    public static int GetSubClassPassiveById(int classId, int level) => int.Parse($"5{classId}0{level}", CultureInfo.InvariantCulture);

    [UnusedByGame]
    public static int FindIndex<T>(this T[] array, T value) => Array.IndexOf(array, value);

    [UnusedByGame]
    public static int FindIndex<T>(this T[] array, Func<T, bool> value) => Array.FindIndex(array, item => value(item));

    static JObject Read(string? json)
    {
        // Text that looks like a date must stay text.
        using JsonTextReader reader = new(new StringReader(json ?? "")) { DateParseHandling = DateParseHandling.None };
        return JObject.Load(reader);
    }

    static string? Text(JToken? value) => value switch
    {
        null or { Type: JTokenType.Null } => null,
        JValue plain => plain.ToString(CultureInfo.InvariantCulture),
        _ => value.ToString(Formatting.None),
    };
}
