using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Services;
using Mythloom.Screens.Console;
using Mythloom.Screens.Home;
using Mythloom.Screens.LimitedEvents;
using Mythloom.Screens.Quarry;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>
/// The longest frame, including drawing, when the event view and each of its tabs first open and each tool of the quarry is first used. Also shows
/// the processor time of the frame thread, which other programs on the machine don't affect.
/// </summary>
static class SeenEventFigures
{
    const int TabGoal = 50, BlastGoal = 33, LargestFloor = 20;

    public static void Run()
    {
        using GameWindow game = new();
        double longest = 0, busiest = 0, clock = 0;
        game.Play(() =>
        {
            game.EnterHome();
            game.Host.Run(3);
            DebugConsole.Commands.Run("unlock-map 5");
            StartedGame.MarkFeaturesSeen();
            game.Host.FrameShown += time =>
            {
                double now = ThreadClock.Seconds;
                (longest, busiest, clock) = (Math.Max(longest, time.TotalMilliseconds), Math.Max(busiest, (now - clock) * 1000), now);
            };
            ViewController.instance.OnSwitchView(ViewIndex.EmptyView);
            game.Host.Run(1);
            Measure("come home, which prepares the first tab", TabGoal, static () => ViewController.instance.OnSwitchView(ViewIndex.HomeView), seconds: 4);
            Measure("open the events", TabGoal, static () => Gates.Event.TryEnter());

            var events = ViewController.instance.GetView<LimitedEventView>(ViewIndex.LimitedEventView)!;
            if (!events.Active) throw new InvalidOperationException("The events did not open.");
            foreach (var (i, tab) in events.Containers.Index().Skip(1)) Measure($"open the tab {tab.TabEventName()}", TabGoal, () => events.SelectTab(i));
            Measure("open the rewards of a pass", TabGoal, () => game.Host.Tap("Rewards"), isInFrame: false);

            var quarry = events.Containers.OfType<QuarryEventContainer>().Single();
            while (QuarryEventAPI.CurrentFloor < LargestFloor) QuarryEventAPI.NextFloor();
            Measure("open the quarry's largest floor", TabGoal, () => events.SelectTab(events.Containers.ToList().IndexOf(quarry)));
            foreach (var tool in (QuarryTool[])[QuarryTool.DiamondPickaxe, QuarryTool.Bomb, QuarryTool.Missiles, QuarryTool.Scan])
            {
                DataInventoryAPI.AddItem(QuarryEventAPI.ItemOf(tool));
                quarry.ToolController.OnSelectTool(tool);
                game.Host.Run(1);
                int target = QuarryEventAPI.Blocks.MaxBy(block => QuarryTurns.AreaOf(tool, block).Count);
                Measure($"use the {tool} in the quarry", BlastGoal, () => quarry.OnSelectBlock(target));
            }
        });

        void Measure(string what, int goal, Action act, bool isInFrame = true, double seconds = 2)
        {
            longest = 0;
            busiest = 0;
            clock = ThreadClock.Seconds;
            if (isInFrame) InNextFrame(act).Forget();
            else act();
            game.Host.Run(seconds);
            Report.Under($"{what}, the longest frame ({busiest:0} of processor time)", longest, goal, "ms");
        }

        static async Task InNextFrame(Action act)
        {
            await Wait.NextFrame;
            act();
        }
    }
}
