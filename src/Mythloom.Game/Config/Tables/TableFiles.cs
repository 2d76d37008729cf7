namespace Mythloom.Game.Config;

/// <summary>The tables by their resource path. Each is read from its text once; whoever asks again, also while others are being read, gets the same.</summary>
public static class TableFiles
{
    const string Root = "DataTable/";

    static readonly Dictionary<string, TableAsset?> Loaded = [];

    /// <summary>What the paths call "DataTable".</summary>
    public static string Folder { get; set; } = Path.Combine(AppContext.BaseDirectory, "content", "tables");

    public static string FileOf(string path) => Path.Combine(Folder, path[Root.Length..] + ".csv");

    /// <summary>Null when there is no such table, or it is of another class.</summary>
    public static T? Load<T>(string path) where T : TableAsset, new()
    {
        if (!Loaded.TryGetValue(path, out var table))
        {
            string file = FileOf(path);
            if (File.Exists(file)) table = new T { Name = path[Root.Length..] + ".csv" };
            Loaded[path] = table;
            table?.Fill(File.ReadAllText(file));
        }
        return table as T;
    }

    /// <summary>A table from a text that has no file.</summary>
    public static T Read<T>(string text) where T : TableAsset, new()
    {
        T table = new();
        table.Fill(text);
        return table;
    }

    /// <summary>The next request reads the files again.</summary>
    public static void Forget() => Loaded.Clear();

    static void Fill(this TableAsset table, string text)
    {
        table.OnEnable();
        table.ImportDataUsingJsonReader(text);
        table.OnEnable();
    }
}
