using System.Globalization;
using System.Reflection;

namespace Mythloom.Game.Save;

/// <summary>The stored save in the preferences: an entry per root, and their common version.</summary>
static class StoredSave
{
    const string Version = "DataVersion";
    const string IsThere = "IS_HAVE_DATA";
    const string Date = "DataDate";
    const string BehindSince = "DataDateBehindSince";

    /// <summary>The entry of the first builds: the whole tree in one text.</summary>
    const string WholeTree = "DATA";

    static readonly Dictionary<Type, FieldInfo[]> Roots = [];

    /// <summary>The roots that were read in advance, with the texts that they were read from.</summary>
    static Task<Dictionary<string, (string Text, object Value)>>? _ahead;

    /// <summary>Whether there is something to load, however little of it can still be read.</summary>
    public static bool Exists => IsInSaveFile || Preferences.Has(WholeTree) || (Preferences.Has(IsThere) && !IsOnlyBegun)
        || Preferences.Damaged.ContainsKey(IsThere) || Preferences.Has(Preferences.UnreadableMark);

    /// <summary>Whether a newer game has written it.</summary>
    public static bool IsTooNew => VersionOf(isSaveFile: false) > DataAPIController.CURRENT_DATA_VERSION;

    /// <summary>Whether the file of the first builds holds a save, and nothing newer was written since.</summary>
    static bool IsInSaveFile => !Preferences.Has(IsThere) && HasSaveFile;

    /// <summary>
    /// Whether there never was a player. Some builds wrote a few roots while the save was still being created, and the game was closed then.
    /// </summary>
    static bool IsOnlyBegun => !Preferences.Has(EntryOf(nameof(PlayerData.playerInventory)))
        && !Preferences.Damaged.ContainsKey(EntryOf(nameof(PlayerData.playerInventory)));

    static bool HasSaveFile => FileBasedPrefs.DoesSaveFileExist && FileBasedPrefs.HasKeyForInt(IsThere, isSaveFile: true);

    public static FieldInfo[] RootsOf(Type type)
    {
        if (!Roots.TryGetValue(type, out var roots)) Roots[type] = roots = type.GetFields(BindingFlags.Instance | BindingFlags.Public);
        return roots;
    }

    /// <summary>Reads the save on another thread, so that the frame in which it is entered only has to read what has changed.</summary>
    /// <returns>Completes when it is read.</returns>
    public static Task Prepare()
    {
        var roots = RootsOf(typeof(PlayerData));
        string[] texts = [.. roots.Select(root => Preferences.GetText(EntryOf(root.Name)))];
        return _ahead = Task.Run(() =>
        {
            Dictionary<string, (string, object)> read = [];
            for (int i = 0; i < roots.Length; i++)
            {
                try
                {
                    if (texts[i] != "" && SaveJson.ReadRoot(texts[i], roots[i].FieldType) is { } value) read[roots[i].Name] = (texts[i], value);
                }
                catch
                {
                    // The actual loading will report the failure.
                }
            }
            SaveJson.Learn(typeof(PlayerData), []);
            SaveJson.WriteRoot(new PlayerData());
            return read;
        });
    }

    public static string ToText(PlayerData tree, string root)
    {
        object? value = typeof(PlayerData).GetField(root)!.GetValue(tree);
        try
        {
            return SaveJson.WriteRoot(value);
        }
        catch
        {
            // One invalid member must not keep the others from being saved.
            return SaveJson.WriteTree(value);
        }
    }

    /// <summary>Lets the game's date go on from where the save was last written. Without a save, it is the system's.</summary>
    public static void ContinueClock() => Clock.ContinueFrom(DateOf(Date) ?? default, DateOf(BehindSince));

    /// <summary>Takes the texts of changed roots and starts to write them.</summary>
    public static Task<bool> Write(IReadOnlyDictionary<string, string> texts)
    {
        foreach (var (root, text) in texts) Preferences.SetText(EntryOf(root), text);
        if (texts.Count > 0) SetMarks();
        return Preferences.FlushAsync();
    }

    /// <summary>Replaces the stored save by a whole tree. One flush brings all of it to disk; if that fails, a later one does.</summary>
    /// <returns>Whether it is on disk.</returns>
    public static bool Replace(PlayerData tree)
    {
        foreach (var root in RootsOf(typeof(PlayerData))) Preferences.SetText(EntryOf(root.Name), SaveJson.WriteTree(root.GetValue(tree)));
        SetMarks();
        Preferences.Delete(WholeTree);
        if (!Preferences.Flush()) return false;
        ForgetSaveFile();
        return true;
    }

    /// <summary>Like <see cref="Replace"/>, but if the disk refuses, the stored save stays as it was.</summary>
    public static bool TryReplace(PlayerData tree)
    {
        string[] keys = [.. RootsOf(typeof(PlayerData)).Select(root => EntryOf(root.Name)), IsThere, Version, Date, BehindSince, WholeTree];
        var before = keys.Where(Preferences.Has).ToDictionary(key => key, key => Preferences.GetText(key));
        if (Replace(tree)) return true;
        foreach (string key in keys)
        {
            if (before.TryGetValue(key, out string? text)) Preferences.SetText(key, text);
            else Preferences.Delete(key);
        }
        return false;
    }

