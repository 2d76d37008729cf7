using System.Diagnostics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Run;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>Finds stutters in a new player's first run: the longest frame on each screen from the title to the result, in a real window.</summary>
static class RoadFigures
{
    const int Goal = 33;

    /// <summary>Milliseconds of a frame that keeps the pace of the display.</summary>
    const int Smooth = 16;

    const string Loading = "loading", Cards = "a battle, while cards fly";

    static bool _isAtDeck;

    /// <summary>In percent of the frames of a battle.</summary>
    static double LeastSmooth => SpareCores.AreFew ? 98.5 : 99;

    public static void Run()
    {
        OrderedDictionary<string, List<double>> frames = [];
        using (GameWindow game = new())
        {
            game.Play(() =>
            {
                game.Host.FrameShown += time =>
                {
                    string place = Place();
                    frames.TryAdd(place, []);
                    frames[place].Add(time.TotalMilliseconds);
                };
                Walk(game);
            });
        }
        foreach (var (place, times) in frames)
        {
            int goal = place == Cards ? Pulse.Goal : Goal;
            string others = $"{times.Count(time => time >= goal)} of {times.Count} too long, median {times.Order().ElementAt(times.Count / 2):F0} ms";
            Report.Under($"longest frame in {place} ({others})", times.Max(), goal, "ms");
            if (place == Cards)
                Report.AtLeast($"frames under {Smooth} ms in {place}", 100d * times.Count(static time => time < Smooth) / times.Count, LeastSmooth, "%");
        }
        Report.Print("most memory on that road", Process.GetCurrentProcess().PeakWorkingSet64 >> 20, "MB");
    }

    static void Walk(GameWindow game)
    {
        Chance.Restart(1);
        Opening.Start();
        game.Host.RunUntil(() => BootLoader.IS_INITIALIZED && !LoadingController.IsCovered, atMost: 60);
        game.Host.Run(1.5);
        PointerPlayer player = new(game) { Favourite = StageEventType.Merchant };
        player.GrowHeroes();
        player.PlayUntil(() => player.Deeds[^1] == "Offer");
        LookAtDeck(game.Host);
        player.PlayToTheEnd();
    }

    static void LookAtDeck(Host hands)
    {
        _isAtDeck = true;
        // The buttons collapse by themselves after a while.
        if (!RunScene.Current!.Ui.HeaderUIManager.buttonContainer.IsShowing)
        {
            hands.Tap("Menu");
            hands.Run(.5);
        }
        hands.Tap("Deck");
        hands.Run(1.5);
        hands.Escape(.5);
        _isAtDeck = false;
    }

    static string Place() =>
        LoadingController.IsCovered || !BootLoader.IS_INITIALIZED ? Loading
        : PopupController.instance.TopPopup is { } popup ? popup.index.ToString()
        : RunScene.Current is not { } run ? $"{ViewController.instance.currentView?.index}"
        : _isAtDeck ? "the list of the deck"
        : run.Dialogue.IsShower ? "a dialogue"
        : run.Views.currentView is CombatView && run.IsSettled ? Cards
        : run.Views.currentViewIndex.ToString();
}
