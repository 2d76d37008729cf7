namespace Mythloom.Game.Config;

/// <summary>Reads dialogues from "content/dialogues" in the form of their type. Each is read once per scene.</summary>
public sealed partial class ResourceLoader
{
    /// <summary>Reads dialogues without keeping them, on any thread: the first of a kind take longest, because their classes are examined.</summary>
    public static void TryOutDialogues<T>() where T : class
    {
        string folder = FileOf(ResourcesPath.FIXED_DIALOGUE);
        foreach (string name in ContentFiles.Names(folder, ".json")) ContentFiles.ReadJson<T>($"{folder}{name}.json");
    }

    /// <summary>Of a stage event: its type and the dialogue's name, joined by "/".</summary>
    public T? GetDialogue<T>(string path) where T : class => ReadDialogue<T>(ResourcesPath.DIALOGUE_DATA_PATH + path);

    /// <summary>All of one folder.</summary>
    public List<T> GetDialogues<T>(string folder) where T : class =>
        [.. ContentFiles.Names(FileOf(ResourcesPath.DIALOGUE_DATA_PATH + folder), ".json").Select(name => GetDialogue<T>($"{folder}/{name}")).OfType<T>()];

    /// <summary>Of a campaign's fixed event.</summary>
    public T? GetFixedDialogue<T>(string name) where T : class => ReadDialogue<T>(ResourcesPath.FIXED_DIALOGUE + name);

    /// <summary>One of those with which a monster may begin.</summary>
    [UnusedByGame]
    public T? GetMonsterDialogue<T>(int id) where T : class
    {
        string folder = ResourcesPath.MONSTER_DIALOGUE + StringUtility.ToCharacterKey(id);
        if (UtilitiesFunction.GetRandomElementOfArray(ContentFiles.Names(FileOf(folder), ".json")) is { } name) return ReadDialogue<T>($"{folder}/{name}");
        LogMissing(folder);
        return null;
    }

    T? ReadDialogue<T>(string path) where T : class
    {
        if (loadedDialogue.TryGetValue(path, out object? known)) return (T?)known;
        T? dialogue = null;
        string file = FileOf(path) + ".json";
        try
        {
            if (ContentFiles.Has(file)) dialogue = ContentFiles.ReadJson<T>(file);
            else LogMissing(path);
            (dialogue as INamedContent)?.SetPath(path[ResourcesPath.DIALOGUE_DATA_PATH.Length..]);
        }
        catch (FormatException mistake)
        {
            Log.Exception(mistake);
        }
        loadedDialogue[path] = dialogue;
        return dialogue;
    }

    static void LogMissing(string path) => Log.Error($"Cannot find any dialogue in {path}");

    static string FileOf(string path) => "dialogues/" + path[ResourcesPath.DIALOGUE_DATA_PATH.Length..];
}
