using System.Diagnostics;
using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>The longest frame while a collection of every card with every gem opens, scrolls and is filtered.</summary>
static class LibraryFigures
{
    const int OpenGoal = 50, UseGoal = 33, Frames = 30;

    /// <summary>Measures without drawing.</summary>
    public static void Run()
    {
        using StartedGame game = new();
        game.EnterHome();
        Measure(game.Stage);
    }

    public static void RunInWindow()
    {
        using GameWindow game = new();
        game.Play(() =>
        {
            game.EnterHome();
            Measure(game.Host);
        });
    }

    static void Measure(Host stage)
    {
        double longestShown = 0;
        (stage as WindowHost)?.FrameShown += time => longestShown = Math.Max(longestShown, time.TotalMilliseconds);
        DataAPIController.SetData(true, $"{DataPath.PLAYER_INFO}/{nameof(PlayerInfo.isUnlockedDungeon)}");
        DataCustomDeckAPI.AddAllCard(3);
        Game.Collection.HeroDecks.CheckCardRewardClaimable(out _, out _);
        StartedGame.MarkFeaturesSeen();
        PopupController.instance.HideAllPopup();
        stage.Run(2);
        Report.Print("longest frame at home, to compare", Longest(static () => { }), "ms");
        Report.Under($"open a collection of {DataCustomDeckAPI.Stacks().Count} stacks",
            Longest(static () => ViewController.instance.OnSwitchView(ViewIndex.CardLibraryView)), OpenGoal, "ms");
        stage.Run(1);
        Report.Print("longest frame while it stands still", Longest(static () => { }), "ms");
        ReportUse("scroll it", () => Enumerable.Range(0, Frames).Max(_ => Longest(() => stage.Wheel(Stage.PixelSize / 2, -5))));
        foreach (string button in (string[])["Filter", "card_rarity 2"])
        {
            stage.Tap(button);
            stage.Run(1);
        }
        ReportUse("filter it", () => Longest(() => stage.Tap("ApplyFilter")));

        // Scrolling and tapping take several frames with pauses between them, so in a window the goal applies to single frames.
        void ReportUse(string what, Func<double> measure)
        {
            longestShown = 0;
            double whole = measure();
            Report.Under(what, stage is WindowHost ? longestShown : whole, UseGoal, "ms");
        }

        double Longest(Action begin) => Enumerable.Range(0, Frames).Max(frame =>
        {
            long start = Stopwatch.GetTimestamp();
            if (frame == 0) begin();
            stage.Step();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        });
    }
}
