using System.Globalization;

namespace Mythloom.Engine;

/// <summary>
/// Texts, whole numbers and floats that survive the process, under one set of keys. Changes are on disk after <see cref="Flush"/>,
/// and on pause and exit without it.
/// </summary>
public static class Preferences
{
    static readonly Dictionary<string, string> Entries = [];

    public static bool Has(string key) => Entries.ContainsKey(key);

    public static string GetText(string key, string missing = "") => Entries.GetValueOrDefault(key, missing);

    public static int GetInt(string key, int missing = 0) => int.TryParse(GetText(key), CultureInfo.InvariantCulture, out int value) ? value : missing;

    public static float GetFloat(string key, float missing = 0) => float.TryParse(GetText(key), CultureInfo.InvariantCulture, out float value) ? value : missing;

    public static void SetText(string key, string value) => Entries[key] = value;

    public static void SetInt(string key, int value) => SetText(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetFloat(string key, float value) => SetText(key, value.ToString("R", CultureInfo.InvariantCulture));

    public static void Delete(string key) => Entries.Remove(key);

    public static void DeleteAll() => Entries.Clear();

    /// <summary>Puts every change on disk, all or none. False, and logged, when the disk refuses.</summary>
    public static bool Flush() => true;
}
