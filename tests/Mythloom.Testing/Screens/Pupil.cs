using System.Numerics;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Lessons;

namespace Mythloom.Tests.Screens;

/// <summary>Follows lessons by pointer, pressing only what the overlay shows.</summary>
/// <param name="isRestless">Tries Escape, a click elsewhere, another window size and a double click at every step.</param>
public sealed class Pupil(StartedGame game, bool isRestless = false)
{
    /// <summary>The keys of the steps that were shown, in order.</summary>
    public List<string> Steps { get; } = [];

    /// <summary>Called with each step's key once it is visible, for pictures and checks.</summary>
    public Action<string>? AtStep { get; set; }

    Headless Host => game.Stage;

    /// <summary>Waits for a lesson and follows it to its end, or until a step is shown.</summary>
    public void Follow(string? until = null)
    {
        Host.RunUntil(static () => TutorialManager.IsTutorialRunning);
        while (AwaitStep() is { } overlay && overlay.StepKey != until) DoStep(overlay);
    }

    /// <summary>None when the tutorial has ended.</summary>
    public TutorialOverlayDemo? AwaitStep()
    {
        Host.RunUntil(static () => TutorialOverlayDemo.Open is { IsReady: true } || !TutorialManager.IsTutorialRunning, 20);
        return TutorialOverlayDemo.Open is { IsReady: true } overlay ? overlay : null;
    }

    public void DoStep(TutorialOverlayDemo overlay)
    {
        string key = overlay.StepKey!;
        if (Steps.Count > 200) throw new InvalidOperationException($"The lesson does not end: {key}.");
        Steps.Add(key);
        AtStep?.Invoke(key);
        if (isRestless) Fidget(overlay);
        for (int presses = 0; overlay.StepKey == key; presses++)
        {
            if (presses > 10) throw new InvalidOperationException($"The step {key} takes no press.");
            if (isRestless) Host.DoubleClick(overlay.Pressable, apart: .1, pause: 0);
            else Host.Tap(overlay.Pressable);
            Host.RunUntil(() => overlay.StepKey != key || overlay.IsReady);
        }
        Host.Step(2);
    }

    void Fidget(TutorialOverlayDemo overlay)
    {
        string? key = overlay.StepKey;
        Host.Press(Key.Escape);
        if (InSight.Named<Button>("Anywhere", overlay) is null)
            foreach (var share in (ReadOnlySpan<Vector2>)[new(.03f, .95f), new(.5f, .5f), new(.85f, .12f)])
                if (!InSight.Seen<Button>(overlay).Any(button => button.Covers(Stage.PixelSize * share)))
                    Host.Tap(Stage.PixelSize * share);
        Window.Resize(Steps.Count % 2 == 0 ? new(1280, 720) : new(2560, 1080));
        Host.Run(.5);
        if (overlay.StepKey != key || !overlay.IsReady) throw new InvalidOperationException($"Stray input ended the step {key}.");
    }
}
