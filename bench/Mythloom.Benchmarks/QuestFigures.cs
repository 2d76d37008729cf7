using System.Diagnostics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Screens.Passes;
using Mythloom.Tests.Combat;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>What listening quests cost a battle, and the longest frame (without drawing) in which a screen of quests or passes opens.</summary>
static class QuestFigures
{
    const int Battles = 300, Rounds = 9, SlowerByPercent = 10, FrameGoal = 50, Frames = 30;

    public static void Run()
    {
        var rounds = Enumerable.Range(0, Rounds).Select(_ => (Without: Fight(isListening: false), With: Fight(isListening: true))).ToList();
        Report.Under("battles with all quests listening are slower by", 100 * (rounds.Min(round => round.With) / rounds.Min(round => round.Without) - 1),
            SlowerByPercent, "%");

        using StartedGame game = new();
        game.EnterHome();
        Open(game, "achievements", static () => PopupController.instance.ShowPopup(PopupIndex.AchievementPopup));
        PopupController.instance.HideAllPopup();
        Open(game, "daily quests", static () => ViewController.instance.OnSwitchView(ViewIndex.DailyQuestView));
        foreach (var page in (PassPage[])[new IAPShopGrowthPass(), new IAPEndlessPassShopContainer(), new IAPDungeonPassContainer()])
            Open(game, page.GetType().Name, () => ViewController.instance.currentView!.Add(page));
    }

    /// <summary>Seconds of this thread. The listeners are the day's quests, all achievements and the quests of every hero.</summary>
    static double Fight(bool isListening)
    {
        using Arena arena = new(isSaved: false);
        if (isListening)
        {
            HeroQuestController.instance.Load();
            foreach (int hero in ConfigController.ConfigCharacter.PlayableCharacter()) HeroQuestController.instance.OnNewHeroAdded(hero);
            QuestnAchievementController.instance.Load();
        }
        double start = ThreadClock.Seconds;
        for (int i = 0; i < Battles; i++) arena.Fight(601 + i % 8, seed: i);
        return ThreadClock.Seconds - start;
    }

    public static void Open(StartedGame game, string what, Action open)
    {
        double longest = 0;
        for (int frame = 0; frame < Frames; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            if (frame == 0) open();
            game.Stage.Step();
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        Report.Under($"longest frame while {what} open for the first time", longest, FrameGoal, "ms");
    }
}
