using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Some maps of the endless mode are only offered after the run has unlocked another one.</summary>
public static class UnlockMapCondition
{
    public static bool GetValue(int idMap) => DataAPIController.GetRefData<List<int>?>(DataPath.UNLOCKED_MAP_ID)?.Contains(idMap) ?? false;
}
