namespace Mythloom.Game.Config;

/// <summary>The tables by their resource path. Each is read from its text once; later requests get the same object.</summary>
public static class TableFiles
{
    static readonly Dictionary<string, TableAsset> Loaded = [];
    static int _mistakes;

    public static bool Exists(string path) => ContentFiles.Has(FileOf(path));

    /// <exception cref="DamagedFileException">The table of a published game has a mistake. An author only misses the row.</exception>
    public static T Load<T>(string path) where T : TableAsset, new()
    {
        if (Loaded.TryGetValue(path, out var known)) return (T)known;
        if (!Exists(path)) throw new FileNotFoundException($"The table {FileOf(path)} is missing.");
        T table = new() { Name = FileOf(path) };
        Loaded.Add(path, table);
        int before = _mistakes;
        table.Fill(ContentFiles.ReadText(FileOf(path)));
        if (_mistakes > before && ContentFiles.IsPublished) throw new DamagedFileException(FileOf(path));
        return table;
    }

    /// <summary>A table from a text that has no file.</summary>
    [UnusedByGame]
    public static T Read<T>(string text) where T : TableAsset, new()
    {
        T table = new();
        table.Fill(text);
        return table;
    }

    /// <summary>Logs a mistake in a table.</summary>
    /// <param name="mistake">Begins with the table and the line.</param>
    internal static void Complain(string mistake)
    {
        _mistakes++;
        Log.Error(mistake);
    }

    [UnusedByGame]
    public static IReadOnlyCollection<TableAsset> All => Loaded.Values;

    /// <summary>Empties the cache, so that the next request reads the files again.</summary>
    public static void Forget() => Loaded.Clear();

    /// <summary>What the paths call "DataTable" is the folder of the tables.</summary>
    static string FileOf(string path) => $"tables/{path[ResourcesPath.DATATABLE_PATH.Length..]}.csv";

    static void Fill(this TableAsset table, string text)
    {
        table.ImportDataUsingJsonReader(text);
        table.OnEnable();
    }
}
