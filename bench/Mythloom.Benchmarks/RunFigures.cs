using System.Diagnostics;
using Mythloom.Tests.Screens;
using SkiaSharp;

namespace Mythloom.Benchmarks;

/// <summary>What whole runs through the real screens cost without a window, and what they leave behind.</summary>
static class RunFigures
{
    const int Runs = 10, Maps = 3, MostSeconds = 20, MostMegabytes = 500;

    /// <summary>By then most was seen of what is made once and kept.</summary>
    const int Settled = 2 * Maps;

    /// <summary>Megabytes a run that count as no growth: a new enemy or card still brings its words. A scene that stayed would bring more.</summary>
    const double Noise = .25;

    const double Megabyte = 1 << 20;

    public static void Run() => Measure("", static () => { });

    /// <summary>The screen is drawn before each deed, so that everything on the road is painted and kept as in a window.</summary>
    public static void RunDrawn()
    {
        using var screen = SKSurface.Create(new SKImageInfo((int)Stage.CanvasSize.X, (int)Stage.CanvasSize.Y));
        Measure("drawn ", () => Stage.Draw(screen.Canvas));
    }

    static void Measure(string kind, Action look)
    {
        using StartedGame game = new();
        PointerPlayer player = new(game) { Doing = _ => look() };
        player.GrowHeroes();
        var runs = new (double Seconds, double Resident, double Objects)[Runs];
        for (int run = 0; run < Runs; run++)
        {
            var start = Environment.CpuUsage.TotalTime;
            // Then the last, since the list has scrolled past the others.
            player.Map = Math.Min(run + 1, Maps);
            player.PlayToTheEnd();
            runs[run] = ((Environment.CpuUsage.TotalTime - start).TotalSeconds, Environment.WorkingSet / Megabyte, GC.GetTotalMemory(true) / Megabyte);
        }
        if (kind == "") Report.Under("processor time of a whole run, the longest", runs.Max(run => run.Seconds), MostSeconds, "s");
        Report.Under($"memory after {Runs} {kind}runs", runs[^1].Resident, MostMegabytes, "MB");
        Report.Tell($"most memory during {Runs} {kind}runs", Process.GetCurrentProcess().PeakWorkingSet64 / Megabyte, "MB");
        Report.Under($"growth of living objects in the last {kind}runs", (runs[^1].Objects - runs[Settled - 1].Objects) / (Runs - Settled), Noise, "MB a run");
        Report.Tell($"growth of memory in the last {kind}runs", (runs[^1].Resident - runs[Settled - 1].Resident) / (Runs - Settled), "MB a run");
    }
}
