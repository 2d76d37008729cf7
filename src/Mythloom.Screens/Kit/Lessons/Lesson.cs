using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Tutorial;

namespace Mythloom.Screens.Lessons;

/// <summary>
/// Hooks the steps of one tutorial to the overlay: <c>new Lesson(name).Press(key, () => button, Open).Look(key, () => bar).Run()</c>. Nothing
/// happens unless the tutorial is unlocked. A step that is hooked again replaces the former hook, so a screen may do this whenever it opens.
/// </summary>
/// <param name="name">Of a row of <see cref="ConfigTutorial"/>.</param>
/// <param name="analyticsPrefix">Each finished step is reported once, under this and its key.</param>
public sealed class Lesson(string name, string? analyticsPrefix = null)
{
    /// <summary>The wait for a step whose screen is already there.</summary>
    public const double Soon = .15;

    readonly TutorialRecord? _record = RecordOf(name);

    /// <summary>Runs when the player skips the lesson, or its target has gone.</summary>
    public Action? Left { get; init; }

    /// <summary>Unlocked, unfinished, and with steps to show.</summary>
    public static bool IsDue(string name) => DueSteps(name).Count > 0;

    /// <summary>The keys of a lesson that is due; none otherwise.</summary>
    public static IReadOnlyList<string> DueSteps(string name) => TutorialManager.CheckUnlockedState(name) ? RecordOf(name)?.stepKeys ?? [] : [];

    /// <summary>The hand points at the target, and only a press on it goes on. The overlay takes that press, so <paramref name="then"/> acts.</summary>
    public Lesson Press(string key, Func<Node?> target, Action then, double wait = TutorialOverlayDemo.UsualWait) =>
        Step(new() { stepKey = key, cloneObject = target, callback = then }, wait);

    /// <summary>The target is lit, and a press anywhere goes on.</summary>
    /// <param name="isMasked">Shows the target with what lies behind it, for one that has no ground of its own.</param>
    public Lesson Look(string key, Func<Node?> target, Action? then = null, bool isMasked = false, double wait = TutorialOverlayDemo.UsualWait) =>
        Step(new() { stepKey = key, cloneObject = target, callback = then, isAllowToFreeClick = true, isUsingMask = isMasked }, wait);

    /// <summary>Words alone; a press anywhere goes on.</summary>
    public Lesson Talk(string key, Action? then = null, double wait = TutorialOverlayDemo.UsualWait) =>
        Step(new() { stepKey = key, callback = then, isAllowToFreeClick = true }, wait);

    public Lesson Step(TutorialOverlayDemoParam step, double wait = TutorialOverlayDemo.UsualWait)
    {
        if (_record is null) return this;
        if (analyticsPrefix != null) step.callback += () => AnalyticsEventManager.PushEvent(analyticsPrefix + step.stepKey);
        step.onLeft += Left;
        TutorialManager.RegisterEventAndShowTutorial(_record, step, wait);
        return this;
    }

    /// <summary>Starts at the first step, unless a tutorial is running.</summary>
    /// <returns>Whether this lesson is running now.</returns>
    public bool Run()
    {
        if (_record?.stepKeys is not [var first, ..]) return false;
        TutorialManager.instance.RunTutorial(_record.id, first);
        return TutorialManager.IsTutorialRunning && TutorialManager.instance.CurrentTutorialRecord == _record;
    }

    static TutorialRecord? RecordOf(string name) => ConfigController.ConfigTutorial.Records.FirstOrDefault(row => row.name == name);
}
