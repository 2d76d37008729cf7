namespace Mythloom.Game.Save;

/// <summary>The access to the save for the whole game. Values are read and written by slash paths; see <see cref="DataPath"/> for their names.</summary>
public static partial class DataAPIController
{
    /// <summary>
    /// The version of every save that this game writes. A game with a lower one leaves such a save alone and asks for an update. Raised with each release whose
    /// tables have new ids, because an older game would remove what it does not know: cards from decks, and whole runs.
    /// </summary>
    public const int CURRENT_DATA_VERSION = 2;

    public const int CURRENT_SERVER_VERSION = 1;
    public const int BRANCH_VERSION = 1;

    /// <summary>Seconds between two messages about a save that cannot be written, even if it can be written in between.</summary>
    const double FailureNoticePause = 60;

    static readonly (string Title, string Text) UpgradeNeeded = ("notice", "please_upgrade_newest_game_version"), LoadFailed = ("warning", "load_data_failed");
    static readonly (string Title, string Text) SaveFailed = ("warning", "save_to_disk_failed");

    static DataBaseLocal? model;
    static bool isSaveData = true;

    /// <summary>Whether something was written since saving was last switched on.</summary>
    static bool isDirty;

    static bool _isInitialized;

    /// <summary>Whether the player was told that the save cannot be written, since the last time that it could.</summary>
    static bool _isFailureTold;

    /// <summary>The time of the next message about it at the earliest.</summary>
    static double _nextFailureNotice;

    /// <summary>Called when a currency of the run changed, with the new amount and the currency.</summary>
    public static Action<int, CurrencyType>? OnUsingCurrency { get; set; }

    /// <summary>Raised to show the player a message about the save: keys of a title and a text.</summary>
    public static event Action<string, string>? OnNotice;

    /// <summary>Raised when a stored save was loaded without some of its parts, or could not be loaded at all.</summary>
    public static event Action? OnDamaged;

    /// <summary>
    /// Raised when code that holds progress of its own must write it to the save: the game may end, the scene has changed, or five minutes have passed. Never
    /// raised during a battle.
    /// </summary>
    public static event Action? OnSavingIntoDevice;

    public static bool IsModelNull => model is null;

    /// <summary>Whether the last attempt to write the save failed. It is repeated every few seconds.</summary>
    public static bool IsSaveFailing => model?.IsFailing == true;

    /// <summary>Whether changes are not on the disk yet.</summary>
    public static bool IsSaving => model?.IsDirty == true;

    /// <summary>Whether there is a save to load.</summary>
    public static bool IsHavePlayerData => StoredSave.Exists;

    /// <summary>A copy of the whole current tree.</summary>
    public static PlayerData DataClone => Model.GetDataClone();

    /// <summary>
    /// A copy of the save for another device. During a battle it is that of the last checkpoint, because the battle cannot be resumed from within a turn.
    /// </summary>
    public static PlayerData MainClone => Model.GetMainClone();

    static DataBaseLocal Model => model ?? throw new InvalidOperationException("No save is loaded.");

    /// <summary>Prepares the first load, which is slow otherwise. Call it while the player is not waiting.</summary>
    public static Task Prepare() => StoredSave.Prepare();

    /// <summary>
    /// Loads the save, or creates one for a new player. A save of a newer game is not changed: nothing is loaded, the completion does not run, and the player
    /// gets a message.
    /// </summary>
    /// <returns>Whether the save is a new one.</returns>
    public static bool OnInit(Action? completion = null, bool isInitNew = false)
    {
        if (IsRefused(isInitNew)) return false;
        bool isNew = !TryRead(isInitNew);
        if (isNew) CreateTree(inTime: false).GetAwaiter().GetResult();
        else UpdateLoaded();
        Start(isNew);
        ResetWeek();
        completion?.Invoke();
        return isNew;
    }

