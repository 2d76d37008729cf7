using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Game.Services;

/// <summary>Keeps players from paying to replace what the clock replaces in a moment anyway.</summary>
public static class NextGoods
{
    /// <summary>In seconds. Nobody can choose from goods that stay for less.</summary>
    const double ShortestStay = 5;

    /// <summary>If the next ones are that near, the player is told when they come.</summary>
    /// <param name="announcement">Key of the general text before the time.</param>
    public static bool AreNear(double secondsLeft, string announcement)
    {
        if (secondsLeft > ShortestStay) return false;
        string time = TimerUtility.FloatToTimeString((float)Math.Max(secondsLeft, 0), displayHours: true);
        FlashNoti.ShowPopup(Texts.Compose($"{Texts.General(announcement)} {time}"));
        return true;
    }
}
