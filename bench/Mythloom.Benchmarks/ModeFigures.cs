using System.Diagnostics;
using Mythloom.Tests.Screens;
using SkiaSharp;

namespace Mythloom.Benchmarks;

/// <summary>Memory of a player who plays one run of each mode in turn, with every screen drawn.</summary>
static class ModeFigures
{
    const int UsualMinutes = 60, MostMegabytes = 500;

    /// <summary>Growth in megabytes per run that is accepted, because new enemies and cards still load their texts.</summary>
    const double Noise = .25;

    const double Megabyte = 1 << 20;

    /// <param name="choice">How many minutes of the game's time to play, then the seed.</param>
    public static bool Run(string[] choice)
    {
        int minutes = choice is [var first, ..] ? int.Parse(first) : UsualMinutes, seed = choice is [_, var second, ..] ? int.Parse(second) : 1;
        using var screen = SKSurface.Create(new SKImageInfo((int)Stage.CanvasSize.X, (int)Stage.CanvasSize.Y));
        using StartedGame game = new(seed: seed);
        ModesPlayer player = new(game, seed);
        player.Begin();
        player.Hands.Doing = _ => Stage.Draw(screen.Canvas);

        // One for each round, since most of what is created once and kept exists after the first.
        List<double> objects = [];
        int runs = 0;
        for (var start = game.Stage.UtcNow; objects.Count < 2 || (game.Stage.UtcNow - start).TotalMinutes < minutes;)
        {
            foreach (var mode in ModesPlayer.Modes)
            {
                player.Play(mode);
                runs++;
                GC.Collect();
                Report.Print($"memory after {(game.Stage.UtcNow - start).TotalMinutes:0} minutes, at the end of {mode}", Environment.WorkingSet / Megabyte,
                    "MB");
            }
            objects.Add(GC.GetTotalMemory(true) / Megabyte);
        }
        double perRound = (objects[^1] - objects[0]) / (objects.Count - 1);
        Report.Under($"memory after {runs} runs through all modes", Environment.WorkingSet / Megabyte, MostMegabytes, "MB");
        Report.Print("most memory on the way", Process.GetCurrentProcess().PeakWorkingSet64 / Megabyte, "MB");
        Report.Under("growth of living objects after the first round", perRound * objects.Count / runs, Noise, "MB a run");
        return !Report.IsAnyMissed;
    }
}
