using System.Diagnostics;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Screens.Run;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>The longest frame, without drawing, in the first second of each stage event with dialogues.</summary>
static class EventFigures
{
    const int Frames = 60, Goal = 50;

    public static void Run()
    {
        var times = StageEventController.Types.Where(type => type != StageEventType.None).Select(type => (Type: type, Time: Measure(type)))
            .Where(one => one.Time > 0).ToList();
        var (slowest, time) = times.MaxBy(one => one.Time);
        Report.Under($"open a stage event, the longest frame ({slowest}; {times.Count(one => one.Time >= Goal)} of {times.Count} too long)", time, Goal, "ms");
    }

    /// <summary>0 for battles and the merchant, which are measured elsewhere.</summary>
    static double Measure(StageEventType type)
    {
        using StartedGame game = new();
        game.BeginAtChoice();
        if (StageEventController.instance.GetEvent<NewStageEvent>(type) is not Encounter) return 0;
        RunScene.Current!.Views.OnSwitchView(ViewIndex.EmptyView);
        game.Stage.Run(1);
        double longest = 0;
        for (int frame = 0; frame < Frames; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            if (frame == 0) BaseGameplayMode.instance!.states.OfType<StageEventManager>().Single().OnEnterNewEvent(type, 0);
            game.Stage.Step();
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return longest;
    }
}
