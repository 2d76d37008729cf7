/*
 * Starts a given countdown with the seconds left until the daily reset. These are computed once
 * per call, so the next day needs another call.
 */
using Mythloom.Game.Save;

namespace Mythloom.Screens.Widgets;

public static class DailyCountdown
{
    extension(TimerUtility)
    {
        /// <summary>Counts down to the next daily reset.</summary>
        public static void DailyCounting(TimerCountdown counter, string prefix = "", string divider = " ", Action? onComplete = null) =>
            counter.StartTime(1, (float)(DataAPIController.DailyQuestNexResetTime - TimerUtility.GetNow()).TotalSeconds, prefix, divider, onComplete);
    }
}
