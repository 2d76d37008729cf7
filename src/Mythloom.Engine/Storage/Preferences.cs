using System.Globalization;

namespace Mythloom.Engine;

/// <summary>
/// Texts, whole numbers and floats that survive the process, under one set of keys. Changes are on disk after <see cref="Flush"/>,
/// and on pause and exit without it. Without <see cref="Open"/> they live in memory only.
/// </summary>
public static class Preferences
{
    /// <summary>An entry that appears when the files were too damaged even to name what was lost. It stays until it is deleted.</summary>
    public const string UnreadableMark = "BROKEN/preferences";

    static Dictionary<string, string> _entries = [];
    static PreferenceFile? _file;
    static long _change;
    static long _wipe;
    static Task<bool> _writing = Task.FromResult(true);

    /// <summary>Where the preferences lie, and other files that should outlive the process.</summary>
    public static string? Folder { get; private set; }

    /// <summary>The entries that were damaged beyond repair when the file was opened, with what is left of their texts.</summary>
    public static IReadOnlyDictionary<string, string> Damaged { get; private set; } = new Dictionary<string, string>();

    /// <summary>Where the player's files of a game lie.</summary>
    public static string FolderOf(string game) =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), game);

    /// <summary>Reads the preferences of a folder, which belongs to this process until <see cref="Close"/>.</summary>
    /// <exception cref="PreferencesInUseException">Another process uses the folder.</exception>
    public static void Open(string folder)
    {
        Close();
        var file = new PreferenceFile(folder);
        try
        {
            _entries = file.Read(out var damaged);
            _file = file;
            Folder = folder;
            Damaged = damaged;
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    /// <summary>Writes pending changes and releases the folder.</summary>
    public static void Close()
    {
        Flush();
        _file?.Dispose();
        _file = null;
        Folder = null;
        _change = 0;
        _wipe = 0;
        (_entries, Damaged) = ([], new Dictionary<string, string>());
    }

    public static bool Has(string key) => _entries.ContainsKey(key);

    public static string GetText(string key, string missing = "") => _entries.GetValueOrDefault(key, missing);

    public static int GetInt(string key, int missing = 0) => int.TryParse(GetText(key), CultureInfo.InvariantCulture, out int value) ? value : missing;

    public static float GetFloat(string key, float missing = 0) =>
        float.TryParse(GetText(key), CultureInfo.InvariantCulture, out float value) ? value : missing;

    public static void SetText(string key, string value)
    {
        if (_entries.TryGetValue(key, out string? old) && old == value) return;
        _entries[key] = value;
        _change++;
    }

    public static void SetInt(string key, int value) => SetText(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetFloat(string key, float value) => SetText(key, value.ToString("R", CultureInfo.InvariantCulture));

    public static void Delete(string key)
    {
        if (_entries.Remove(key)) _change++;
    }

    public static void DeleteAll()
    {
        _entries.Clear();
        _wipe = ++_change;
    }

    /// <summary>Writes all changes to disk, or none. False, and logged, if that fails.</summary>
    public static bool Flush() => _file?.Write([.. _entries], _change, _wipe) ?? true;

    /// <summary>Like <see cref="Flush"/>, with the current state, while the game runs on.</summary>
    public static Task<bool> FlushAsync()
    {
        if (_file is not { } file) return Task.FromResult(true);
        KeyValuePair<string, string>[] entries = [.. _entries];
        var (change, wipe) = (_change, _wipe);
        return _writing = Task.Run(() => file.Write(entries, change, wipe));
    }

    /// <summary>Waits for a running write, so that a headless run always takes the same frames.</summary>
    internal static void Finish() => _writing.Wait();
}
