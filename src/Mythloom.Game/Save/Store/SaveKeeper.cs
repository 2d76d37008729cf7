namespace Mythloom.Game.Save;

/// <summary>Updates the saving in every frame, across all scenes, and writes everything to disk whenever the game might end.</summary>
sealed class SaveKeeper : Singleton<SaveKeeper>
{
    /// <summary>Seconds after which code that holds progress of its own must write it to the save.</summary>
    const double SAVE_DATA_INTERVAL = 300;

    double _gathered;

    public static void Attach() => _ = instance;

    protected override void OnAwake()
    {
        Kept = true;
        Window.Paused += Save;
        Window.FocusChanged += isFocused =>
        {
            if (!isFocused) Save();
        };
        Window.Quitting += () =>
        {
            Save();
            return Task.CompletedTask;
        };
        Scenes.Unloaded.Add(_ => LeaveScene());
    }

    protected override void OnUpdate()
    {
        if (Clock.RealTime >= _gathered + SAVE_DATA_INTERVAL && DataAPIController.GatherProgress()) _gathered = Clock.RealTime;
        DataAPIController.Step(Clock.RealTime);
    }

    // Other code may have written something while the game was closing.
    protected override void OnDestroyed() => Save();

    static void Save() => DataAPIController.SaveIntoDeviceIfDirty();

    static void LeaveScene()
    {
        if (DataAPIController.IsUsingTemporaryData)
        {
            // Whoever began it is gone and won't end it, and until then nothing is saved.
            Log.Error("A temporary copy of the save has outlived its scene. Its changes are discarded.");
            DataAPIController.SwitchToMainData(isOverride: false);
        }
        DataAPIController.GatherProgress();
    }
}
