using System.Diagnostics;
using Mythloom.Game.App;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>Processor use without any input: the time of all threads, in percent of one core.</summary>
static class IdleFigures
{
    /// <summary>Until all that the screen paints ahead, such as its drifting water, is painted.</summary>
    const int Settling = 15;

    const int Seconds = 10;

    public static void Run()
    {
        using GameWindow game = new();
        game.Play(() =>
        {
            game.EnterHome();
            StartedGame.MarkFeaturesSeen();
            PopupController.instance.HideAllPopup();
            Report.Under("idle at home", Measure(game.Host), 35, "% of a core");
            game.Host.SetFocus(false);
            Report.Under("idle at home, without focus", Measure(game.Host), 10, "% of a core");
        });
    }

    static double Measure(WindowHost host)
    {
        double seconds = 0;
        Wait(Settling);
        var busy = Environment.CpuUsage.TotalTime;
        Wait(Seconds);
        return 100 * (Environment.CpuUsage.TotalTime - busy).TotalSeconds / seconds;

        void Wait(double wanted)
        {
            long start = Stopwatch.GetTimestamp();
            host.RunUntil(() => Stopwatch.GetElapsedTime(start).TotalSeconds >= wanted, atMost: double.PositiveInfinity);
            seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
    }
}
