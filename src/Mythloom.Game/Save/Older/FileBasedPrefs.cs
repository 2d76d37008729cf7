/*
 * Sends each call to the preferences or, where a flag asks for it, to the old save file. File
 * lookups go through FirstSaveFile.Read, which keeps the parsed model of the path in memory, so
 * repeated lookups do not parse again. A missing or malformed file acts as an empty model and
 * yields the caller's default. File deletions go through FirstSaveFile.Change, which edits that
 * same model and writes the whole file back.
 */
namespace Mythloom.Game.Save;

/// <summary>
/// The preferences under the names by which the game asks for them. With <c>isSaveFile</c> a call goes to the file in which the first
/// builds kept the save (<see cref="FirstSaveFile"/>).
/// </summary>
public static partial class FileBasedPrefs
{
    public static bool DoesSaveFileExist => FirstSaveFile.Exists;

    [UnusedByGame]
    public static void SetString(string key, string value) => Preferences.SetText(key, value);

    public static string GetString(string key, string defaultValue = "", bool isSaveFile = false) =>
        isSaveFile ? FirstSaveFile.Read().StringData.Get(key, defaultValue) : Preferences.GetText(key, defaultValue);

    [UnusedByGame]
    public static void SetInt(string key, int value) => Preferences.SetInt(key, value);

    public static int GetInt(string key, int defaultValue = 0, bool isSaveFile = false) =>
        isSaveFile ? FirstSaveFile.Read().IntData.Get(key, defaultValue) : Preferences.GetInt(key, defaultValue);

    [UnusedByGame]
    public static void SetFloat(string key, float value) => Preferences.SetFloat(key, value);

    [UnusedByGame]
    public static float GetFloat(string key, float defaultValue = 0) => Preferences.GetFloat(key, defaultValue);

    /// <summary>
    /// Stored as an int, 1 for true and -1 for false, which is why GetBool compares with 1. A
    /// stored 0 therefore reads as false, and a bool shares its entry with an int of the same key.
    /// </summary>
    [UnusedByGame]
    public static void SetBool(string key, bool value) => Preferences.SetInt(key, value ? 1 : -1);

    [UnusedByGame]
    public static bool GetBool(string key, bool defaultValue = false) => Preferences.GetInt(key, defaultValue ? 1 : -1) == 1;

    public static bool HasKey(string key, bool isSaveFile = false) => isSaveFile ? FirstSaveFile.Read().HasKey(key) : Preferences.Has(key);

    /// <summary>
    /// In the file only the int entries count, whereas HasKey accepts a key of any of the four
    /// kinds. In the preferences both make the same check.
    /// </summary>
    public static bool HasKeyForInt(string key, bool isSaveFile = false) => isSaveFile ? FirstSaveFile.Read().IntData.Has(key) : Preferences.Has(key);

    [UnusedByGame]
    public static bool HasKeyForString(string key) => HasKey(key);

    [UnusedByGame]
    public static bool HasKeyForFloat(string key) => HasKey(key);

    [UnusedByGame]
    public static bool HasKeyForBool(string key) => HasKey(key);

    /// <summary>Deletes the preference, and on demand the entries of that key in the file too.</summary>
    public static void DeleteKey(string key, bool isUsingSaveFile = false)
    {
        // The file is written back even when no entry matched, and is created if it was missing.
        if (isUsingSaveFile) FirstSaveFile.Change(content => content.DeleteKey(key));
        Preferences.Delete(key);
    }

    /// <summary>
    /// Unlike DeleteKey it clears one place only: with the flag set, the preference of that key
    /// stays.
    /// </summary>
    public static void DeleteInt(string key, bool isSaveFile = false)
    {
        if (isSaveFile) FirstSaveFile.Change(content => content.IntData.Delete(key));
        else Preferences.Delete(key);
    }

    [UnusedByGame]
    public static void DeleteString(string key) => DeleteKey(key);

    [UnusedByGame]
    public static void DeleteFloat(string key) => DeleteKey(key);

    [UnusedByGame]
    public static void DeleteBool(string key) => DeleteKey(key);

    [UnusedByGame]
    public static void DeleteAll() => Preferences.DeleteAll();
}
