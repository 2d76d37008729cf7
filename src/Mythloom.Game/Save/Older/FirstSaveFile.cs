using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>
/// The file in which the first builds kept the save. It is only read to take that save over. Its text is scrambled, which is a form and
/// no protection.
/// </summary>
static class FirstSaveFile
{
    const string Codeword = "MYTHLOOM_LEGENDS";

    static (string Path, FileBasedPrefsSaveFileModel Content) _latest = ("", new());

    public static bool Exists => Preferences.Folder is not null && File.Exists(PathOf("saveData"));

    public static FileBasedPrefsSaveFileModel Read()
    {
        string path = PathOf("saveData");
        if (_latest.Path != path) _latest = (path, File.Exists(path) ? Parse(path) : new());
        return _latest.Content;
    }

    public static void Change(Action<FileBasedPrefsSaveFileModel> change)
    {
        var content = Read();
        change(content);
        string path = PathOf("saveData");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path + ".new", Scramble(JsonConvert.SerializeObject(content)));
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>The same way back.</summary>
    public static string Scramble(string text) => string.Create(text.Length, text, static (result, text) =>
    {
        for (int i = 0; i < text.Length; i++) result[i] = (char)(text[i] ^ Codeword[i % Codeword.Length]);
    });

    static FileBasedPrefsSaveFileModel Parse(string path)
    {
        try
        {
            return JsonConvert.DeserializeObject<FileBasedPrefsSaveFileModel>(Scramble(File.ReadAllText(path))) ?? new();
        }
        catch (JsonException e)
        {
            Log.Exception(e, "SAVE FILE IN WRONG FORMAT, CREATING NEW SAVE FILE : " + e.Message);
            File.Move(path, PathOf("oldData"), overwrite: true);
            return new();
        }
    }

    /// <summary>The folder is named after the number of a player, which was never any other than 0.</summary>
    static string PathOf(string name) => Path.Combine(Preferences.Folder ?? "", "0", name + "1.data");
}

/// <summary>What the file holds: entries of four kinds, each under its own keys.</summary>
sealed class FileBasedPrefsSaveFileModel
{
    public Entries<string> StringData = [];
    public Entries<int> IntData = [];
    public Entries<float> FloatData = [];
    public Entries<bool> BoolData = [];

    public bool HasKey(string key) => StringData.Has(key) || IntData.Has(key) || FloatData.Has(key) || BoolData.Has(key);

    public void DeleteKey(string key)
    {
        StringData.Delete(key);
        IntData.Delete(key);
        FloatData.Delete(key);
        BoolData.Delete(key);
    }

    public sealed class Entries<T> : List<Entry<T>>
    {
        public bool Has(string key) => Exists(entry => entry.Key == key);

        public T Get(string key, T missing) => Find(entry => entry.Key == key) is { } entry ? entry.Value : missing;

        public void Delete(string key) => RemoveAll(entry => entry.Key == key);
    }

    public sealed record Entry<T>(string Key, T Value);
}
