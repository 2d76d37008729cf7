using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>Creates the record of a weekly pass, for a new save and for each new week.</summary>
public static class DataPlayerAchievementAPI
{
    public static WeeklyPassData CreateNewWeeklyPassData(DateTime start)
    {
        int steps = ConfigController.ConfigWeeklyPass.Records.Count;
        return new() { startTime = start, normalRewardClaimed = new bool[steps], premiumRewardClaimed = new bool[steps] };
    }
}
