using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.Screens;

/// <summary>Follows a tutorial by pointer, pressing only what the overlay shows.</summary>
/// <param name="isRestless">Tries Escape, a click elsewhere, another window size and a double click at every step.</param>
public sealed class Pupil(StartedGame game, bool isRestless = false)
{
    /// <summary>The keys of the steps that were shown, in order.</summary>
    public List<string> Steps { get; } = [];

    /// <summary>Called with each step's key once it is visible, for pictures and checks.</summary>
    public Action<string>? AtStep { get; set; }

    /// <summary>The key of the step that is currently shown.</summary>
    public static string? Shown => TutorialOverlayDemo.Open is { IsReady: true } overlay ? overlay.StepKey : Guide?.StepKey;

    static DragGuide? Guide => Layers.Canvas(LayerOrder.FloatingTexts).Children.OfType<DragGuide>().FirstOrDefault(static guide => guide.On);

    /// <summary>The drag that the current step asks for. For a press, both positions are the same.</summary>
    public static (Vector2 From, Vector2 To) Gesture => Guide is { } guide
        ? (guide.Card!.ScreenPlace, guide.Region.ToScreen(new(0, guide.Region.Height / 2)))
        : (RandomPlay.Sight.MiddleOf(TutorialOverlayDemo.Open!.Pressable), RandomPlay.Sight.MiddleOf(TutorialOverlayDemo.Open.Pressable));

    Headless Host => game.Stage;

    /// <summary>Waits for a tutorial and follows it to its end, or until a certain step is shown.</summary>
    public void Follow(string? until = null)
    {
        Host.RunUntil(static () => TutorialManager.IsTutorialRunning);
        while (AwaitStep() is { } key && key != until) DoStep();
    }

    /// <summary>Waits for the next step and returns its key; null if the tutorial has ended.</summary>
    public string? AwaitStep()
    {
        Host.RunUntil(static () => Shown != null || !TutorialManager.IsTutorialRunning && TutorialOverlayDemo.Open is null, 20);
        return Shown;
    }

    /// <summary>Does what the current step asks for.</summary>
    public void DoStep()
    {
        string key = Shown!;
        if (Steps.Count > 200) throw new InvalidOperationException($"The lesson does not end: {key}.");
        Steps.Add(key);
        AtStep?.Invoke(key);
        if (isRestless) Fidget(key);
        if (Guide is { } guide) PlayCard(guide);
        else Press(TutorialOverlayDemo.Open!, key);
        Host.Step(2);
    }

    void PlayCard(DragGuide guide)
    {
        Host.Run(.5);
        Host.Drag(Gesture.From, Gesture.To);
        Host.Step();
        if (guide.On) throw new InvalidOperationException($"The card of {guide.StepKey} was not played.");
    }

    void Press(TutorialOverlayDemo overlay, string key)
    {
        for (int presses = 0; overlay.StepKey == key; presses++)
        {
            if (presses > 10) throw new InvalidOperationException($"The step {key} takes no press.");
            if (isRestless) Host.DoubleClick(overlay.Pressable, apart: .1, pause: 0);
            else Host.Tap(overlay.Pressable);
            Host.RunUntil(() => overlay.StepKey != key || overlay.IsReady);
        }
    }

    void Fidget(string key)
    {
        Host.Press(Key.Escape);
        if (Guide is { } guide) TryOtherThings(guide);
        else if (InSight.Named<Button>("Anywhere", TutorialOverlayDemo.Open) is null)
            foreach (var share in (ReadOnlySpan<Vector2>)[new(.03f, .95f), new(.5f, .5f), new(.85f, .12f)])
                if (!InSight.Seen<Button>(TutorialOverlayDemo.Open).Any(button => button.Covers(Stage.PixelSize * share)))
                    Host.Tap(Stage.PixelSize * share);
        Window.Resize(Steps.Count % 2 == 0 ? new(1280, 720) : new(2560, 1080));
        Host.Run(.5);
        if (Shown != key) throw new InvalidOperationException($"Stray input ended the step {key}.");
    }

    /// <summary>Tries all other cards and buttons, then drags the right card, but not far enough.</summary>
    void TryOtherThings(DragGuide guide)
    {
        Host.Run(.5);
        foreach (var card in InSight.Seen<CardContainer>().Where(card => card != guide.Card).ToList())
        {
            // Moves the pointer away first: while it is on the right card, that card covers its neighbours.
            Host.RestOn(Stage.PixelSize / 2, .4);
            Host.Drag(card.ScreenPlace, Stage.PixelSize / 2, seconds: .05);
        }
        foreach (var button in InSight.Seen<Button>().ToList())
            if (button.Active && Stage.Root.Covers(button.ScreenPlace))
                Host.Tap(button.ScreenPlace);
        Host.Run(.5);
        Host.Drag(guide.Card!.ScreenPlace, guide.Card.ScreenPlace + new Vector2(60, 0));
    }
}
