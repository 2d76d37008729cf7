using Mythloom.Game.App;
using Mythloom.Screens.Console;
using Mythloom.Screens.Home;

namespace Mythloom.Benchmarks;

/// <summary>The longest frame, including drawing, when a screen of the market or the quests first opens from home.</summary>
static class SeenMenuFigures
{
    const int Goal = 33;

    public static void Run()
    {
        using GameWindow game = new();
        game.Play(() =>
        {
            game.EnterHome();
            foreach (string command in (string[])["unlock-map 2", "unlock-map 3", "unlock-endless", "unlock-map 5", "add-character 500",
                "character.high-score 17 240"])
                DebugConsole.Commands.Run(command);
            double longest = 0;
            game.Host.FrameShown += time => longest = Math.Max(longest, time.TotalMilliseconds);
            (string, Gate)[] screens =
            [
                ("the shop", Gates.Shop), ("the hall", Gates.Merchant), ("daily quests", Gates.DailyQuests), ("achievements", Gates.Achievements),
                ("the gifts", Gates.Gifts), ("the summons", Gates.Summon), ("the mirage", Gates.Mirage), ("the expeditions", Gates.Expedition),
                ("the challenges", Gates.Challenge), ("a challenge", new(ViewIndex.SelectChallengeLevelView)), ("the storage", Gates.Storage),
                ("the endless difficulties", Gates.Endless), ("the endless heroes", new(ViewIndex.PrepareEndlessView)),
            ];
            foreach (var (name, gate) in screens)
            {
                ViewController.instance.OnSwitchView(ViewIndex.HomeView);
                game.Host.Run(1);
                PopupController.instance.HideAllPopup();
                game.Host.Run(1);
                PopupController.instance.HideAllPopup();
                // Called inside a frame, like a click.
                longest = 0;
                Enter(gate).Forget();
                game.Host.Run(1.5);
                Report.Under($"open {name}, the longest frame", longest, Goal, "ms");
            }
        });

        static async Task Enter(Gate gate)
        {
            await Wait.NextFrame;
            if (!gate.TryEnter()) throw new InvalidOperationException("The gate is shut.");
        }
    }
}
