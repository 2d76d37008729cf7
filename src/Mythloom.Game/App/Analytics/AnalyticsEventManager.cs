using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Newtonsoft.Json;

namespace Mythloom.Game.App;

/// <summary>Where reports of the player's progress go.</summary>
public interface IAnalyticsService
{
    bool IsOnline { get; }

    void LogEvent(string eventName);

    void LogEvent(string eventName, string key, string value);
}

/// <summary>
/// Reports milestones, most of them once in the life of a save. What cannot be sent waits on the device. Without a service, as offline, only what
/// happens once is kept.
/// </summary>
public static class AnalyticsEventManager
{
    public const string CACHE_KEY = "Analytics-event-tracking-cache";

    const char Separator = '~';

    /// <summary>None: nobody is told anything.</summary>
    public static IAnalyticsService? Service { get; set; }

    static bool IsOnline => Service is { IsOnline: true };

    /// <param name="eventName">The table may say that it reports something else.</param>
    /// <param name="key">Of its one parameter, if it has any.</param>
    /// <param name="value">Of its one parameter.</param>
    /// <param name="isJustOneTime">Once in the life of a save.</param>
    public static void PushEvent(string eventName, string key = "", string value = "", bool isJustOneTime = true)
    {
        if (ConfigController.ConfigAnalyticsEvent is { } table && table.TryGetRecordByKeySearch(eventName, out var record))
        {
            if (!string.IsNullOrEmpty(record.data.key)) key = record.data.key;
            if (ReadSave(record.data.path) is { Length: > 0 } read) value = read;
            isJustOneTime = record.justOnetime;
        }
        if (isJustOneTime && WasSent(eventName)) return;
        if (IsOnline) PushSingleEvent(eventName, key, value, isJustOneTime);
        else if (isJustOneTime || Service != null) PushEventDataToCache(eventName, key, value, isJustOneTime);
    }

    /// <summary>Sends what waited. To be called at the start, and whenever the game speaks with its server.</summary>
    public static void CheckCacheExistToPush()
    {
        if (!IsOnline || Cache is not { Count: > 0 } waiting) return;
        foreach (string entry in waiting)
        {
            // A value may hold the separator itself; one that nobody can read must not hold up the others.
            string[] parts = entry.Split(Separator);
            if (parts.Length < 4 || !bool.TryParse(parts[^1], out bool isJustOneTime)) continue;
            if (isJustOneTime && WasSent(parts[0])) continue;
            PushSingleEvent(parts[0], parts[1], string.Join(Separator, parts[2..^1]), isJustOneTime);
        }
        Cache = [];
    }

    static List<string> Cache
    {
        get
        {
            try
            {
                return JsonConvert.DeserializeObject<List<string>>(Preferences.GetText(CACHE_KEY)) ?? [];
            }
            catch (JsonException)
            {
                return [];
            }
        }
        set => Preferences.SetText(CACHE_KEY, value.Count == 0 ? "" : JsonConvert.SerializeObject(value));
    }

    static void PushSingleEvent(string eventName, string key, string value, bool isJustOneTime)
    {
        if (key == "" || value == "") Service!.LogEvent(eventName);
        else Service!.LogEvent(eventName, key, value);
        if (isJustOneTime && !DataAPIController.IsModelNull)
            DataAPIController.SetDataByRawKey($"{key}{Separator}{value}", DataPath.ANALYTICS_EVENT_TRACKING, eventName);
    }

    static void PushEventDataToCache(string eventName, string key, string value, bool isJustOneTime)
    {
        var waiting = Cache;
        if (isJustOneTime && waiting.Exists(entry => entry.StartsWith(eventName + Separator, StringComparison.Ordinal))) return;
        Cache = [.. waiting, string.Join(Separator, eventName, key, value, isJustOneTime)];
    }

    static bool WasSent(string eventName) =>
        !DataAPIController.IsModelNull && DataAPIController.GetRefData<Dictionary<string, string>>(DataPath.ANALYTICS_EVENT_TRACKING).ContainsKey(eventName);

    static string ReadSave(string? path)
    {
        if (string.IsNullOrEmpty(path) || DataAPIController.IsModelNull) return "";
        try
        {
            return JsonConvert.SerializeObject(DataAPIController.GetData<object>(path));
        }
        catch (Exception)
        {
            return "";
        }
    }
}
