using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Tutorial;

namespace Mythloom.Screens.Lessons;

/// <summary>
/// Connects the steps of one tutorial to the overlay: <c>new Lesson(name).Press(key, () => button, Open).Highlight(key, () => bar).Run()</c>. Nothing
/// happens unless the tutorial is unlocked. Adding a step again replaces the earlier one, so a screen may do this whenever it opens.
/// </summary>
/// <param name="name">Name of a row of <see cref="ConfigTutorial"/>.</param>
/// <param name="analyticsPrefix">Each finished step is reported once to analytics, as this prefix and the step's key.</param>
public sealed class Lesson(string name, string? analyticsPrefix = null)
{
    /// <summary>Delay for a step whose screen is already open.</summary>
    public const double Soon = .15;

    readonly TutorialRecord? _record = RecordOf(name);

    /// <summary>Called when the player skips the tutorial, or when its target no longer exists.</summary>
    public Action? Left { get; init; }

    /// <summary>Whether the tutorial is unlocked, unfinished, and has steps to show.</summary>
    public static bool IsDue(string name) => DueSteps(name).Count > 0;

    /// <summary>The step keys of the tutorial if it is due; otherwise empty.</summary>
    public static IReadOnlyList<string> DueSteps(string name) => TutorialManager.CheckUnlockedState(name) ? RecordOf(name)?.stepKeys ?? [] : [];

    /// <summary>The hand points at the target, and only a click there continues. The overlay receives it, so <paramref name="then"/> does the work.</summary>
    public Lesson Press(string key, Func<Node?> target, Action then, double wait = TutorialOverlayDemo.UsualWait) =>
        Step(new() { stepKey = key, cloneObject = target, callback = then }, wait);

    /// <summary>Highlights the target; a click anywhere continues.</summary>
    /// <param name="isMasked">Also shows what lies behind the target, for targets without a background of their own.</param>
    public Lesson Highlight(string key, Func<Node?> target, Action? then = null, bool isMasked = false, double wait = TutorialOverlayDemo.UsualWait) =>
        Step(new() { stepKey = key, cloneObject = target, callback = then, isAllowToFreeClick = true, isUsingMask = isMasked }, wait);

    /// <summary>Shows text only; a click anywhere continues.</summary>
    public Lesson ShowText(string key, Action? then = null, double wait = TutorialOverlayDemo.UsualWait) =>
        Step(new() { stepKey = key, callback = then, isAllowToFreeClick = true }, wait);

    public Lesson Step(TutorialOverlayDemoParam step, double wait = TutorialOverlayDemo.UsualWait)
    {
        if (_record is null) return this;
        if (analyticsPrefix != null) step.callback += () => AnalyticsEventManager.PushEvent(analyticsPrefix + step.stepKey);
        step.onLeft += Left;
        TutorialManager.RegisterEventAndShowTutorial(_record, step, wait);
        return this;
    }

    /// <summary>Starts with the first step, unless another tutorial is running.</summary>
    /// <returns>Whether this lesson is running now.</returns>
    public bool Run()
    {
        if (_record?.stepKeys is not [var first, ..]) return false;
        TutorialManager.instance.RunTutorial(_record.id, first);
        return TutorialManager.IsTutorialRunning && TutorialManager.instance.CurrentTutorialRecord == _record;
    }

    static TutorialRecord? RecordOf(string name) => ConfigController.ConfigTutorial.Records.FirstOrDefault(row => row.name == name);
}
