using System.Diagnostics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Screens.Passes;
using Mythloom.Tests.Combat;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>How much active quests slow down a battle, and the longest frame, without drawing, while a screen of quests or passes opens.</summary>
static class QuestFigures
{
    const int Battles = 300, Rounds = 9, SlowerByPercent = 10, FrameGoal = 50, Frames = 30;

    public static void Run()
    {
        var rounds = Enumerable.Range(0, Rounds)
            .Select(_ => (New: Fight(isGrown: false, isListening: false), Deaf: Fight(isGrown: true, isListening: false), Listening: Fight(true, true)))
            .ToList();
        var fresh = rounds.Min(round => round.New);
        var deaf = rounds.Min(round => round.Deaf);
        var listening = rounds.Min(round => round.Listening);
        Report.Under("battles of a grown save are slower with all quests listening by", 100 * (listening / deaf - 1), SlowerByPercent, "%");
        // Each battle copies the save, so a larger save is slower even without active quests.
        Report.Print("and slower than battles of a new save without quests by", 100 * (listening / fresh - 1), "%");
        Report.Print("a battle of a grown save with all quests listening", 1000 * listening / Battles, "ms");

        using StartedGame game = new();
        game.EnterHome();
        Open(game, "achievements", static () => PopupController.instance.ShowPopup(PopupIndex.AchievementPopup));
        PopupController.instance.HideAllPopup();
        Open(game, "daily quests", static () => ViewController.instance.OnSwitchView(ViewIndex.DailyQuestView));
        foreach (var page in (PassPage[])[new IAPShopGrowthPass(), new IAPEndlessPassShopContainer(), new IAPDungeonPassContainer()])
            Open(game, page.GetType().Name, () => ViewController.instance.currentView!.Add(page));
    }

    /// <summary>Seconds of processor time of this thread. The active quests are the day's quests, all achievements and the quests of every hero.</summary>
    static double Fight(bool isGrown, bool isListening)
    {
        using Arena arena = new(isSaved: false);
        if (isGrown)
        {
            var (heroes, hub) = (HeroQuestController.instance, QuestnAchievementController.instance);
            var ids = ConfigController.ConfigCharacter.PlayableCharacter();
            heroes.Load();
            foreach (int hero in ids) heroes.OnNewHeroAdded(hero);
            hub.Load();
            Quest[] quests = [.. hub.DailyQuests, .. hub.AchievementQuests, .. ids.SelectMany(hero => heroes.GetHeroStack(hero)!.Quests)];
            if (!isListening) Array.ForEach(quests, static quest => quest.Dispose());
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
