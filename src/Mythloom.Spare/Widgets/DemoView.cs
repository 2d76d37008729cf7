using Mythloom.Game.Tutorial;

namespace Mythloom.Spare;

/// <summary>A screen of <see cref="TutorialDemo"/> that finishes its step after some seconds.</summary>
public sealed class DemoView(TutorialStepAttach stepAttach, double seconds) : Node
{
    public void OnSetup() => stepAttach.RegisterEvent((_, _) => RunStepTutorial());

    public void OnShow() => stepAttach.RunTutorial();

    public void RunStepTutorial() => StartRoutine(WaitingFinish());

    IEnumerator<Wait> WaitingFinish()
    {
        yield return Wait.Seconds(seconds);
        TutorialManager.instance.FinishStep(stepAttach.stepKey);
    }
}
