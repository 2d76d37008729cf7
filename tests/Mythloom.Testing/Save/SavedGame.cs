using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Save;

/// <summary>A game with a save in its own folder. The save is new unless specified otherwise.</summary>
public sealed class SavedGame : IDisposable
{
    static readonly Lazy<Task> Tables = new(() => ConfigController.InitConfig());

    readonly List<IDisposable> _joined = [];
    readonly List<(string, string)> _notices = [];

    public SavedGame(bool isStarted = true)
    {
        LoadTables();
        IServicePresenter.Current = IServicePresenter.Silent;
        DataAPIController.OnNotice += Hear;
        Preferences.Open(Folder.Path);
        if (isStarted) Start();
    }

    public Headless Stage { get; } = new();

    public TemporaryFolder Folder { get; } = new();

    /// <summary>Title and text of all messages shown to the player.</summary>
    public IReadOnlyList<(string, string)> Notices => _notices;

    /// <summary>Loads the game's own tables, once for all tests.</summary>
    public static void LoadTables() => Tables.Value.GetAwaiter().GetResult();

    /// <summary>For long series of games that are never resumed: keeps the save in memory only from now on.</summary>
    public static void StopWriting()
    {
        foreach (var node in Mythloom.Engine.Stage.Root.Children.Where(static node => node.Name.Contains("SaveKeeper")).ToList()) node.Destroy();
    }

    /// <summary>Starts the game in the same way as the login. Returns whether the save is new.</summary>
    public bool Start()
    {
        DataAPIController.FinalizeDataAPI();
        DataAPIController.IsSaveData = false;
        bool isLoaded = false;
        bool isNew = DataAPIController.OnInit(() => isLoaded = true);
        if (isLoaded) DataAPIController.IsSaveData = true;
        return isNew;
    }

    /// <summary>Like <see cref="Start"/>, but as on a slow machine, where it takes many frames.</summary>
    /// <param name="meanwhile">Called before each of these frames.</param>
    public void StartSlowly(Action meanwhile)
    {
        DataAPIController.FinalizeDataAPI();
        DataAPIController.IsSaveData = false;
        Stage.PretendsToBeLate = true;
        var start = DataAPIController.OnInitAsync(isInitNew: false);
        while (!start.IsCompleted)
        {
            meanwhile();
            Stage.Step();
        }
        Stage.PretendsToBeLate = false;
        start.GetAwaiter().GetResult();
        DataAPIController.IsSaveData = true;
    }

    /// <summary>Simulates a crash, and starts the game again.</summary>
    public bool Crash()
    {
        // Everything that was not written to disk is lost.
        var files = Directory.GetFiles(Folder.Path, "preferences.*").Where(file => !file.EndsWith("lock")).ToDictionary(file => file, File.ReadAllBytes);
        Preferences.Close();
        foreach (string file in Directory.GetFiles(Folder.Path, "preferences.*")) File.Delete(file);
        foreach (var (file, bytes) in files) File.WriteAllBytes(file, bytes);
        Preferences.Open(Folder.Path);
        return Start();
    }

    /// <summary>Records the changes at these paths until the end of the game, in order.</summary>
    public List<(string Path, object? Value)> Listen(params ReadOnlySpan<string> paths)
    {
        var heard = new List<(string, object?)>();
        foreach (string path in paths) _joined.Add(DataTrigger.RegisterValueChange(path, value => heard.Add((path, value))));
        return heard;
    }

    public void Join(IDisposable handle) => _joined.Add(handle);

    public void Dispose()
    {
        foreach (var handle in _joined) handle.Dispose();
        if (!DataAPIController.IsModelNull)
        {
            if (DataAPIController.IsUsingTemporaryData) DataAPIController.SwitchToMainData(false);
            DataAPIController.DeleteData();
        }
        DataAPIController.OnNotice -= Hear;
        DataAPIController.IsSaveDataOnly = true;
        DataPath.SetupModePath("");
        Stage.Dispose();
        DataAPIController.Unload();
        Folder.Dispose();
    }

    void Hear(string title, string text) => _notices.Add((title, text));
}
