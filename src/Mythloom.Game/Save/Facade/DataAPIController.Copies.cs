namespace Mythloom.Game.Save;

/// <summary>Battles and branching events run on a temporary copy of the save, until their result is final.</summary>
public static partial class DataAPIController
{
    /// <summary>
    /// Raised when the changes of the temporary copy were kept (true) or discarded. Listeners that hold back their own progress must do the same with it.
    /// </summary>
    public static event Action<bool>? OnTempDataSettled;

    public static bool IsUsingTemporaryData => model?.isUsingTemporaryData ?? false;

    /// <summary>
    /// If false, changes stay in memory: while the game starts, or uses the temporary copy. Setting it to true saves what was written meanwhile.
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
    [UnusedByGame]
    public static bool IsSaveDataOnly { get => isSaveData; set => isSaveData = value; }

    /// <summary>Changes the whole tree in place and saves it, without notifying listeners. Not for use during a battle.</summary>
    internal static void ChangeEverywhere(Action<PlayerData> change) => Model.ChangeEverywhere(change);

    public static void SwitchToTempData()
    {
        Log.Information("Save into temp data");
        IsSaveData = false;
        Model.SwitchToTempData();
    }

    /// <summary>A checkpoint: keeps the changes made so far and continues with the temporary copy.</summary>
    public static void SaveTempData()
    {
        Log.CallEachSafely(OnTempDataSettled, listener => listener(true));
        Model.SaveTempData();
    }

    /// <summary>Nodes that were obtained before belong to a tree that is no longer used.</summary>
    /// <param name="isOverride">Whether the changes of the temporary copy are kept.</param>
    public static void SwitchToMainData(bool isOverride)
    {
        Model.SwitchToMainData(isOverride);
        Log.CallEachSafely(OnTempDataSettled, listener => listener(isOverride));
        IsSaveData = true;
    }
}
