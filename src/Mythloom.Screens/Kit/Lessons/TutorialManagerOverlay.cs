using Mythloom.Game.Config;
using Mythloom.Game.Tutorial;

namespace Mythloom.Screens.Lessons;

/// <summary>Extends the tutorial manager with what depends on the overlay.</summary>
public static class TutorialManagerOverlay
{
    extension(TutorialManager)
    {
        /// <summary>Shows a step when the tutorial reaches it, replacing earlier handlers. The click finishes the step, then runs its callback.</summary>
        /// <param name="seconds">Delay from the start of the step until it is visible.</param>
        public static void RegisterEventAndShowTutorial(TutorialRecord record, TutorialOverlayDemoParam step, double seconds = TutorialOverlayDemo.UsualWait)
        {
            var action = step.callback;
            step.callback = () =>
            {
                TutorialManager.ForceFinishCurrentStep(record, step.stepKey);
                action?.Invoke();
            };
            TutorialManager.UnregisterEvent(record, step.stepKey);
            TutorialManager.RegisterEvent(record, step.stepKey, (_, _) =>
            {
                TutorialOverlayDemo.instance.OnShowIn(step, seconds);
                step.onStart?.Invoke();
            });
        }
    }
}
