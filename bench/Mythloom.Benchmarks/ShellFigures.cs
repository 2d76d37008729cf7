using System.Diagnostics;
using Mythloom.Game.App;
using Mythloom.Screens;

namespace Mythloom.Benchmarks;

/// <summary>What the player waits for between two screens.</summary>
static class ShellFigures
{
    const int Rounds = 31;

    static readonly PopupIndex[] Popups = [PopupIndex.CommonPopup, PopupIndex.SettingPopup, PopupIndex.SettingLanguagePopup];

    /// <summary>False when a figure misses its goal.</summary>
    public static bool Run()
    {
        using var game = new Headless();
        Opening.Start();
        game.RunUntil(() => BootLoader.IS_INITIALIZED && !LoadingController.IsCovered);
        double slowest = Popups.Max(popup => MeasureOpening(game, popup));
        Console.WriteLine($"open a popup, the slowest: {slowest:F2} ms (goal 5)");
        return slowest < 5;
    }

    /// <summary>The frame in which it opens, from the call to the end of the layout.</summary>
    static double MeasureOpening(Headless game, PopupIndex popup)
    {
        var times = new double[Rounds];
        foreach (ref double time in times.AsSpan())
        {
            long start = Stopwatch.GetTimestamp();
            PopupController.instance.ShowPopup(popup, null, popup == PopupIndex.CommonPopup ? CommonPopupParam.ConfirmPopup(null) : null);
            game.Step();
            time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            PopupController.instance.HidePopup(popup);
            game.Run(.4);
        }
        return times.Order().ElementAt(Rounds / 2);
    }
}
