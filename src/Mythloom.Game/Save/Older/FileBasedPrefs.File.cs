using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>Reading, writing and backing up the old save file as a whole.</summary>
public static partial class FileBasedPrefs
{
    internal const string SaveFileName = "saveData";

    const string SaveFileNameBackup = "saveDataBackup";
    const int MAX_BACKUP_FILES = 5;

    public static string GetSaveFilePath() => FirstSaveFile.PathOf(SaveFileName);

    /// <param name="index">From 1, the newest.</param>
    public static string GetSaveFilePathBackup(int index) => FirstSaveFile.PathOf($"{SaveFileNameBackup}{index}");

    /// <summary>Where an unreadable file is kept.</summary>
    [UnusedByGame]
    public static string GetOldDataFilePath() => FirstSaveFile.PathOf("oldData");

    public static void CheckSaveFileExists()
    {
        if (!DoesSaveFileExist) CreateNewSaveFile();
    }

    public static void CreateNewSaveFile() => OverwriteLocalSaveFile(JsonConvert.SerializeObject(new FileBasedPrefsSaveFileModel()));

    public static FileBasedPrefsSaveFileModel GetSaveFile()
    {
        // Reading moves an unreadable file away, so it comes first.
        FirstSaveFile.Read();
        CheckSaveFileExists();
        return FirstSaveFile.Read();
    }

    [UnusedByGame]
    public static object? GetDataFromSaveFile(string key, object? defaultValue) => GetSaveFile().GetValueFromKey(key, defaultValue);

    [UnusedByGame]
    public static void AddDataToSaveFile(string key, object? value) => FirstSaveFile.Change(content => content.UpdateOrAddData(key, value));

    public static void SaveSaveFile() => WriteToSaveFile(JsonConvert.SerializeObject(GetSaveFile()));

    /// <summary>Replaces the file, but not the model that was read from it.</summary>
    public static void WriteToSaveFile(string text) => FirstSaveFile.Write(text);

    public static void OverwriteLocalSaveFile(string text)
    {
        WriteToSaveFile(text);
        FirstSaveFile.Forget();
    }

    /// <summary>The stored text, which is still scrambled.</summary>
    [UnusedByGame]
    public static string GetSaveFileAsJson()
    {
        CheckSaveFileExists();
        return File.ReadAllText(GetSaveFilePath());
    }

    [UnusedByGame]
    public static string DataScrambler(string text) => FirstSaveFile.Scramble(text);

    /// <summary>Makes the current file the newest backup and deletes the oldest.</summary>
    public static void RotateBackups()
    {
        CheckSaveFileExists();
        for (int i = MAX_BACKUP_FILES - 1; i >= 1; i--)
            if (File.Exists(GetSaveFilePathBackup(i))) File.Copy(GetSaveFilePathBackup(i), GetSaveFilePathBackup(i + 1), overwrite: true);
        File.Copy(GetSaveFilePath(), GetSaveFilePathBackup(1), overwrite: true);
    }
}
