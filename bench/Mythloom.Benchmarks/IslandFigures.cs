using System.Diagnostics;
using Mythloom.Game.Maps.Island;
using Mythloom.Game.Maps.NodeMapGen;
using Mythloom.Game.Run;
using Mythloom.Screens.Run;
using Mythloom.Tests.Maps;
using Mythloom.Tests.Screens;
using Point = Mythloom.Game.Save.NodeMapGen.Point;

namespace Mythloom.Benchmarks;

/// <summary>The island of the endless mode: whether every seed gives a valid one, and how long generating and drawing it takes.</summary>
static class IslandFigures
{
    const int Seeds = 2000;

    public static void Run()
    {
        using StartedGame game = new();
        int faulty = 0, roads = 0, broken = 0;
        float closest = float.MaxValue;
        var watch = Stopwatch.StartNew();
        for (int seed = 0; seed < Seeds; seed++)
        {
            var graph = new Map(MapGeneration.Gen(1 + seed % 4), seed).Graph;
            if (IslandCheck.FaultsOf(graph).FirstOrDefault() is { } fault) Console.WriteLine($"Fault {++faulty}, seed {seed}: {fault}");
            (roads, broken) = (roads + graph.Shapes.Roads.Count, broken + graph.Shapes.Roads.Count(road => road.IsBroken));
            closest = Math.Min(closest, IslandCheck.ClosestMarkers(graph));
        }
        Report.Under($"faulty islands of {Seeds}", faulty, 1, "count");
        Report.Print("broken roads", 100.0 * broken / roads, "%");
        Report.Print("the closest two markers", closest, "map units");
        Report.Print("build and check an island", watch.Elapsed.TotalMilliseconds / Seeds, "ms");
    }

    public static void RunInWindow()
    {
        using GameWindow game = new();
        game.Play(() =>
        {
            game.EnterHome();
            IslandOnScreen.StartEndlessRun();
            var island = game.Host.AwaitIsland();
            List<(double Wall, double Processor)> frames = [];
            double spent = ThreadClock.Seconds;
            game.Host.FrameShown += time =>
            {
                double now = ThreadClock.Seconds;
                frames.Add((time.TotalMilliseconds, 1000 * (now - spent)));
                spent = now;
            };
            foreach (var marker in island.Markers.ToList())
                game.Host.RestOn(marker, .4);
            Judge("point at every region", 33);

            game.Host.Tap(island.GetFirstNode());
            game.Host.Run(1);
            game.Host.Tap("Travel");
            game.Host.Run(.2);
            frames.Clear();
            game.Host.RunUntil(() => WorldInformation.instance!.CurrentWorldMap!.path.Count > 0);
            // In the last frame, the mode saves the choice and sets up the first stage.
            var arrival = frames[^1];
            frames.RemoveAt(frames.Count - 1);
            Judge("the hero walks", 33);
            Report.Print("he enters the region, processor time of that frame", arrival.Processor, "ms");

            game.Host.Run(3);
            frames.Clear();
            var (ui, watch) = (RunScene.Current!.Ui, Stopwatch.StartNew());
            var before = ui.Island;
            ui.LoadEndlessMap(MapGeneration.Gen(2), seed: 7, loopLevel: 1, _ => ui.OnShowEndlessMap(new NoChoice(), isNewLoop: false, null));
            game.Host.RunUntil(() => ui.Island != before);
            Report.Print("a new island is built", watch.Elapsed.TotalMilliseconds, "ms");
            game.Host.RunUntil(() => island.IsPainted);
            Report.Under("a new island is built and painted", watch.Elapsed.TotalMilliseconds, 500, "ms");
            game.Host.AwaitIsland();
            Judge("until it is shown", 50);

            void Judge(string what, int goal)
            {
                Report.Print($"{what}, the median frame", frames.Select(frame => frame.Wall).Order().ElementAt(frames.Count / 2), "ms");
                Report.Under($"{what}, the longest frame", frames.Max(frame => frame.Wall), goal, "ms");
                Report.Print($"{what}, the most processor time of a frame", frames.Max(frame => frame.Processor), "ms");
            }
        });
    }

    sealed class NoChoice : IWorldMapManager
    {
        public bool IsWalkable(bool isNextNeghbor, Point? currentPoint, Point nodePoint) => isNextNeghbor;

        public void OnSelectMap(Game.Save.NodeMapGen.Node node) => throw new InvalidOperationException("Nothing is chosen here.");
    }
}