    /// <summary>Like <see cref="OnInit(Action?, bool)"/>, but spread over several frames, because all of it is too much for one.</summary>
    /// <returns>Whether the save is a new one; null if nothing was loaded.</returns>
    public static async Task<bool?> OnInitAsync(bool isInitNew)
    {
        if (IsRefused(isInitNew)) return null;
        bool isNew = !TryRead(isInitNew);
        if (isNew) await CreateTree(inTime: true);
        await Wait.NextFrame;
        if (!isNew)
        {
            await SaveSteps.LoadCheck.RunAllInTime(static step => step());
            await Wait.NextFrame;
        }
        if (TryBeginServices()) await SaveSteps.Start.RunAllInTime(static step => step());
        SaveStart(isNew);
        ResetWeek();
        return isNew;
    }

    /// <summary>Like the other overload, but the completion gets a copy of the tree.</summary>
    [UnusedByGame]
    public static void OnInit(Action<PlayerData> completion, bool isInitNew) => OnInit(() => completion(DataClone), isInitNew);

    /// <summary>Creates the save of a new player and starts the services. The completion gets its tree.</summary>
    [UnusedByGame]
    public static void OnInitNewData(Action<PlayerData>? completion = null)
    {
        var tree = CreateTree(inTime: false).GetAwaiter().GetResult();
        Start(isNew: true);
        completion?.Invoke(tree);
    }

    static bool IsRefused(bool isInitNew)
    {
        if (isInitNew || !StoredSave.IsTooNew) return false;
        RaiseNotice(UpgradeNeeded);
        return true;
    }

    /// <returns>False if a new save has to be created.</returns>
    static bool TryRead(bool isInitNew)
    {
        if (isInitNew) return false;
        model?.SaveIntoDevice();
        return TryLoad();
    }

    static void UpdateLoaded() => SaveSteps.LoadCheck.RunAll(step => step());

    static void Start(bool isNew)
    {
        InitializeDataAPI();
        SaveStart(isNew);
    }

    /// <summary>Saves what the start of the services has changed.</summary>
    static void SaveStart(bool isNew)
    {
        Model.SaveData(isForceSave: !isNew);
        // Saving is off while the game starts; once it is on, every root of a new save is saved.
        isDirty |= isNew;
    }

    /// <param name="inTime">Takes several frames.</param>
    static async Task<PlayerData> CreateTree(bool inTime)
    {
        var tree = new PlayerData();
        Use(tree, isComplete: false);
        var created = Model;
        try
        {
            if (inTime) await SaveSteps.NewSave.RunInTime(step => step(tree));
            else SaveSteps.NewSave.Run(step => step(tree));
        }
        catch
        {
            created.Stop();
            if (model == created) model = null;
            throw;
        }
        created.Complete();
        StoredSave.ForgetSaveFile();
        return tree;
    }

    /// <summary>Lets the services update a loaded save, and starts them.</summary>
    [UnusedByGame]
    public static void CheckData()
    {
        UpdateLoaded();
        Start(isNew: false);
    }

    public static void InitializeDataAPI()
    {
        if (TryBeginServices()) SaveSteps.Start.RunAll(step => step());
    }

    public static void FinalizeDataAPI()
    {
        if (!_isInitialized) return;
        _isInitialized = false;
        SaveSteps.Stop.RunAll(step => step());
    }

    /// <summary>Removes the save from memory. A new process has none until the player enters the game.</summary>
    [UnusedByGame]
    public static void Unload()
    {
        FinalizeDataAPI();
        model = null;
    }

    /// <summary>For logging out: deletes the save and all other preferences. What is still in memory is never saved again.</summary>
    public static void DeleteData()
    {
        FinalizeDataAPI();
        model?.Stop();
        StoredSave.ForgetSaveFile();
        Preferences.DeleteAll();
        Preferences.Flush();
    }

    /// <summary>
    /// Replaces the stored save by one from the server, completely or not at all. The completion gets whether this succeeded. If so, the game must load it,
    /// and what is in memory is never saved again; if not, the current save stays in use.
    /// </summary>
    public static void SetDataFromServer(string text, Action<bool>? completion = null)
    {
        bool isReplaced;
        try
        {
            bool isReadable = int.TryParse(Extentions.GetValueByPath(text, nameof(PlayerData.DataVersionFix)), out int version);
            if (isReadable && version > CURRENT_DATA_VERSION) RaiseNotice(UpgradeNeeded);
            if (!isReadable || version > CURRENT_DATA_VERSION)
            {
                completion?.Invoke(false);
                return;
            }
            var tree = DataBaseLocal.ConvertStringToData(text, isCheckData: model is not null);
            isReplaced = StoredSave.TryReplace(tree);
            if (isReplaced) model?.Stop();
        }
        catch (Exception e)
        {
            Log.Exception(e, "The save from the server cannot be used.");
            completion?.Invoke(false);
            throw;
        }
        completion?.Invoke(isReplaced);
    }

