namespace Mythloom.Engine;

/// <summary>
/// All pictures that tables and rules ask for by name. "content/pictures" says what each name is; nothing is painted before it is drawn.
/// Main thread only.
/// </summary>
public static class Pictures
{
    const string Folder = "pictures/", Suffix = ".png";

    static Dictionary<string, PictureEntry>? _byName;
    static Dictionary<string, List<string>> _byFolder = [], _byLabel = [];

    /// <summary>Whether a name is known: a path, or only its last part, with or without ".png", or "sheet[name]".</summary>
    public static bool Has(string name) => ByName.TryGetValue(Normal(name), out var entry) && entry != PictureEntry.Missing;

    /// <summary>The picture of a name, the same object each time. None, and logged once, when the name is unknown.</summary>
    public static Artwork? Find(string name)
    {
        if (ByName.TryGetValue(Normal(name), out var entry)) return entry.Artwork;
        Log.Warning($"There is no picture {name}");
        ByName[Normal(name)] = PictureEntry.Missing;
        return null;
    }

    /// <summary>Names of the pictures that lie in a folder, without the folder.</summary>
    public static IReadOnlyList<string> InFolder(string folder) => Read(_byFolder, folder.TrimEnd('/'));

    /// <summary>Names of the pictures that carry a label.</summary>
    public static IReadOnlyList<string> Labelled(string label) => Read(_byLabel, label);

    /// <summary>What is wrong with the files, each with its file, line and column.</summary>
    public static IReadOnlyList<string> Check()
    {
        var mistakes = new List<string>();
        Read(mistakes.Add);
        return mistakes;
    }

    static Dictionary<string, PictureEntry> ByName => _byName ??= Read(Log.Error);

    static IReadOnlyList<string> Read(Dictionary<string, List<string>> names, string key)
    {
        _ = ByName;
        return names.GetValueOrDefault(key) ?? [];
    }

    static string Normal(string name)
    {
        if (name.EndsWith(']')) name = name[..^1].Replace('[', '/');
        return name.EndsWith(Suffix, StringComparison.Ordinal) ? name[..^Suffix.Length] : name;
    }

    static Dictionary<string, PictureEntry> Read(Action<string> complain)
    {
        var names = new Dictionary<string, PictureEntry>();
        (_byFolder, _byLabel) = ([], []);
        foreach (string file in ContentFiles.Names(Folder, ".txt"))
            foreach (var entry in PictureFile.Read($"{Folder}{file}.txt", complain))
            {
                string path = entry.Folder.Length > 0 ? $"{entry.Folder}/{entry.Name}" : entry.Name;
                if (!names.TryAdd(path, entry) && names[path].Folder == entry.Folder) complain($"{entry.Place}: {path} stands there twice");
                // The bare name belongs to whoever has it first; the others are found by their path.
                names.TryAdd(entry.Name, entry);
                Add(_byFolder, entry.Folder, entry.Name);
                foreach (string label in entry.Labels) Add(_byLabel, label, entry.Name);
            }
        return names;
    }

    static void Add(Dictionary<string, List<string>> lists, string key, string name)
    {
        if (!lists.TryGetValue(key, out var names)) lists[key] = names = [];
        names.Add(name);
    }
}

/// <summary>A name and how to make its picture. The place is where it stands in the files.</summary>
sealed class PictureEntry(string folder, string name, string[] labels, string place, Func<Artwork?> make)
{
    public static readonly PictureEntry Missing = new("", "", [], "", () => null);

    readonly Lazy<Artwork?> _artwork = new(make);

    public string Folder => folder;

    public string Name => name;

    public string[] Labels => labels;

    public string Place => place;

    public Artwork? Artwork => _artwork.Value;
}
