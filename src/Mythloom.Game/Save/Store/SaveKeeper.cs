namespace Mythloom.Game.Save;

/// <summary>Lets the save keep pace with the stage, through all scenes, and brings it to disk whenever the game might not come back.</summary>
sealed class SaveKeeper : Singleton<SaveKeeper>
{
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
    }

    protected override void OnUpdate() => DataAPIController.Step(Clock.RealTime);

    // Others may still have written something while the game said farewell.
    protected override void OnDestroyed() => Save();

    static void Save() => DataAPIController.SaveIntoDeviceIfDirty();
}
