using System.Diagnostics;
using Mythloom.Game.App;
using Mythloom.Game.Services;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>The longest frame (without drawing) while a collection of every card with every gem opens, scrolls and is filtered.</summary>
static class LibraryFigures
{
    const int OpenGoal = 50, UseGoal = 33, Frames = 30;

    public static void Run()
    {
        using StartedGame game = new();
        game.EnterHome();
        game.Command("character.high-score 17 240", "add-all-card 3");
        Game.Collection.HeroDecks.CheckCardRewardClaimable(out _, out _);
        PopupController.instance.HideAllPopup();
        var stage = game.Stage;
        stage.Run(2);
        Report.Under($"open a collection of {DataCustomDeckAPI.Stacks().Count} stacks",
            Longest(static () => ViewController.instance.OnSwitchView(ViewIndex.CardLibraryView)), OpenGoal, "ms");
        Report.Under("scroll it", Enumerable.Range(0, Frames).Max(_ => Longest(() => stage.Wheel(Stage.PixelSize / 2, -5))), UseGoal, "ms");
        stage.TapEach(1, "Filter", "card_rarity 2");
        Report.Under("filter it", Longest(() => stage.Tap("ApplyFilter")), UseGoal, "ms");

        double Longest(Action begin) => Enumerable.Range(0, Frames).Max(frame =>
        {
            long start = Stopwatch.GetTimestamp();
            if (frame == 0) begin();
            stage.Step();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        });
    }
}
