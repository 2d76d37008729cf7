using Mythloom.Game.App;
using Mythloom.Game.Modes;
using Mythloom.Game.Services;
using Mythloom.Screens.Dungeons;
using Mythloom.Screens.Souls;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>The longest frame, without drawing, while each screen around a dungeon opens.</summary>
static class DungeonLobbyFigures
{
    const int Hero = 17, Tier = 8;

    public static void Run()
    {
        using StartedGame game = new();
        game.EnterHome();
        game.Command("enhance-max-all", "unlock.dungeon", $"dungeon.unlocktier.set {Tier}");
        var views = ViewController.instance;
        QuestFigures.Open(game, "the doors", () => views.OnSwitchView(ViewIndex.DungeonLobbyView));
        var lobby = (DungeonLobbyView)views.currentView!;
        QuestFigures.Open(game, "the tiers", InSight.Named<Button>("Select door")!.Clicked!);
        QuestFigures.Open(game, "the facts of a new dungeon", InSight.Named<Button>("Open dungeon")!.Clicked!);
        QuestFigures.Open(game, "the heroes", () => lobby.GoToHeroSelection(DungeonRuns.At(0)!));
        QuestFigures.Open(game, "the lanterns of the tree", () => views.OnSwitchView(new TreeOfSoulsParam(Hero)));
        QuestFigures.Open(game, "the lenders", () => ((TreeOfSoulsView)views.currentView!).SwitchSelectGodView(0));
        DungeonRuns.BeginAttempt(new StartRunParam(Hero, 0));
        QuestFigures.Open(game, "the parts of a result", () => views.OnSwitchView(DungeonRuns.GiveUpAttempt(0)));
    }
}
