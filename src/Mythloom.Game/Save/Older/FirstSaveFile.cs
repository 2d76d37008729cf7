using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>
/// The file in which the first builds kept the save. It is only read to convert that save. Its text is scrambled, which is part of the format and not a
/// protection.
/// </summary>
static class FirstSaveFile
{
    const string EncryptionCodeword = "MYTHLOOM_LEGENDS";

    static (string Path, FileBasedPrefsSaveFileModel Content) _latest = ("", new());

    public static bool Exists => Preferences.Folder is not null && File.Exists(PathOf(FileBasedPrefs.SaveFileName));

    public static FileBasedPrefsSaveFileModel Read()
    {
        string path = PathOf(FileBasedPrefs.SaveFileName);
        if (_latest.Path != path) _latest = (path, File.Exists(path) ? Parse(path) : new());
        return _latest.Content;
    }

    public static void Change(Action<FileBasedPrefsSaveFileModel> change)
    {
        var content = Read();
        change(content);
        Write(JsonConvert.SerializeObject(content));
    }

    /// <summary>Makes the next read go to the disk again.</summary>
    public static void Forget() => _latest = ("", new());

    public static void Write(string json)
    {
        string path = PathOf(FileBasedPrefs.SaveFileName);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path + ".new", Scramble(json));
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>Scrambling a text twice restores it.</summary>
    public static string Scramble(string text) => string.Create(text.Length, text, static (result, text) =>
    {
        for (int i = 0; i < text.Length; i++) result[i] = (char)(text[i] ^ EncryptionCodeword[i % EncryptionCodeword.Length]);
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
            SetAside(path);
            return new();
        }
    }

    static void SetAside(string path)
    {
        try
        {
            File.Move(path, PathOf("oldData"), overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} cannot be set aside: {e.Message}");
        }
    }

    /// <summary>The folder is named after the number of a player, which was always 0.</summary>
    public static string PathOf(string name) => Path.Combine(Preferences.Folder ?? "", "0", name + "1.data");
}
