using System.Globalization;

namespace Mythloom.Game.Save;

public sealed partial class DataBaseLocal
{
    public bool IsDirty => _writer.IsDirty;

    public bool IsFailing => _writer.IsFailing;

    /// <summary>Converts the text of a whole save, of this version or an older one, to a tree of this version.</summary>
    public static PlayerData ConvertStringToData(string text, bool isCheckData)
    {
        int version = int.Parse(Extentions.GetValueByPath(text, nameof(PlayerData.DataVersionFix)) ?? "", CultureInfo.InvariantCulture);
        if (version > DataAPIController.CURRENT_DATA_VERSION)
            throw new InvalidDataException($"The save is of version {version}, which this game does not know.");
        var tree = StoredSave.VersionConvert(StoredSave.GetCurrentDataVersion(text, version) ?? throw new InvalidDataException("The text is no save."));
        if (isCheckData) tree.CheckData();
        return tree;
    }

    /// <summary>Runs after <see cref="CreateNewData"/>.</summary>
    public static Action? OnRefreshPlayerpref { get; set; }

    /// <summary>Clears all preferences, also on disk.</summary>
    [UnusedByGame]
    public static void DeleteAccount()
    {
        Preferences.DeleteAll();
        Preferences.Flush();
    }

    /// <summary>Starts to use a whole save of the current version from its text. Nothing is queued for saving.</summary>
    [UnusedByGame]
    public void CreateNewData(string text)
    {
        playerData = StoredSave.GetCurrentDataVersion(text, DataAPIController.CURRENT_DATA_VERSION) as PlayerData
            ?? throw new InvalidDataException("The text is no save.");
        SwitchToMainData(isOverride: false);
        OnRefreshPlayerpref?.Invoke();
    }

    /// <summary>For reports: JSON without null values, as UTF-8 in GZIP.</summary>
    public static byte[] GetCompressData(object? value) => StringCompressor.Zip(SaveJson.WriteTree(value));

    [UnusedByGame]
    public static string GetDecompressedData(string text, int version) => StringCompressor.Unzip(text);

    /// <summary>Called when the new tree is complete. The next save includes all of it, because a part of a save would be taken for an old one.</summary>
    public void Complete()
    {
        IsComplete = true;
        SaveData(isForceSave: false);
    }

    /// <summary>Saves every root soon, or from the next frame on. While saving is off, this waits for the next save, which then includes all roots.</summary>
    public void SaveData(bool isForceSave)
    {
        foreach (var root in StoredSave.RootsOf(typeof(PlayerData))) RegisterSaveDataByRoot(root.Name);
        if (isForceSave && DataAPIController.IsSaveData) _writer.WriteSoon();
    }

    /// <summary>Saves what has changed from the next frame on.</summary>
    public void ForceSaveData() => _writer.WriteSoon();

    /// <summary>Once a frame, with the seconds of real time since the start.</summary>
    public void Step(double time) => _writer.IESaveDataByRootName(time);

    /// <summary>Writes all changes of the main copy to disk before it returns.</summary>
    public bool SaveIntoDevice() => _writer.Drain();

    /// <summary>Stops saving, because another save replaces this one.</summary>
    public void Stop() => _writer.Stop();
}
