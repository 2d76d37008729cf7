using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>The saved flags and counters of key events. They are stored under the number of the event, not under its name.</summary>
public static class KeyEventFlags
{
    public static int GetCount(KeyEvent key) => DataAPIController.GetData<int>(DataPath.CACHE_INT_FLAG, (int)key);

    public static void SetCount(KeyEvent key, int count) => DataAPIController.SetData(count, DataPath.CACHE_INT_FLAG, (int)key);

    /// <summary>Returns the new number.</summary>
    public static int Count(KeyEvent key) => DataAPIController.ChangeAmountIntData(1, DataPath.CACHE_INT_FLAG, (int)key, false);

    public static bool IsSet(KeyEvent key) => DataAPIController.GetData<bool>(DataPath.CACHE_BOOL_FLAG, (int)key);

    public static void Set(KeyEvent key, bool isSet) => DataAPIController.SetData(isSet, DataPath.CACHE_BOOL_FLAG, (int)key);
}
