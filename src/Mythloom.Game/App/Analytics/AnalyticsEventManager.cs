using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Newtonsoft.Json;

namespace Mythloom.Game.App;

/// <summary>Reports milestones, most of them once per save. Reports that cannot be sent wait in a limited cache on the device.</summary>
public static class AnalyticsEventManager
{
    public const string CACHE_KEY = "Analytics-event-tracking-cache";

    /// <summary>The cache holds at most this many events. The oldest repeatable one is dropped first.</summary>
    public const int CacheLimit = 300;

    const char Separator = '~';

    /// <summary>Null if the game has no such service; then nothing is reported.</summary>
    public static IAnalyticsService? Service { get; set; }

    static bool IsOnline => Service is { IsOnline: true };

    /// <param name="eventName">The table can replace what is reported.</param>
    /// <param name="key">The name of its only parameter, if it has one.</param>
    /// <param name="value">The value of that parameter.</param>
    /// <param name="isJustOneTime">Whether it is reported only once per save.</param>
    public static void PushEvent(string eventName, string key = "", string value = "", bool isJustOneTime = true)
    {
        if (ConfigController.ConfigAnalyticsEvent is { } table && table.TryGetRecordByKeySearch(eventName, out var record))
        {
            if (!string.IsNullOrEmpty(record.data.key)) key = record.data.key;
            if (ReadSave(record.data.path) is { Length: > 0 } read) value = read;
            isJustOneTime = record.justOnetime;
        }
        if (isJustOneTime && WasSent(eventName)) return;
        PushOrCache(eventName, key, value, isJustOneTime);
    }

    /// <summary>Sends the cached events. Runs at the start, when a save is entered and before every server request.</summary>
    public static void CheckCacheExistToPush()
    {
        if (!IsOnline || Cache is not { Count: > 0 } waiting) return;
        Cache = [];
        foreach (string entry in waiting)
        {
            // A value may contain the separator; an unreadable entry must not block the others.
            string[] parts = entry.Split(Separator);
            if (parts.Length < 4 || !bool.TryParse(parts[^1], out bool isJustOneTime)) continue;
            if (isJustOneTime && WasSent(parts[0])) continue;
            PushOrCache(parts[0], parts[1], string.Join(Separator, parts[2..^1]), isJustOneTime);
        }
    }

    /// <summary>A one-time event also waits while no save is loaded, because only the save can record that it was sent.</summary>
    static void PushOrCache(string eventName, string key, string value, bool isJustOneTime)
    {
        bool isSent = IsOnline && !(isJustOneTime && DataAPIController.IsModelNull) && PushSingleEvent(eventName, key, value, isJustOneTime);
        if (!isSent) PushEventDataToCache(eventName, key, value, isJustOneTime);
    }

    static List<string> Cache
    {
        get
        {
            try
            {
                return [.. JsonConvert.DeserializeObject<List<string?>>(Preferences.GetText(CACHE_KEY))?.OfType<string>() ?? []];
            }
            catch (JsonException)
            {
                return [];
            }
        }
        set => Preferences.SetText(CACHE_KEY, value.Count == 0 ? "" : JsonConvert.SerializeObject(value));
    }

    static bool PushSingleEvent(string eventName, string key, string value, bool isJustOneTime)
    {
        try
        {
            if (key == "" || value == "") Service!.LogEvent(eventName);
            else Service!.LogEvent(eventName, (key, value));
        }
        catch (Exception failure)
        {
            Log.Warning($"The analytics service refused {eventName}: {failure.Message}");
            return false;
        }
        if (isJustOneTime) DataAPIController.SetDataByRawKey($"{key}{Separator}{value}", DataPath.ANALYTICS_EVENT_TRACKING, eventName);
        return true;
    }

    static void PushEventDataToCache(string eventName, string key, string value, bool isJustOneTime)
    {
        var waiting = Cache;
        if (isJustOneTime && waiting.Exists(entry => entry.StartsWith(eventName + Separator, StringComparison.Ordinal))) return;
        if (waiting.Count >= CacheLimit) waiting.RemoveAt(Math.Max(0, waiting.FindIndex(entry => entry.EndsWith(bool.FalseString, StringComparison.Ordinal))));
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
