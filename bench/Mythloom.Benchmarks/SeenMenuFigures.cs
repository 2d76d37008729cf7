using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Services;
using Mythloom.Screens.Console;
using Mythloom.Screens.Home;
using Mythloom.Screens.LimitedEvents;
using Mythloom.Screens.Quarry;

namespace Mythloom.Benchmarks;

/// <summary>The longest frame, with drawing, in which a screen of the market or the quests first opens from home.</summary>
static class SeenMenuFigures
{
    const int Goal = 50, BlastGoal = 33, LargestFloor = 20;

    public static void Run()
    {
        using GameWindow game = new();
        game.Play(() =>
        {
            game.EnterHome();
            foreach (string command in (string[])["unlock-map 2", "unlock-map 3", "unlock-endless", "add-character 500", "character.high-score 17 240"])
                DebugConsole.Commands.Run(command);
            double longest = 0;
            game.Host.FrameShown += time => longest = Math.Max(longest, time.TotalMilliseconds);
            (string, Gate)[] screens =
            [
                ("the shop", Gates.Shop), ("the hall", Gates.Merchant), ("daily quests", Gates.DailyQuests), ("achievements", Gates.Achievements),
                ("the gifts", Gates.Gifts), ("the summons", Gates.Summon), ("the mirage", Gates.Mirage), ("the expeditions", Gates.Expedition),
                ("the challenges", Gates.Challenge), ("a challenge", new(ViewIndex.SelectChallengeLevelView)), ("the storage", Gates.Storage),
                ("the endless difficulties", Gates.Endless), ("the endless heroes", new(ViewIndex.PrepareEndlessView)), ("the events", Gates.Event),
            ];
            foreach (var (name, gate) in screens)
            {
                ViewController.instance.OnSwitchView(ViewIndex.HomeView);
                game.Host.Run(1);
                PopupController.instance.HideAllPopup();
                game.Host.Run(1);
                PopupController.instance.HideAllPopup();
                // Inside a frame, as a click would be.
                longest = 0;
                Enter(gate).Forget();
                game.Host.Run(1.5);
                Report.Under($"open {name}, the longest frame", longest, Goal, "ms");
            }

            var events = ViewController.instance.GetView<LimitedEventView>(ViewIndex.LimitedEventView)!;
            foreach (var (i, tab) in events.Containers.Index().Where(tab => !tab.Item.HasEnded))
            {
                longest = 0;
                Select(events, i).Forget();
                game.Host.Run(1.5);
                Report.Under($"open the tab {tab.TabEventName()}, the longest frame", longest, Goal, "ms");
            }

            var quarry = events.Containers.OfType<QuarryEventContainer>().Single();
            while (QuarryEventAPI.CurrentFloor < LargestFloor) QuarryEventAPI.NextFloor();
            Select(events, events.Containers.ToList().IndexOf(quarry)).Forget();
            game.Host.Run(2);
            foreach (var tool in (QuarryTool[])[QuarryTool.DiamondPickaxe, QuarryTool.Bomb, QuarryTool.Missiles, QuarryTool.Scan])
            {
                DataInventoryAPI.AddItem(QuarryEventAPI.ItemOf(tool));
                quarry.ToolController.OnSelectTool(tool);
                game.Host.Run(1);
                longest = 0;
                Dig(quarry, QuarryEventAPI.Blocks.MaxBy(block => QuarryTurns.AreaOf(tool, block).Count)).Forget();
                game.Host.Run(2);
                Report.Under($"use the {tool} in the quarry, the longest frame", longest, BlastGoal, "ms");
            }
        });

        static async Task Select(LimitedEventView events, int tab)
        {
            await Wait.NextFrame;
            events.SelectTab(tab);
        }

        static async Task Dig(QuarryEventContainer quarry, int block)
        {
            await Wait.NextFrame;
            quarry.OnSelectBlock(block);
        }

        static async Task Enter(Gate gate)
        {
            await Wait.NextFrame;
            if (!gate.TryEnter()) throw new InvalidOperationException("The gate is shut.");
        }
    }
}
