using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>After the hidden spring, some offers show their events instead of the groups behind which these hide.</summary>
public static class ClearSight
{
    public static bool IsActive => OffersLeft > 0;

    static int OffersLeft => DataAPIController.GetData<int>(DataPath.STAGE_EVENT_HIDDEN_SPRING_ATTEMPT);

    /// <summary>The player has chosen. Only that counts, so that coming back to an offer costs nothing.</summary>
    public static void UseUp()
    {
        if (IsActive) DataAPIController.SetData(OffersLeft - 1, DataPath.STAGE_EVENT_HIDDEN_SPRING_ATTEMPT);
    }
}
