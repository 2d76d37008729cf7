using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

public static class ExpeditionBadge
{
    /// <summary>Shows the badge if the first expedition that was sent out is back or its time is up.</summary>
    public static void Raise()
    {
        var data = DataAPIController.GetRefData<AutoModeData>(DataPath.AUTO_MODE_DATA);
        bool isLit = data.runs.Find(run => run.state is not (AutoRunState.NONE or AutoRunState.INQUEUE))?.state switch
        {
            null => false,
            AutoRunState.ONGOING or AutoRunState.WAITING => data.nextQueueTime < TimerUtility.GetNow(),
            _ => true,
        };
        DataNotiTrigger.TriggerEventData(NotiType.AutomodeFinish, isLit);
    }
}
