using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>An effect of the hidden spring: the next choices of a stage show the real events instead of their groups.</summary>
public static class ClearSight
{
    public static bool IsActive => OffersLeft > 0;

    static int OffersLeft => DataAPIController.GetData<int>(DataPath.STAGE_EVENT_HIDDEN_SPRING_ATTEMPT);

    /// <summary>Called when the player has chosen. Only then one use is spent, so returning to the same choice costs nothing.</summary>
    public static void UseUp()
    {
        if (IsActive) DataAPIController.SetData(OffersLeft - 1, DataPath.STAGE_EVENT_HIDDEN_SPRING_ATTEMPT);
    }
}
