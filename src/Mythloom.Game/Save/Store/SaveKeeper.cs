namespace Mythloom.Game.Save;

/// <summary>Lets the save keep pace with the stage, through all scenes, and brings it to disk whenever the game might not come back.</summary>
sealed class SaveKeeper : Singleton<SaveKeeper>
{
    /// <summary>Seconds for which others may keep progress to themselves.</summary>
    const double LongestSecret = 300;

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
        Scenes.Unloaded.Add(_ => DataAPIController.GatherProgress());
    }

    protected override void OnUpdate()
    {
        if (Clock.RealTime >= _gathered + LongestSecret && DataAPIController.GatherProgress()) _gathered = Clock.RealTime;
        DataAPIController.Step(Clock.RealTime);
    }

    // Others may still have written something while the game said farewell.
    protected override void OnDestroyed() => Save();

    static void Save() => DataAPIController.SaveIntoDeviceIfDirty();
}
