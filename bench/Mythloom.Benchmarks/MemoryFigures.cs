using System.Diagnostics;
using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Screens.Home;
using Mythloom.Tests.Screens;
using SkiaSharp;

namespace Mythloom.Benchmarks;

/// <summary>Whether memory stays level while a player goes round through the menus, the campaign and the endless mode, and sees all of it.</summary>
static class MemoryFigures
{
    const int Rounds = 4, Most = 500;

    /// <summary>Megabytes a round that count as level: the C library gives memory back in pieces of this size.</summary>
    const double Noise = 2;

    static readonly Gate[] Menus =
        [Gates.Shop, Gates.Merchant, Gates.Summon, Gates.Heroes, Gates.Cards, Gates.Storage, Gates.Mirage, Gates.Challenge, Gates.Expedition, Gates.Dungeon];

    public static void Run()
    {
        using var screen = SKSurface.Create(new SKImageInfo((int)Stage.CanvasSize.X, (int)Stage.CanvasSize.Y));
        using StartedGame game = new();
        void Look(string deed) => Stage.Draw(screen.Canvas);

        EndlessPointerPlayer endless = new(game);
        PointerPlayer campaign = new(game) { Doing = Look, Map = 3 };
        endless.Hands.Doing = Look;
        campaign.GrowHeroes();
        game.Command("unlock-map 2", "unlock-map 3", "unlock-endless", "character.high-score 17 240");
        game.SkipAnnouncements();
        double[] resident = new double[Rounds];
        for (int round = 0; round < Rounds; round++)
        {
            campaign.PlayToTheEnd();
            endless.Begin(difficulty: 1);
            endless.PlayToTheEnd();
            Visit(game, Look);
            GC.Collect();
            resident[round] = Environment.WorkingSet / (double)(1 << 20);
            Report.Tell($"memory after round {round + 1}", resident[round], "MB");
        }
        Report.Under("most memory", Process.GetCurrentProcess().PeakWorkingSet64 >> 20, Most, "MB");
        Report.Under("growth in the last round", resident[^1] - resident[^2], Noise, "MB");
    }

    static void Visit(StartedGame game, Action<string> look)
    {
        foreach (var gate in Menus)
        {
            game.Stage.Run(1);
            PopupController.instance.HideAllPopup();
            ViewController.instance.OnSwitchView(ViewIndex.HomeView);
            game.Stage.Run(1);
            PopupController.instance.HideAllPopup();
            gate.TryEnter();
            game.Stage.Run(2);
            look("");
        }
        PopupController.instance.HideAllPopup();
        ViewController.instance.OnSwitchView(ViewIndex.HomeView);
        game.Stage.Run(2);
    }
}