    /// <summary>The current tree or, if none is loaded, the stored one in the form of its version; for problem reports.</summary>
    public static BaseData? GetSafeCloneData() => model?.GetDataClone() ?? StoredSave.GetUnConvertedData(out _, out _);

    /// <summary>Begins to write all changes to disk in the next frame, without waiting for more of them.</summary>
    public static void SaveSoon()
    {
        if (model is null) return;
        GatherProgress();
        if (model.IsDirty) model.ForceSaveData();
    }

    /// <summary>
    /// Writes all changes to disk before it returns; for moments at which the process may end. False if there was nothing to do, or the disk refused.
    /// </summary>
    public static bool SaveIntoDeviceIfDirty()
    {
        if (model is null) return false;
        GatherProgress();
        if (!model.IsDirty) return false;
        Log.Information("save");
        return model.SaveIntoDevice();
    }

    /// <summary>Loads the save again and notifies all listeners, as if every named value had changed.</summary>
    [UnusedByGame]
    public static void OnSyncData()
    {
        TryLoad();
        // The other paths are relative: to the root of an event, or to a run.
        foreach (string path in GetFieldValues().Where(path => path is not ("" or ['/', ..])))
        {
            try
            {
                Model.UpdateData(path, Model.Read<object?>(path, isGetClone: false));
            }
            catch (Exception e)
            {
                Log.Exception(e, "Cant Update" + path);
            }
        }
    }

    /// <summary>The named paths; those of the run as they currently are.</summary>
    public static List<string> GetFieldValues() =>
    [
        .. typeof(DataPath).GetFields().Select(path => (string)path.GetValue(null)!),
        .. typeof(DataPath).GetProperties().Select(path => (string)path.GetValue(null)!),
    ];

    /// <summary>
    /// Continues saving in the background. Call it once a frame, with the seconds of real time since the start. On a stage this happens automatically.
    /// </summary>
    public static void Step(double time)
    {
        model?.Step(time);
        _isFailureTold &= IsSaveFailing;
        if (!IsSaveFailing || _isFailureTold || time < _nextFailureNotice) return;
        (_isFailureTold, _nextFailureNotice) = (true, time + FailureNoticePause);
        RaiseNotice(SaveFailed);
    }

    /// <summary>Makes all code that holds progress of its own write it to the tree. False during a battle, and while a new tree is being created.</summary>
    internal static bool GatherProgress()
    {
        if (model is not { IsComplete: true } || IsUsingTemporaryData) return false;
        Log.CallEachSafely(OnSavingIntoDevice, static listener => listener());
        return true;
    }

    /// <summary>False if the services run already.</summary>
    static bool TryBeginServices()
    {
        if (_isInitialized) return false;
        _isInitialized = true;
        TimerUtility.OnTick.Add(static _ => ResetWeek());
        return true;
    }

    static void RaiseNotice((string Title, string Text) notice) => Log.CallEachSafely(OnNotice, listener => listener(notice.Title, notice.Text));

    static bool TryLoad()
    {
        if (!StoredSave.Exists) return false;
        var stored = StoredSave.GetUnConvertedData(out bool isOld, out bool isDamaged);
        if (isDamaged) RaiseNotice(LoadFailed);
        if (isDamaged || stored is null) Log.CallEachSafely(OnDamaged, static listener => listener());
        if (stored is null) return false;
        var tree = StoredSave.VersionConvert(stored);
        Use(tree);
        tree.CheckData();
        if (isOld) StoredSave.Replace(tree);
        return true;
    }

    static void Use(PlayerData tree, bool isComplete = true)
    {
        model?.Stop();
        (model, _isFailureTold, _nextFailureNotice) = (new(tree, isComplete), false, 0);
        StoredSave.ContinueClock();
        CachedSkins.Clear();
        SaveKeeper.Attach();
    }
}
