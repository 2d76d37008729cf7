namespace Mythloom.Game.Save;

/// <summary>Battles and branching events play on a temporary copy of the save, until it is sure that they count.</summary>
public static partial class DataAPIController
{
    /// <summary>
    /// What happened on the temporary copy is kept (true) or never happened. Whoever held back progress of their own does the same with it.
    /// </summary>
    public static event Action<bool>? OnTempDataSettled;

    public static bool IsUsingTemporaryData => model?.isUsingTemporaryData ?? false;

    /// <summary>
    /// While it is off, changes stay in memory: the game is starting, or plays on the temporary copy. Turning it on saves what was written
    /// meanwhile.
    /// </summary>
    public static bool IsSaveData
    {
        get => isSaveData;
        set
        {
            isSaveData = value;
            if (!value || !isDirty) return;
            Model.SaveData(isForceSave: false);
            isDirty = false;
        }
    }

    /// <summary>The same switch, without saving what was written meanwhile.</summary>
    public static bool IsSaveDataOnly { get => isSaveData; set => isSaveData = value; }

    public static void SwitchToTempData()
    {
        Log.Information("Save into temp data");
        IsSaveData = false;
        Model.SwitchToTempData();
    }

    /// <summary>A checkpoint: what happened so far counts, and the temporary copy goes on.</summary>
    public static void SaveTempData()
    {
        Log.GuardEach(OnTempDataSettled, listener => listener(true));
        Model.SaveTempData();
    }

    /// <summary>Live nodes taken before belong to a dead tree afterwards.</summary>
    /// <param name="isOverride">Whether what happened on the temporary copy counts.</param>
    public static void SwitchToMainData(bool isOverride)
    {
        Model.SwitchToMainData(isOverride);
        Log.GuardEach(OnTempDataSettled, listener => listener(isOverride));
        IsSaveData = true;
    }
}
