namespace Mythloom.Game.Save;

/// <summary>
/// The way to the save for the whole game. Values are read and written by slash paths; see <see cref="DataPath"/> for their names.
/// </summary>
public static partial class DataAPIController
{
    public const int CURRENT_DATA_VERSION = 1;
    public const int CURRENT_SERVER_VERSION = 1;
    public const int BRANCH_VERSION = 1;

    static readonly (string Title, string Text) UpgradeNeeded = ("notice", "please_upgrade_newest_game_version"), LoadFailed = ("warning", "load_data_failed");
    static readonly (string Title, string Text) SaveFailed = ("warning", "save_to_disk_failed");

    static DataBaseLocal? model;
    static bool isSaveData = true;

    /// <summary>Something was written since the saving switch was last turned on.</summary>
    static bool isDirty;

    static bool _isInitialized;

    /// <summary>The player was told that the save in use cannot be written.</summary>
    static bool _isFailureTold;

    /// <summary>A currency of the run changed: the new amount, and which.</summary>
    public static Action<int, CurrencyType>? OnUsingCurrency { get; set; }

    /// <summary>The save has something to tell the player: keys of a title and a text.</summary>
    public static event Action<string, string>? OnNotice;

    /// <summary>
    /// Whoever keeps progress of their own writes it into the tree now: the game may end, the scene has changed, or five minutes have passed.
    /// No battle is open.
    /// </summary>
    public static event Action? OnSavingIntoDevice;

    public static bool IsModelNull => model is null;

    /// <summary>The disk refuses the save. It is asked again every few seconds.</summary>
    public static bool IsSaveFailing => model?.IsFailing == true;

    /// <summary>There is a save to load.</summary>
    public static bool IsHavePlayerData => StoredSave.Exists;

    /// <summary>A copy of the whole tree in use.</summary>
    public static PlayerData DataClone => Model.GetDataClone();

    static DataBaseLocal Model => model ?? throw new InvalidOperationException("No save is loaded.");

    /// <summary>Makes the first load quick. For a moment at which the player looks at something else.</summary>
    public static void Prepare() => StoredSave.Prepare();

    /// <summary>
    /// Loads the save, or makes one for a new player when there is none. A save of a newer game stays as it is: then nothing is loaded, the
    /// completion does not run, and the player is told.
    /// </summary>
    /// <returns>Whether the save is a new one.</returns>
    public static bool OnInit(Action? completion = null, bool isInitNew = false)
    {
        if (!isInitNew && StoredSave.IsTooNew)
        {
            Tell(UpgradeNeeded);
            return false;
        }
        if (!isInitNew) model?.SaveIntoDevice();
        bool isNew = isInitNew || !TryLoad();
        if (isNew) OnInitNewData();
        else CheckData();
        ResetWeek();
        completion?.Invoke();
        return isNew;
    }

    /// <summary>As the other form; the completion gets a copy of the tree.</summary>
    public static void OnInit(Action<PlayerData> completion, bool isInitNew) => OnInit(() => completion(DataClone), isInitNew);

    public static void OnInitNewData(Action<PlayerData>? completion = null)
    {
        var tree = new PlayerData();
        Use(new(tree));
        try
        {
            SaveSteps.NewSave.Run(step => step(tree));
        }
        catch
        {
            // Half a player must never be saved.
            Model.Stop();
            model = null;
            throw;
        }
        StoredSave.ForgetSaveFile();
        InitializeDataAPI();
        Model.SaveData(isForceSave: false);
        // Saving is off while the game starts; then every root follows as soon as it is on.
        isDirty = true;
        completion?.Invoke(tree);
    }

    /// <summary>Lets the services bring a loaded save up to date, and starts them.</summary>
    public static void CheckData()
    {
        SaveSteps.LoadCheck.RunAll(step => step());
        InitializeDataAPI();
        Model.SaveData(isForceSave: true);
    }

    public static void InitializeDataAPI()
    {
        if (_isInitialized) return;
        _isInitialized = true;
        TimerUtility.OnTick.Add(static _ => ResetWeek());
        SaveSteps.Start.RunAll(step => step());
    }

    public static void FinalizeDataAPI()
    {
        if (!_isInitialized) return;
        _isInitialized = false;
        SaveSteps.Stop.RunAll(step => step());
    }

    /// <summary>For the log-out: wipes the save and all other preferences. What is still in memory is never saved again.</summary>
    public static void DeleteData()
    {
        FinalizeDataAPI();
        model?.Stop();
        StoredSave.ForgetSaveFile();
        Preferences.DeleteAll();
        Preferences.Flush();
    }

    /// <summary>
    /// Makes a save from the server the stored one, whole or not at all. The completion hears whether it could. If so, the game must load it,
    /// and what is in memory is never saved again; if not, the save in use goes on.
    /// </summary>
    public static void SetDataFromServer(string text, Action<bool>? completion = null)
    {
        bool isReplaced;
        try
        {
            bool isReadable = int.TryParse(Extentions.GetValueByPath(text, nameof(PlayerData.DataVersionFix)), out int version);
            if (isReadable && version > CURRENT_DATA_VERSION) Tell(UpgradeNeeded);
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

    /// <summary>The tree in use, or without one what is stored, in the form of its version; for reports of problems.</summary>
    public static BaseData? GetSafeCloneData() => model?.GetDataClone() ?? StoredSave.Read(out _, out _);

    /// <summary>
    /// Puts everything that changed on disk before it returns; for moments at which the process may end. False when there was nothing to do,
    /// or the disk refused.
    /// </summary>
    public static bool SaveIntoDeviceIfDirty()
    {
        if (model is null) return false;
        GatherProgress();
        if (!model.IsDirty) return false;
        Log.Information("save");
        return model.SaveIntoDevice();
    }

    /// <summary>Loads the save again and tells all who listen, as if every named value had changed.</summary>
    public static void OnSyncData()
    {
        TryLoad();
        // The others lead on from the root of an event, or from a run when there is one.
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

    /// <summary>The named paths; those of the run as they are now.</summary>
    public static List<string> GetFieldValues() =>
    [
        .. typeof(DataPath).GetFields().Select(path => (string)path.GetValue(null)!),
        .. typeof(DataPath).GetProperties().Select(path => (string)path.GetValue(null)!),
    ];

    /// <summary>Lets the save go on writing itself; once a frame, with the seconds of real time since the start. On a stage this happens by itself.</summary>
    public static void Step(double time)
    {
        model?.Step(time);
        if (!IsSaveFailing || _isFailureTold) return;
        _isFailureTold = true;
        Tell(SaveFailed);
    }

    /// <summary>Lets all who keep progress of their own write it into the tree. False while a battle is open.</summary>
    internal static bool GatherProgress()
    {
        if (model is null || IsUsingTemporaryData) return false;
        Log.GuardEach(OnSavingIntoDevice, static listener => listener());
        return true;
    }

    static void Tell((string Title, string Text) notice) => Log.GuardEach(OnNotice, listener => listener(notice.Title, notice.Text));

    static bool TryLoad()
    {
        if (!StoredSave.Exists) return false;
        var stored = StoredSave.Read(out bool isOld, out bool isDamaged);
        if (isDamaged) Tell(LoadFailed);
        if (stored is null) return false;
        var tree = StoredSave.Convert(stored);
        Use(new(tree));
        tree.CheckData();
        if (isOld) StoredSave.Replace(tree);
        return true;
    }

    static void Use(DataBaseLocal next)
    {
        model?.Stop();
        (model, _isFailureTold) = (next, false);
        CachedSkins.Clear();
        SaveKeeper.Attach();
    }
}
