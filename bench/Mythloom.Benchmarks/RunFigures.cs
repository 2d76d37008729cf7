using System.Diagnostics;
using Mythloom.Tests.Screens;
using SkiaSharp;

namespace Mythloom.Benchmarks;

/// <summary>Time and memory of whole runs through the real screens, without a window.</summary>
static class RunFigures
{
    const int Runs = 10, Maps = 3, MostSeconds = 20, MostMegabytes = 500;

    /// <summary>After this many runs, most of what is created once and cached exists.</summary>
    const int Settled = 2 * Maps;

    /// <summary>
    /// Growth in megabytes per run that is accepted, because new enemies and cards still load their texts. A scene that isn't released would take
    /// more.
    /// </summary>
    const double Noise = .25;

    const double Megabyte = 1 << 20;

    public static void Run() => Measure("", static () => { });

    /// <summary>Draws the screen before each action, so that everything is drawn and cached as in a window.</summary>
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
            // After that always the last map, since the list has scrolled past the others.
            player.Map = Math.Min(run + 1, Maps);
            player.PlayToTheEnd();
            runs[run] = ((Environment.CpuUsage.TotalTime - start).TotalSeconds, Environment.WorkingSet / Megabyte, GC.GetTotalMemory(true) / Megabyte);
        }
        if (kind == "") Report.Under("processor time of a whole run, the longest", runs.Max(run => run.Seconds), MostSeconds, "s");
        Report.Under($"memory after {Runs} {kind}runs", runs[^1].Resident, MostMegabytes, "MB");
        Report.Print($"most memory during {Runs} {kind}runs", Process.GetCurrentProcess().PeakWorkingSet64 / Megabyte, "MB");
        Report.Under($"growth of living objects in the last {kind}runs", (runs[^1].Objects - runs[Settled - 1].Objects) / (Runs - Settled), Noise, "MB a run");
        Report.Print($"growth of memory in the last {kind}runs", (runs[^1].Resident - runs[Settled - 1].Resident) / (Runs - Settled), "MB a run");
    }
}