    /// <summary>Deletes the save in the file of the first builds, after it was converted or given up.</summary>
    public static void ForgetSaveFile()
    {
        try
        {
            if (HasSaveFile) FileBasedPrefs.DeleteInt(IsThere, isSaveFile: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The preferences have priority over it.
            Log.Error($"The save file of the first builds cannot be changed: {e.Message}");
        }
    }

    /// <summary>The stored tree in the form of its version; null when nothing of it can be read.</summary>
    /// <param name="isOld">It must be converted, or is stored where the game no longer keeps it.</param>
    /// <param name="isDamaged">Some roots could not be read, or not completely: their texts are kept. A root without a readable text is that of a new
    /// player.</param>
    public static BaseData? GetUnConvertedData(out bool isOld, out bool isDamaged)
    {
        bool isSaveFile = IsInSaveFile;
        int version = VersionOf(isSaveFile);
        if (!isSaveFile && Preferences.Has(WholeTree) && !Preferences.Has(IsThere))
        {
            var whole = GetCurrentDataVersion(Preferences.GetText(WholeTree), version);
            (isOld, isDamaged) = (true, whole is null);
            return whole;
        }

        var tree = Create(version);
        var roots = RootsOf(tree.GetType());
        string[] texts = [.. roots.Select(root => TextOf(EntryOf(root.Name), isSaveFile))];
        var values = ReadRoots(roots, texts, mayBeAhead: tree is PlayerData);
        isOld = isSaveFile || tree is not PlayerData;
        // A sound save has a text for every root.
        isDamaged = texts.Contains("") && Preferences.Has(Preferences.UnreadableMark);
        for (int i = 0; i < roots.Length; i++)
        {
            // A root that must not be null keeps the constructor's value.
            if (values[i].Value is { } value) roots[i].SetValue(tree, value);
            bool isRemains = !isSaveFile && IsRemains(EntryOf(roots[i].Name));
            if (!isRemains && (values[i].IsRead || texts[i] == "")) continue;
            // Kept even if the rest can be read, because one wrong letter in a name drops everything below it.
            Preferences.SetText("BROKEN/" + roots[i].Name, texts[i]);
            isDamaged |= !values[i].IsRead || !IsWhole(values[i].Value, texts[i]);
        }
        Preferences.Delete(Preferences.UnreadableMark);
        return values.Any(static root => root.IsRead) ? tree : null;
    }

    /// <summary>Reads a whole tree of a version from one text, as far as possible.</summary>
    public static BaseData? GetCurrentDataVersion(string text, int version) => ((IDatabase)Create(version)).DeserializeData(text);

    public static PlayerData VersionConvert(BaseData tree) => tree as PlayerData ?? new PlayerData(tree);

    /// <summary>Whether everything in a text was read. Written again, the value otherwise lacks what was skipped.</summary>
    static bool IsWhole(object? value, string text)
    {
        try
        {
            return SaveJson.WriteRoot(value) == text;
        }
        catch
        {
            return false;
        }
    }

    static void SetMarks()
    {
        Preferences.SetInt(IsThere, 1);
        Preferences.SetInt(Version, DataAPIController.CURRENT_DATA_VERSION);
        SetDate(Date, Clock.UtcNow);
        if (Clock.BehindSince is { } since) SetDate(BehindSince, since);
        else Preferences.Delete(BehindSince);
    }

    static void SetDate(string entry, DateTime date) => Preferences.SetText(entry, date.ToString("O", CultureInfo.InvariantCulture));

    static DateTime? DateOf(string entry) =>
        DateTime.TryParse(Preferences.GetText(entry), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date) ? date : null;

    static string EntryOf(string root) => "DATA/" + root;

    /// <summary>The first version had no version mark. If the mark is lost, the root of that name still shows the version.</summary>
    static int VersionOf(bool isSaveFile) => FileBasedPrefs.GetInt(Version, Preferences.GetInt(EntryOf(nameof(PlayerData.dataVersion))), isSaveFile);

    static BaseData Create(int version) => (BaseData)Activator.CreateInstance(GetCurrentDataType(version))!;

    static Type GetCurrentDataType(int version) => version == 0 ? typeof(PlayerDataV0) : typeof(PlayerData);

    /// <summary>Text that was edited by hand counts as damaged, but may still be valid.</summary>
    static string TextOf(string entry, bool isSaveFile) =>
        FileBasedPrefs.GetString(entry, isSaveFile ? "" : Preferences.Damaged.GetValueOrDefault(entry, ""), isSaveFile);

    /// <summary>Whether the entry was damaged, and nothing newer was written since.</summary>
    static bool IsRemains(string entry) => Preferences.Damaged.ContainsKey(entry) && !Preferences.Has(entry);

    /// <summary>Reads the texts of all roots, except for those that <see cref="Prepare"/> has read. An empty text counts as not read.</summary>
    static (bool IsRead, object? Value)[] ReadRoots(FieldInfo[] roots, string[] texts, bool mayBeAhead)
    {
        var ahead = mayBeAhead && _ahead is { IsCompletedSuccessfully: true } prepared ? prepared.Result : [];
        // The objects belong to this tree now.
        _ahead = null;
        var values = new (bool IsRead, object? Value)[roots.Length];
        List<int> others = [];
        for (int i = 0; i < roots.Length; i++)
        {
            if (ahead.TryGetValue(roots[i].Name, out var read) && read.Text == texts[i]) values[i] = (true, read.Value);
            else if (texts[i] != "") others.Add(i);
        }
        // The first reading of each record takes a hundred times as long as the next, so it is spread over many threads.
        if (others.Count > 0) Parallel.ForEach(others, i => values[i] = Read(roots[i], texts[i]));
        return values;
    }

    static (bool IsRead, object? Value) Read(FieldInfo root, string text)
    {
        try
        {
            return (true, SaveJson.ReadRoot(text, root.FieldType));
        }
        catch (Exception e)
        {
            Log.Exception(e, $"The root {root.Name} of the save cannot be read.");
            return default;
        }
    }
}
